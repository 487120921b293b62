import { reportNonServerError } from '#api/request/reportFailure.ts';
import { ApiStatusError, isSuccess, readResponse } from '#api/request/response.ts';
import { showAppModal } from '#design/layer/showAppModal.tsx';
import { waitAtMost } from '#host/timeouts.ts';
import { accountTexts } from '#l10n/account.ts';
import { commonTexts } from '#l10n/common.ts';
import { playerTexts } from '#l10n/player.ts';
import type { ApiResponse } from '#models/api/messages.ts';
import type { PlaybackFailure } from '#models/player/playback.ts';
import { TimelineFull } from '#models/player/timeline.ts';
import type { TimelinePlayer } from './TimelinePlayer.ts';

/** Error messages for a video. */
interface VideoTexts {
  readonly retriable: string;
  readonly unretriable: string;
  readonly network: string;
}

export const workoutVideoTexts: VideoTexts = {
  retriable: playerTexts.streamingErrorMessage,
  unretriable: playerTexts.streamingUnretriableErrorMessage,
  network: playerTexts.networkIssueWorkoutMessage,
};

export const demoVideoTexts: VideoTexts = {
  retriable: playerTexts.streamingMovementDemoErrorMessage,
  unretriable: playerTexts.streamingUnretriableMovementDemoErrorMessage,
  network: playerTexts.networkIssueMessage,
};

export interface PlayVideoOptions {
  readonly player: TimelinePlayer;
  /** Loads the timeline. */
  readonly load: () => Promise<ApiResponse>;
  /** Error messages. Without them, a failed video calls `onExit` without a dialog. */
  readonly texts?: VideoTexts | undefined;
  readonly onLoaded?: (() => void) | undefined;
  /**
   * Called when the member exits from an error dialog, or when the video can't be played. The
   * player can still be used afterwards.
   */
  readonly onExit: () => void;
}

const MAX_WAIT_MS = 60_000;

const askToRetry = (title: string, message: string, signal: AbortSignal) =>
  showAppModal<boolean>(
    {
      title,
      message,
      barrierDismissible: false,
      buttons: [
        { label: commonTexts.retry, action: () => true },
        { label: commonTexts.exit, action: () => false },
      ],
    },
    signal,
  );

const showMessage = (title: string, message: string, signal: AbortSignal) =>
  showAppModal(
    { title, message, barrierDismissible: false, buttons: [{ label: commonTexts.ok }] },
    signal,
  );

/**
 * Loads and plays a video. Shows each error in a dialog, which offers a retry or calls `onExit`.
 * Returns a function that cancels the loading and closes the dialogs, but doesn't dispose of the
 * player.
 */
export function playVideo({ player, load, texts, onLoaded, onExit }: PlayVideoOptions): () => void {
  const ending = new AbortController();
  const { signal } = ending;
  /** Closes the dialog about the current error when playback continues. */
  let question: AbortController | undefined;

  function leave(): void {
    if (!signal.aborted) onExit();
  }

  /** Shows the error. Returns true if the member wants to retry. */
  async function handleFailure(
    failure: PlaybackFailure,
    questionSignal: AbortSignal,
  ): Promise<boolean> {
    if (!texts) return false;
    switch (failure) {
      case 'noConnection':
        return (
          (await askToRetry(
            commonTexts.noInternetConnection,
            commonTexts.noInternetConnectionMessage,
            questionSignal,
          )) ?? false
        );
      case 'unreachable':
        await showMessage(accountTexts.cannotReachTheServer, texts.network, questionSignal);
        return false;
      case 'broken':
        return (
          (await askToRetry(playerTexts.streamingError, texts.retriable, questionSignal)) ?? false
        );
    }
  }

  async function followFailures(): Promise<void> {
    const { errorCode, error } = player.state.getState();
    if (errorCode === undefined) return question?.abort();
    if (question && !question.signal.aborted) return;
    const controller = (question = new AbortController());
    const wantsRetry = await handleFailure(errorCode, controller.signal);
    if (controller.signal.aborted) return;
    if (wantsRetry) return player.retry();
    if (errorCode !== 'noConnection') reportNonServerError(error);
    leave();
  }

  /** Loads the timeline, with retries. Returns undefined if the member gives up. */
  async function loadTimeline(): Promise<TimelineFull | undefined> {
    let failure: unknown;
    try {
      const response = await waitAtMost(MAX_WAIT_MS, load());
      if (signal.aborted) return undefined;
      if (response && isSuccess(response))
        return readResponse(response, () => TimelineFull.read(response.body));
      if (response?.statusCode === 401 || response?.statusCode === 403) {
        if (texts)
          await showMessage(
            accountTexts.cannotReachTheServer,
            playerTexts.networkIssueMessage,
            signal,
          );
        return undefined;
      }
      failure = response && new ApiStatusError(response);
    } catch (error) {
      failure = error;
    }
    if (texts && (await askToRetry(playerTexts.streamingError, texts.retriable, signal)))
      return loadTimeline();
    if (failure !== undefined) reportNonServerError(failure);
    return undefined;
  }

  async function begin(): Promise<void> {
    const timeline = await loadTimeline();
    if (!timeline) return leave();
    if (signal.aborted) return;
    try {
      await player.load(timeline);
      if (!signal.aborted) onLoaded?.();
    } catch (error) {
      reportNonServerError(error);
      if (texts) await showMessage(playerTexts.streamingError, texts.unretriable, signal);
      leave();
    }
  }

  const stopFollowing = player.state.subscribe(() => void followFailures());
  void followFailures(); // the player may have failed before this call
  if (!player.timeline()) {
    player.play();
    void begin();
  }
  return () => {
    stopFollowing();
    ending.abort();
    question?.abort();
  };
}
