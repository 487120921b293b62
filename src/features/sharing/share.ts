import type { Here } from '#design/screen/here.ts';
import { TaskOver } from '#design/screen/here.ts';
import { refuseWith } from '#design/screen/refusal.ts';
import { recordPositiveEngagement } from '#features/surveys/recordPositiveEngagement.ts';
import type { ShareAnswer } from '#host/sharing.ts';
import { sharingTexts } from '#l10n/sharing.ts';
import { currentSession } from '#store/session.ts';
import { logAnalyticsEvent } from '#telemetry/analytics.ts';
import type { DestinationName } from './destinations.ts';
import { destinationOf } from './destinations.ts';

/** What a page shares: one picture, or several that belong together. */
export interface SharedPictures {
  /** Begun before the member chooses where they go: a browser shares only just after a tap. */
  readonly pictures: readonly Promise<Blob>[];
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
  item: SharedPictures,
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

/** "selfie.png", and "selfie-2.png" for the next one. */
const numbered = (name: string, at: number): string =>
  at === 0 ? name : name.replace(/(\.\w+)?$/, `-${at + 1}$1`);

/**
 * Sends pictures, tells the member that they have gone, and only then counts it. Who thinks better of it
 * ends the task.
 */
export async function share(here: Here, item: SharedPictures, to: DestinationName): Promise<void> {
  const { kind, send, success, failure } = destinationOf(to);
  const session = currentSession();
  const drawing = Promise.all(item.pictures);
  const contents = await drawing.catch(refuseWith(sharingTexts.mediaShareError(kind)));
  const files = contents.map((content, at) => ({
    name: numbered(item.fileName, at),
    title: item.title,
    content,
  }));
  const answer = await send(files, item.anchor).catch(refuseWith(failure(files.length)));
  if (!answer.success) throw new TaskOver();
  session.throwIfAborted();
  reportContentShared(item, to, answer.destination);
  if (success) here.say(success(files.length));
  if (item.isEngagement !== false) void recordPositiveEngagement('contentShared');
}
