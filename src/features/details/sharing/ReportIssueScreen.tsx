/*
 * Lets the member report a shared workout by choosing a reason, typing a text or both, and then
 * thanks them. The reasons are loaded into the store and listed from there. Submitting runs
 * sendReport, which needs the sharing record and fetches it if the store doesn't have it yet. Only
 * a successful report switches the page to its thanks, from where closing also leaves the reported
 * workout.
 */
import { Check } from 'lucide';
import { useState } from 'react';
import { endpoints } from '#api/endpoints.ts';
import { apiPost, apiRequest } from '#api/request/apiRequest.ts';
import { assertSuccess } from '#api/request/response.ts';
import { AppButton } from '#design/buttons/AppButton.tsx';
import { HeaderTextAction } from '#design/buttons/HeaderAction.tsx';
import { ChoiceGroup } from '#design/choices/ChoiceGroup.tsx';
import { AppTextField } from '#design/fields/AppTextField.tsx';
import { useLoad } from '#design/hooks/useLoad.ts';
import { useTask } from '#design/hooks/useTask.ts';
import { Icon } from '#design/images/Icon.tsx';
import { RadioRow } from '#design/rows/RadioRow.tsx';
import { PageScaffold } from '#design/screen/PageScaffold.tsx';
import { commonTexts } from '#l10n/common.ts';
import { detailsTexts } from '#l10n/details.ts';
import { SharingRecord } from '#models/social/sharing.ts';
import { currentStack } from '#navigation/currentStack.ts';
import { closePage, goBack } from '#navigation/navigator.ts';
import type { PageProps } from '#navigation/routes.ts';
import { selectFromStore, useFromStore } from '#store/appStore.ts';
import css from './ReportIssueScreen.module.css';

/**
 * Limits what can be typed into the text field.
 */
const MAX_LETTERS = 700;

/**
 * Both parts are optional here. The screen makes sure that there is a chosen reason or a typed
 * text before it sends anything.
 */
interface Report {
  readonly categoryId?: string | undefined;
  readonly reason?: string | undefined;
}

/** Sends a report without the member's id, because reports are anonymous. */
async function sendReport(sharingRecordId: string, { categoryId, reason }: Report): Promise<void> {
  const params = { sharingRecordId };
  // This is a function because the store is read twice: before the request, and again after the
  // request may have added the record.
  const known = () => selectFromStore((state) => state.sharingRecords?.get(sharingRecordId));
  // A failed request throws here, so no report is sent without an attempt to get the record.
  if (!known()) assertSuccess(await apiRequest(endpoints.customWorkoutSharingRecord, { params }));
  const record = known();
  // The reporter is explicitly null. The category list is left out when no reason was chosen,
  // while a missing text or record is sent as null.
  const body = {
    reporterUserId: null,
    ...(categoryId !== undefined && { reasonCategoryIds: [categoryId] }),
    reason: reason ?? null,
    sharingRecord: record ? SharingRecord.write(record) : null,
    workoutSnapshotId: record?.workoutSnapshotId ?? null,
  };
  // Throws if the server refuses the report, which keeps the caller from showing its thanks.
  assertSuccess(await apiPost(endpoints.reportIssue, { params, body }));
}

const loadReasons = () => apiRequest(endpoints.reportingReasonCategories, { cache: true });

const Thanks = ({ onClose }: { readonly onClose: () => void }) => (
  <div className={css.thanks}>
    <span className={css.mark}>
      <Icon of={Check} size={16} />
    </span>
    <h2 className={css.headline}>{detailsTexts.reportSubmittedHeadline.trim()}</h2>
    <p className={css.copy}>{detailsTexts.reportSubmittedCopy}</p>
    <AppButton label={commonTexts.close} onTap={onClose} />
  </div>
);

/** Closes this page and the page of the reported workout. */
function leaveWithWorkout(): void {
  // The reversed copy starts with the top page, so these are this page and the one under it. Both
  // are picked before anything closes. If another kind of page lies below, only this one closes.
  const [page, below] = currentStack().pages.toReversed();
  if (below?.name === 'customWorkoutSharingRecord') closePage(below);
  closePage(page!);
}

/** Reports a workout that another member has shared. */
export function ReportIssueScreen({ sharingRecordId }: PageProps<'reportIssue'>) {
  useLoad(loadReasons);
  // Empty until the reasons have loaded. The text field works without them, so a report can be
  // sent even then.
  const reasons = useFromStore((state) => state.reportingReasonCategories) ?? [];
  const [categoryId, setCategoryId] = useState<string>();
  const [text, setText] = useState('');
  const [isSent, setSent] = useState(false);
  // Spaces alone don't count as a text, neither for enabling the button nor for the report.
  const typed = text.trim();
  const chosen = reasons.find(({ id }) => id === categoryId);
  const [sending, send] = useTask(async () => {
    // The typed text wins over the label of the reason. Choosing a reason and typing " Too heavy "
    // sends that reason's id with "Too heavy", and without a text the reason's display text is
    // sent instead.
    await sendReport(sharingRecordId, { categoryId, reason: typed || chosen?.display });
    // Reached only if sendReport didn't throw. After a failure the form stays as it was, so the
    // member can submit again.
    setSent(true);
  }, detailsTexts.failedToSendReport);
  if (isSent)
    return (
      <PageScaffold title={detailsTexts.reportAnIssue} leftAction={null}>
        <Thanks onClose={leaveWithWorkout} />
      </PageScaffold>
    );
  // The submit button has no tap handler until a reason is chosen or a text is typed.
  return (
    <PageScaffold
      title={detailsTexts.reportAnIssue}
      leftAction={<HeaderTextAction label={commonTexts.cancel} onTap={goBack} />}
      bottom={
        <AppButton
          label={commonTexts.submit}
          loading={sending.busy}
          onTap={chosen || typed ? () => void send() : undefined}
        />
      }
    >
      <h2 className={css.headline}>{detailsTexts.reportingScreenHeadline.trim()}</h2>
      <p className={css.copy}>{detailsTexts.reportingScreenSubtitle}</p>
      <ChoiceGroup label={detailsTexts.reportAnIssue} className={css.reasons}>
        {reasons.map(({ id, name = '', display }) => (
          <RadioRow
            key={id}
            label={display ?? name}
            value={id === categoryId}
            onChange={(isChosen) => setCategoryId(isChosen ? id : undefined)}
          />
        ))}
      </ChoiceGroup>
      <AppTextField
        label={detailsTexts.reportingChoice3}
        placeholder={detailsTexts.typeYourReport}
        value={text}
        onChange={setText}
        autoCapitalize="sentences"
        maxLength={MAX_LETTERS}
        maxLines={4}
      />
    </PageScaffold>
  );
}
