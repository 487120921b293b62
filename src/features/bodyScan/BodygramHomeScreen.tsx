/*
 * Shows the results of the member's body scans and starts new ones. The request for uploads fills
 * the store, and `measurementsView` combines the uploads and results found there into the state of
 * the latest scan and groups of rows. From these two values the page decides between measurements,
 * a status or both, and which scan button to offer. The scan itself continues on
 * `bodygramHeightAndWeight`.
 */
import { Info } from 'lucide';
import { endpoints } from '#api/endpoints.ts';
import { apiRequest } from '#api/request/apiRequest.ts';
import { AppButton } from '#design/buttons/AppButton.tsx';
import { HeaderAction } from '#design/buttons/HeaderAction.tsx';
import { useLoad } from '#design/hooks/useLoad.ts';
import { useOnResume } from '#design/hooks/useOnResume.ts';
import { Icon } from '#design/images/Icon.tsx';
import { AsyncContent } from '#design/screen/AsyncContent.tsx';
import { PageScaffold } from '#design/screen/PageScaffold.tsx';
import { EmptyState } from '#design/text/EmptyState.tsx';
import { bodyScanTexts } from '#l10n/bodyScan.ts';
import { formFeedbackTexts } from '#l10n/formFeedback.ts';
import { goTo } from '#navigation/navigator.ts';
import { useFromStore } from '#store/appStore.ts';
import { useMemberId } from '#store/member.ts';
import css from './BodygramHomeScreen.module.css';
import { measurementsView } from './measurements.ts';
import { MeasurementItem } from './parts/MeasurementItem.tsx';
import { ScanStatus, ScanStatusBanner } from './parts/ScanStatus.tsx';

/** Loads the list of scans. The measurements of completed scans then load automatically. */
const loadUploads = (userId: string) =>
  apiRequest(endpoints.bodyMeasurementImageUploads, { params: { userId } });

/**
 * Opened with `needToOpenCamera: false`, the instructions end with an OK button that closes them,
 * so the member comes back here.
 */
const ViewInstructions = () => (
  <HeaderAction
    label={formFeedbackTexts.viewInstructions}
    onTap={() => goTo('bodygramInstructions', { needToOpenCamera: false })}
  >
    <Icon of={Info} />
  </HeaderAction>
);

/** Shows the measurements of the member's body scans, and their changes. */
export function BodygramHomeScreen() {
  const load = useLoad(loadUploads, useMemberId());
  // Analysis may finish while the app is in the background, so the list is loaded again when the
  // member returns.
  useOnResume(load.reload);
  const uploads = useFromStore((state) => state.bodyMeasurementUploads);
  const results = useFromStore((state) => state.bodyMeasurementsList);
  const hasSeenInstructions = useFromStore(
    (state) => state.userSettings?.hasSeenBodygramInstructions,
  );
  // Either list may not have loaded yet, and an empty array stands in for it. The button and the
  // content below look at `uploads` itself to tell loading from an empty list.
  const { latest, groups } = measurementsView(uploads ?? [], results ?? []);
  const hasResults = groups.length > 0;
  // Offers the smaller "scan again" button when there is nothing to show and the latest scan isn't
  // measured. With a failed latest scan but older measurements, `hasResults` is true, so the
  // normal button appears. If the latest scan is `measured` but its values haven't arrived, the
  // content shows `analyzing` and the button is also the normal one.
  const isAgain = !hasResults && latest !== 'measured';
  // Settings that haven't loaded count as "not seen", so the instructions are then shown rather
  // than skipped. `needToOpenBodygramHome` is left out: on the direct way, the camera closes after
  // the upload and uncovers this page.
  const scan = () =>
    goTo('bodygramHeightAndWeight', { needToOpenInstructions: !hasSeenInstructions });
  // The bottom bar stays empty until the uploads are known. Measurements from earlier scans remain
  // visible while a newer scan is analyzed or has failed, with a banner above them; the full
  // status view appears only if there are no measurements.
  return (
    <PageScaffold
      title={bodyScanTexts.bodyMeasurementsScreenTitleHome}
      testKey="e2e:bodygram-home-screen"
      rightActions={hasSeenInstructions && <ViewInstructions />}
      bottom={
        uploads &&
        (isAgain ? (
          <AppButton
            label={bodyScanTexts.scanAgain}
            kind="secondary"
            size="small"
            minWidth={101}
            onTap={scan}
          />
        ) : (
          <AppButton label={bodyScanTexts.scan} onTap={scan} />
        ))
      }
    >
      <AsyncContent
        load={load}
        value={uploads}
        empty={
          <EmptyState
            title={bodyScanTexts.measurements}
            subtitle={bodyScanTexts.measurementsDescription}
          />
        }
      >
        {() =>
          hasResults ? (
            <>
              {latest !== 'measured' && <ScanStatusBanner state={latest} />}
              <h2 className={css.title}>{bodyScanTexts.measurements}</h2>
              <p className={css.explanation}>{bodyScanTexts.measurementsDescription}</p>
              {groups.map(({ title, rows }) => (
                <section key={title} aria-label={title} className={css.group}>
                  <h3 className={css.groupTitle}>{title}</h3>
                  {rows.map((row) => (
                    <MeasurementItem key={row.name} row={row} />
                  ))}
                </section>
              ))}
            </>
          ) : (
            <ScanStatus state={latest === 'failed' ? 'failed' : 'analyzing'} />
          )
        }
      </AsyncContent>
    </PageScaffold>
  );
}
