/*
 * Lets the member choose how many invoices to have sent to their billing address. The screen loads
 * the subscriber and shows the form, or an empty state if there is none. The form derives its
 * options from the date the subscriber was created, sends the chosen count and shows the outcome
 * in a modal. It then closes the page after a success and a failure alike; only a missing
 * connection leaves the form open.
 */
import { useState } from 'react';
import { isSuccess } from '#api/request/response.ts';
import { AppButton } from '#design/buttons/AppButton.tsx';
import { reportTap } from '#design/buttons/reportTap.ts';
import { ChoiceGroup } from '#design/choices/ChoiceGroup.tsx';
import { Mark } from '#design/choices/Mark.tsx';
import { useLoad } from '#design/hooks/useLoad.ts';
import { useTask } from '#design/hooks/useTask.ts';
import { AsyncContent } from '#design/screen/AsyncContent.tsx';
import { PageScaffold } from '#design/screen/PageScaffold.tsx';
import { EmptyState } from '#design/text/EmptyState.tsx';
import { HighlightedMessage } from '#design/text/HighlightedMessage.tsx';
import { HighlightedPhrasesText } from '#design/text/HighlightedPhrasesText.tsx';
import { PageHeading } from '#design/text/PageHeading.tsx';
import { hasNetworkConnection } from '#host/connectivity.ts';
import { lightImpactHaptic } from '#host/haptics.ts';
import { commonTexts } from '#l10n/common.ts';
import { membershipStatusText } from '#l10n/records/membershipText.ts';
import { settingsTexts } from '#l10n/settings.ts';
import type { Subscriber } from '#models/account/membership.ts';
import { useFromStore } from '#store/appStore.ts';
import { CustomerCarePhone } from '../parts/CustomerCarePhone.tsx';
import css from './BillingHistoryScreen.module.css';
import { invoiceOptions } from './invoiceOptions.ts';
import { loadSubscriber, sendInvoicesByEmail } from './membershipRequests.ts';

/**
 * Both outcomes hold the contents of the modal without its buttons, which are added where it is
 * shown.
 */
const sent = (email: string) => ({
  title: settingsTexts.sendingInvoicesSuccessTitle,
  message: `${settingsTexts.sendingInvoicesSuccessDescription} ${email}`,
  highlight: email,
});
/**
 * Needs no address, so it is a constant. It uses a `body` instead of a `message` to make room for
 * the phone number of customer care.
 */
const notSent = {
  title: settingsTexts.sendingInvoicesFailedTitle,
  body: (
    <>
      <HighlightedMessage text={settingsTexts.sendingInvoicesFailedDescription} />
      <CustomerCarePhone screenTitle={settingsTexts.billingHistory} />
    </>
  ),
};

interface InvoiceFormProps {
  readonly subscriber: Subscriber;
}

function InvoiceForm({ subscriber }: InvoiceFormProps) {
  const { email } = subscriber;
  // The initializer runs only on the first render, so the option objects stay the same ones. The
  // comparison `option === chosen` below relies on this; options built anew on each render would
  // no longer match the chosen one.
  const [options] = useState(() => invoiceOptions(subscriber.createdAt));
  // A sole option is chosen from the start, so that the email can be sent at once. With several,
  // the member has to pick one first.
  const [chosen, choose] = useState(options.length === 1 ? options[0] : undefined);
  const [sending, send] = useTask(async (context) => {
    // Returning here keeps the page open with the choice intact, so that the member can try again.
    if (!hasNetworkConnection())
      return context.showAlert(commonTexts.error, commonTexts.noInternetConnection);
    // `chosen` is set here, because the button gets `send` as its handler only after a choice.
    const response = await sendInvoicesByEmail(subscriber, chosen!.count);
    const outcome = isSuccess(response) ? sent(email) : notSent;
    // Awaited, so that the page closes only after the member has dealt with the modal.
    await context.showModal({ ...outcome, buttons: [{ label: commonTexts.close }] });
    context.close();
  });
  return (
    <div className={css.form}>
      <PageHeading className={css.heading}>{settingsTexts.billingHistory}</PageHeading>
      <HighlightedPhrasesText
        text={`${settingsTexts.billingHistoryDescription} ${email}`}
        phrases={[{ text: email }]}
        className={css.description}
      />
      <ChoiceGroup label={settingsTexts.invoices} className={css.options}>
        {options.map((option) => (
          <label key={option.count} className={css.option}>
            <Mark
              isSingle
              variant="cover"
              value={option === chosen}
              label={option.label}
              onChange={(isChosen) => {
                lightImpactHaptic();
                reportTap({ buttonText: option.label });
                // Unmarking an option clears the choice, which also takes the handler from the
                // send button.
                choose(isChosen ? option : undefined);
              }}
            />
            {option.label}
          </label>
        ))}
      </ChoiceGroup>
      <AppButton
        label={settingsTexts.sendEmail}
        minWidth={192}
        loading={sending.busy}
        cta={{ buttonText: settingsTexts.sendEmail }}
        onTap={chosen && send}
      />
    </div>
  );
}

/**
 * Shown in place of the form if there is no subscriber, with the text for an inactive membership.
 */
const noMembership = (
  <EmptyState title={settingsTexts.membership} subtitle={membershipStatusText('inactive')} />
);

/** Sends previous invoices to the member's billing email address. */
export function BillingHistoryScreen() {
  // `load` tells how the request is going, while the value itself comes from the store. The form
  // is therefore rendered only with a known subscriber and needs no check of its own.
  const load = useLoad(loadSubscriber);
  const subscriber = useFromStore((state) => state.subscriber);
  return (
    <PageScaffold>
      <AsyncContent load={load} value={subscriber} empty={noMembership}>
        {(known) => <InvoiceForm subscriber={known} />}
      </AsyncContent>
    </PageScaffold>
  );
}
