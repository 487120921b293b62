/*
 * Shows the account settings as a list of rows for details, membership and orders. Two loads run
 * when the screen opens, and the rows are derived from the store, so values already stored appear
 * without waiting. What is still unknown is left out rather than guessed: the membership row then
 * has no status, and the order row is missing.
 */
import { ChevronRight } from 'lucide';
import { MembershipStatusChip } from '#design/figures/MembershipStatusChip.tsx';
import { useLoad } from '#design/hooks/useLoad.ts';
import { Icon } from '#design/images/Icon.tsx';
import { SettingsList } from '#design/screen/SettingsList.tsx';
import { settingsTexts } from '#l10n/settings.ts';
import { goTo } from '#navigation/navigator.ts';
import { useFromStore } from '#store/appStore.ts';
import { useMemberId } from '#store/member.ts';
import css from './AccountSettingsScreen.module.css';
import { activeOrders, loadOrders, loadSubscriber } from './membership/membershipRequests.ts';

/**
 * Takes the place of the linked orders once the orders are known and none of them is active.
 */
const linkOrder = {
  testKey: 'e2e:link_wexal_order_item',
  title: settingsTexts.linkWexalOrder,
  onTap: () => goTo('linkWexalOrderSettings', {}),
};
/** Opens the linked orders. If there are none, the page explains this, and can link one. */
const linkedOrders = {
  testKey: 'e2e:linked_wexal_orders_item',
  title: settingsTexts.linkedWexalOrders,
  onTap: () => goTo('linkedWexalOrders', {}),
};

export function AccountSettingsScreen() {
  const { busy, error } = useLoad(loadSubscriber);
  // Only the busy state matters here. If the load fails without stored orders, the row for linked
  // orders appears, as its page can also deal with having none.
  const isLoadingOrders = useLoad(loadOrders, useMemberId()).busy;
  const isSubscriber = useFromStore((state) => state.subscriber !== undefined);
  const subscription = useFromStore((state) => state.subscription);
  const orders = useFromStore((state) => state.orders);
  const hasMembership = isSubscriber && subscription !== undefined;
  // A stored membership is shown even during a reload or after an error. Without one, 'inactive'
  // may appear only after a load that succeeded, or a paying member would briefly look inactive.
  const isKnown = hasMembership || (!busy && error === undefined);
  // Without a membership the row has neither a tap action nor an arrow.
  const membership = {
    testKey: 'e2e:membership_item',
    title: settingsTexts.membership,
    onTap: hasMembership ? () => goTo('membership', {}) : undefined,
    trailing: (
      <span className={css.status}>
        {isKnown && (
          <MembershipStatusChip status={(hasMembership && subscription.state) || 'inactive'} />
        )}
        {hasMembership && <Icon of={ChevronRight} size={16} />}
      </span>
    ),
  };
  return (
    <SettingsList
      title={settingsTexts.account}
      testKey="e2e:account_settings_screen"
      rows={[
        {
          testKey: 'e2e:account_details_item',
          title: settingsTexts.accountDetails,
          onTap: () => goTo('editAccount', {}),
        },
        membership,
        (orders || !isLoadingOrders) &&
          (orders && activeOrders(orders).length === 0 ? linkOrder : linkedOrders),
      ]}
    />
  );
}
