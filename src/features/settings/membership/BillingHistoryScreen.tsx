import { useState } from 'react';
import { AppButton } from '#design/buttons/AppButton.tsx';
import { reportTap } from '#design/buttons/reportTap.ts';
import { ChoiceGroup } from '#design/choices/ChoiceGroup.tsx';
import { Mark } from '#design/choices/Mark.tsx';
import { showAppModal, tell } from '#design/layer/showAppModal.tsx';
import { Loaded } from '#design/screen/Loaded.tsx';
import { PageScaffold } from '#design/screen/PageScaffold.tsx';
import { useLoad } from '#design/screen/useLoad.ts';
import { useTask } from '#design/screen/useTask.ts';
import { HighlightedPhrasesText } from '#design/text/HighlightedPhrasesText.tsx';
import { PageHeading } from '#design/text/PageHeading.tsx';
import { hasNetworkConnection } from '#host/connectivity.ts';
import { lightImpactHaptic } from '#host/haptics.ts';
import { commonTexts } from '#l10n/common.ts';
import { settingsTexts } from '#l10n/settings.ts';
import type { Subscriber } from '#models/account/membership.ts';
import { useVisit } from '#navigation/pageLife.ts';
import type { PageProps } from '#navigation/routes.ts';
import { useFromStore } from '#store/appStore.ts';
import { CustomerCarePhone } from '../parts/CustomerCarePhone.tsx';
import css from './BillingHistoryScreen.module.css';
import { invoiceOptions } from './invoiceOptions.ts';
import { loadSubscriber, sendInvoicesByEmail } from './membershipRequests.ts';

const closeButton = [{ label: commonTexts.close }];

const tellSent = (email: string) =>
  showAppModal({
    title: settingsTexts.sendingInvoicesSuccessTitle,
    message: `${settingsTexts.sendingInvoicesSuccessDescription} ${email}`,
    highlight: email,
    buttons: closeButton,
  });

const tellNotSent = () =>
  showAppModal({
    title: settingsTexts.sendingInvoicesFailedTitle,
    body: (
      <>
        <p>{settingsTexts.sendingInvoicesFailedDescription}</p>
        <CustomerCarePhone screenTitle={settingsTexts.billingHistory} />
      </>
    ),
    buttons: closeButton,
  });

interface InvoiceFormProps {
  readonly subscriber: Subscriber;
  readonly close: () => void;
}

function InvoiceForm({ subscriber, close }: InvoiceFormProps) {
  const { email } = subscriber;
  const [options] = useState(() => invoiceOptions(subscriber.createdAt));
  const [chosen, choose] = useState(options.length === 1 ? options[0] : undefined);
  const visit = useVisit();
  const [sending, send] = useTask(async () => {
    if (!hasNetworkConnection()) return tell(commonTexts.error, commonTexts.noInternetConnection);
    const isSent = await sendInvoicesByEmail(subscriber, chosen!.count);
    if (visit.aborted) return;
    await (isSent ? tellSent(email) : tellNotSent());
    close();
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
              look="cover"
              value={option === chosen}
              label={option.label}
              onChange={(isChosen) => {
                lightImpactHaptic();
                reportTap({ buttonText: option.label });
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

/** Has earlier invoices sent to the billing address. */
export function BillingHistoryScreen({ close }: PageProps<'billingHistory'>) {
  const load = useLoad(loadSubscriber);
  return (
    <PageScaffold>
      <Loaded load={load} value={useFromStore((state) => state.subscriber)}>
        {(subscriber) => <InvoiceForm subscriber={subscriber} close={close} />}
      </Loaded>
    </PageScaffold>
  );
}
