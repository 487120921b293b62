import type { TaskContext } from '#design/hooks/taskContext.ts';
import { TaskCanceledError } from '#design/hooks/taskContext.ts';
import { withErrorMessage } from '#design/hooks/userFacingError.ts';
import { recordPositiveEngagement } from '#features/surveys/recordPositiveEngagement.ts';
import type { ShareResult } from '#host/sharing.ts';
import { sharingTexts } from '#l10n/sharing.ts';
import { currentSession } from '#store/session.ts';
import { logAnalyticsEvent } from '#telemetry/analytics.ts';
import type { DestinationName } from './destinations.ts';
import { destinationOf } from './destinations.ts';

/** One or more images to share together. */
export interface SharedPictures {
  /**
   * Created before the member selects a destination, because browsers allow sharing only right
   * after a tap.
   */
  readonly pictures: readonly Promise<Blob>[];
  readonly fileName: string;
  readonly title: string;
  /** Properties for analytics. */
  readonly properties: Readonly<Record<string, string | undefined>>;
  /** False if the images can't be sent to story apps. Defaults to true. */
  readonly storiesAllowed?: boolean | undefined;
  /** False if sharing doesn't count as positive engagement. Defaults to true. */
  readonly isEngagement?: boolean | undefined;
  /** Element next to which large screens show the share sheet. */
  readonly anchor?: Element | null | undefined;
}

const reportContentShared = (
  item: SharedPictures,
  to: DestinationName,
  destination: ShareResult['destination'],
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

/** Returns a different name for each file: "selfie.png", then "selfie-2.png". */
const numbered = (name: string, index: number): string =>
  index === 0 ? name : name.replace(/(\.\w+)?$/, `-${index + 1}$1`);

/**
 * Shares images, then shows a message and logs the event. If the member cancels, the task ends
 * without either.
 */
export async function share(
  context: TaskContext,
  item: SharedPictures,
  to: DestinationName,
): Promise<void> {
  const { kind, send, success, failure } = destinationOf(to);
  const session = currentSession();
  const drawing = Promise.all(item.pictures);
  const contents = await drawing.catch(withErrorMessage(sharingTexts.mediaShareError(kind)));
  const files = contents.map((content, index) => ({
    name: numbered(item.fileName, index),
    title: item.title,
    content,
  }));
  const result = await send(files, item.anchor).catch(withErrorMessage(failure(files.length)));
  if (!result.success) throw new TaskCanceledError();
  session.throwIfAborted();
  reportContentShared(item, to, result.destination);
  if (success) context.showSnackBar(success(files.length));
  if (item.isEngagement !== false) void recordPositiveEngagement('contentShared');
}
