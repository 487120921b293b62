/*
 * Lists the member's linked orders with their order ID and zip code, above a button that opens the
 * form for linking another one. The screen starts a load for the current member, but takes the
 * orders it shows from the store and leaves out those that activeOrders rejects. The load itself
 * goes to AsyncContent next to that value.
 */
import { AppButton } from '#design/buttons/AppButton.tsx';
import { useLoad } from '#design/hooks/useLoad.ts';
import { AsyncContent } from '#design/screen/AsyncContent.tsx';
import { PageScaffold } from '#design/screen/PageScaffold.tsx';
import { EmptyState } from '#design/text/EmptyState.tsx';
import { settingsTexts } from '#l10n/settings.ts';
import { goTo } from '#navigation/navigator.ts';
import { useFromStore } from '#store/appStore.ts';
import { useMemberId } from '#store/member.ts';
import css from './LinkedWexalOrdersScreen.module.css';
import { activeOrders, loadOrders } from './membershipRequests.ts';

/**
 * A label with its value. The div with dt and dd is valid HTML only directly inside a dl, so the
 * caller has to provide that list.
 */
const Fact = ({ label, value }: { readonly label: string; readonly value: string }) => (
  <div>
    <dt className={css.label}>{label}</dt>
    <dd className={css.value}>{value}</dd>
  </div>
);

/** The trainer orders that are linked to the member's account. */
export function LinkedWexalOrdersScreen() {
  // The member's ID becomes the userId parameter of the request in loadOrders.
  const load = useLoad(loadOrders, useMemberId());
  // Can be undefined, and activeOrders needs an array, so the value below passes undefined on
  // instead of filtering it.
  const orders = useFromStore((state) => state.orders);
  return (
    <PageScaffold
      title={settingsTexts.linkedWexalOrders}
      bottom={
        <AppButton
          label={settingsTexts.linkWexalOrder}
          cta={{ buttonText: settingsTexts.linkWexalOrder }}
          onTap={() => goTo('linkWexalOrderSettings', { fullScreenDialog: true })}
        />
      }
    >
      <AsyncContent
        load={load}
        value={orders && activeOrders(orders)}
        empty={
          <EmptyState
            title={settingsTexts.noLinkedOrders}
            subtitle={settingsTexts.noLinkedOrdersHint}
          />
        }
      >
        {(known) =>
          known.map(({ id, orderId, postalCode }) => (
            <dl key={id} className={css.order}>
              <Fact label={settingsTexts.orderID} value={orderId} />
              <Fact label={settingsTexts.zip} value={postalCode} />
            </dl>
          ))
        }
      </AsyncContent>
    </PageScaffold>
  );
}
