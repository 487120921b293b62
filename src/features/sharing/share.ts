import { reportNonServerError } from '#api/request/reportFailure.ts';
import { showAppSnackBar } from '#design/layer/showAppSnackBar.ts';
import { recordPositiveEngagement } from '#features/settings/recordPositiveEngagement.ts';
import type { ShareAnswer } from '#host/sharing.ts';
import { summariesTexts } from '#l10n/summaries.ts';
import { logAnalyticsEvent } from '#telemetry/analytics.ts';
import type { DestinationName } from './destinations.ts';
import { destinationOf } from './destinations.ts';

/** A picture to share, in the words of the page that offers it. */
export interface SharedPicture {
  /** Begun before the member chooses where it goes: a browser shares only just after a tap. */
  readonly picture: Promise<Blob>;
  readonly fileName: string;
  readonly title: string;
  /** What analytics learn of it. */
  readonly properties: Readonly<Record<string, string | undefined>>;
  /** Unless false, it can go into a story of another app. */
  readonly storiesAllowed?: boolean | undefined;
  /** Unless false, it shows that the member likes the app. */
  readonly isEngagement?: boolean | undefined;
  /** The share sheet of a large screen stands beside it. */
  readonly anchor?: Element | null | undefined;
}

const reportContentShared = (
  item: SharedPicture,
  to: DestinationName,
  destination: ShareAnswer['destination'],
): void =>
  logAnalyticsEvent('contentShared', {
    ...item.properties,
    ...(to === 'save'
      ? { shareType: 'saved' }
      : {
          shareType: 'shared directly',
          shareDestination: destination && destination !== 'null/null' ? destination : 'unknown',
        }),
  });

/** Sends a picture, tells the member how it went, and counts it only if it really has gone. */
export async function share(item: SharedPicture, to: DestinationName): Promise<boolean> {
  const { kind, send, success, failure } = destinationOf(to);
  let problem = summariesTexts.mediaShareError(kind);
  try {
    const content = await item.picture;
    problem = failure;
    const file = { name: item.fileName, title: item.title, content };
    const answer = await send(file, item.anchor);
    if (!answer.success) return false; // the member has thought better of it
    reportContentShared(item, to, answer.destination);
  } catch (error) {
    reportNonServerError(error);
    showAppSnackBar(problem);
    return false;
  }
  if (success) showAppSnackBar(success);
  if (item.isEngagement !== false) void recordPositiveEngagement('contentShared');
  return true;
}
