/*
 * Shows the member's membership: status, ID, billing email, payment instructions and, unless the
 * customer type is billed elsewhere, the invoice settings. One load requests the data, while the
 * screen reads subscriber and subscription from the store. The subscriber decides whether the
 * sections appear, and the subscription fills the status row and the ID. Changes to the invoice
 * switch are shown first and saved afterwards.
 */
import { ChevronRight } from 'lucide';
import { Tappable } from '#design/buttons/Tappable.tsx';
import { AppSwitch } from '#design/choices/AppSwitch.tsx';
import { useLoad } from '#design/hooks/useLoad.ts';
import { useOptimisticValue } from '#design/hooks/useOptimisticValue.ts';
import { Icon } from '#design/images/Icon.tsx';
import { showAppSnackBar } from '#design/layer/showAppSnackBar.ts';
import { AsyncContent } from '#design/screen/AsyncContent.tsx';
import { PageScaffold } from '#design/screen/PageScaffold.tsx';
import { HighlightedPhrasesText } from '#design/text/HighlightedPhrasesText.tsx';
import { hasNetworkConnection } from '#host/connectivity.ts';
import { commonTexts } from '#l10n/common.ts';
import { membershipStatusText } from '#l10n/records/membershipText.ts';
import { settingsTexts } from '#l10n/settings.ts';
import type { Subscriber } from '#models/account/membership.ts';
import { goTo } from '#navigation/navigator.ts';
import { useFromStore } from '#store/appStore.ts';
import { loadSubscriber, saveReceiveInvoices } from './membershipRequests.ts';
import css from './MembershipScreen.module.css';
import { MembershipSection } from './parts/MembershipSection.tsx';
import { MembershipStatusRow } from './parts/MembershipStatusRow.tsx';

/** Id of the customer type that is billed outside the app. */
const BILLED_ELSEWHERE = '16a846ee-fd6e-5f49-b8f2-b8e3c06ffd7e';

const paymentPlaces = [
  commonTexts.profile,
  settingsTexts.profileAndAccount,
  settingsTexts.editAccount,
];

/**
 * Takes the place of all sections when there is no subscriber, which is how loadSubscriber answers
 * for guests.
 */
const noMembership = (
  <MembershipSection title={settingsTexts.membership} value={membershipStatusText('inactive')} />
);

function Invoices({ subscriber }: { readonly subscriber: Subscriber }) {
  // Holds the switch's value while saving: receives changes at once and goes back to the saved
  // value if the request fails.
  const [receives, choose] = useOptimisticValue('receiveInvoices', {
    savedValue: subscriber.receiveInvoices,
    save: (value) => saveReceiveInvoices(subscriber, value),
    // Gets the value that could not be saved, so a failed attempt to turn the invoices off, with
    // false, reports the text about disabling.
    failure: (value) =>
      value
        ? settingsTexts.failedToEnableEmailMonthlyInvoice
        : settingsTexts.failedToDisableEmailMonthlyInvoice,
  });
  const change = (value: boolean) => {
    // Checked before choose is called, so without a connection no request is sent and the switch
    // keeps its position.
    if (hasNetworkConnection()) void choose(value);
    else showAppSnackBar(commonTexts.noInternetConnection);
  };
  return (
    <MembershipSection title={settingsTexts.invoices}>
      <label className={css.monthly}>
        {settingsTexts.emailMonthlyInvoice}
        <AppSwitch value={receives} onChange={change} />
      </label>
      <Tappable onTap={() => goTo('billingHistory', {})} className={css.history}>
        {settingsTexts.viewBillingHistory}
        <Icon of={ChevronRight} size={16} />
      </Tappable>
    </MembershipSection>
  );
}

export function MembershipScreen() {
  // For guests this load ends without an error and without a result, which isKnown below relies
  // on.
  const load = useLoad(loadSubscriber);
  const subscriber = useFromStore((state) => state.subscriber);
  // The ID is shown shortened, as the part before the first hyphen in upper case: 3f2a91bc-77d0
  // would become 3F2A91BC. Without a subscription the value is undefined and that section shows
  // only its title.
  const subscription = useFromStore((state) => state.subscription);
  // A missing subscription means inactive only after a load has ended without an error. Before
  // that, or after a failure, the status row is left out, because it would call the member
  // inactive without knowing. A subscription that is already in the store is shown right away,
  // even during a load.
  const isKnown = subscription !== undefined || (!load.busy && load.error === undefined);
  return (
    <PageScaffold
      title={settingsTexts.membership}
      subtitle={isKnown && <MembershipStatusRow subscription={subscription} />}
      edgeToEdge
    >
      <AsyncContent load={load} value={subscriber} empty={noMembership}>
        {(known) => (
          <>
            <MembershipSection
              title={settingsTexts.membershipID}
              value={subscription?.id.split('-', 1)[0]?.toUpperCase()}
            />
            <MembershipSection title={settingsTexts.billingEmail} value={known.email} />
            <MembershipSection title={settingsTexts.paymentMethod}>
              <div className={css.payment}>
                <p>{settingsTexts.paymentMethodDescription1}</p>
                <HighlightedPhrasesText
                  text={settingsTexts.paymentMethodDescription2}
                  phrases={paymentPlaces.map((text) => ({ text }))}
                  className={css.steps}
                />
              </div>
            </MembershipSection>
            {known.cusTypeId !== BILLED_ELSEWHERE && <Invoices subscriber={known} />}
          </>
        )}
      </AsyncContent>
    </PageScaffold>
  );
}
