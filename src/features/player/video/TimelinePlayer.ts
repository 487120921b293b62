import { hasNetworkConnection, subscribeToConnectivity } from '#host/connectivity.ts';
import { nextTask } from '#host/idle.ts';
import { appLifecycle, subscribeToAppLifecycle } from '#host/lifecycle.ts';
import { takeVideo } from '#host/unlockAutoplay.ts';
import { subscribeToVideoFrames } from '#host/video.ts';
import type { Duration } from '#models/kernel/dateTime.ts';
import { inMilliseconds, seconds } from '#models/kernel/dateTime.ts';
import type {
  PlaybackFailure,
  TimelinePlayerValue,
  WexalPlayerValue,
} from '#models/player/playback.ts';
import { initialPlayerValue } from '#models/player/playback.ts';
import type { Section, SectionName } from '#models/player/section.ts';
import { TimelineFull } from '#models/player/timeline.ts';
import { createStore } from '#store/createStore.ts';
import { initialPlayerSections, sectionChanges, trackSections } from './sections.ts';
import type { VideoSource } from './videoSource.ts';
import { openVideoSource } from './videoSource.ts';

export interface TimelinePlayerSettings {
  /** Plays the video muted and in a loop, as decoration. */
  readonly isDemoVideo?: boolean;
  /** Called when the browser blocks playback until the member taps. */
  readonly onRefused?: () => void;
}

export type TimelinePlayer = ReturnType<typeof createTimelinePlayer>;

/**
 * Creates a player for a timeline. Its video element can be added to the page and removed at any
 * time. The caller must call `dispose`:
 *
 *     const player = createTimelinePlayer();
 *     player.play(); // call it in a tap or after `unlockAutoplay`, otherwise the browser may block the sound
 *     await player.load(timeline);
 *     const isPaused = useStoreSelector(player.state, ({ pace }) => pace === 'paused');
 */
export function createTimelinePlayer({
  isDemoVideo = false,
  onRefused,
}: TimelinePlayerSettings = {}) {
  const video = isDemoVideo ? document.createElement('video') : takeVideo();
  video.playsInline = true;
  video.disablePictureInPicture = true; // hides the button that some browsers add
  video.loop = isDemoVideo;
  video.muted = isDemoVideo;
  video.ariaHidden = String(isDemoVideo);

  const state = createStore<WexalPlayerValue, {}>(initialPlayerValue);
  const progress = createStore<TimelinePlayerValue, {}>(initialPlayerSections);
  const ending = new AbortController();
  const seekListeners = new Set<() => void>();
  let timeline: TimelineFull | undefined;
  let tracker = trackSections(TimelineFull.make({ id: '' }));
  let source: VideoSource | undefined;
  /**
   * The last loading error. It is reported only when playback stops, because buffered data can
   * still play.
   */
  let failure: Pick<WexalPlayerValue, 'errorCode' | 'error'> | undefined;

  function change(changes: Partial<WexalPlayerValue>): void {
    const next = { ...state.getState(), ...changes };
    const moving = next.playbackState === 'ready' ? 'playing' : 'loading';
    state.replaceState({ ...next, pace: next.pace === 'paused' ? 'paused' : moving });
  }
  /** Position when the player was disposed. The video element resets its own to 0. */
  let closedAt: Duration | undefined;
  const position = (): Duration => closedAt ?? seconds(video.currentTime);

  function fail(errorCode: PlaybackFailure, error: unknown): void {
    failure = { errorCode, error };
    if (video.readyState < HTMLMediaElement.HAVE_FUTURE_DATA) change(failure);
  }

  function clearFailure(): void {
    failure = undefined;
    change({ errorCode: undefined, error: undefined });
    source?.retry();
  }

  function play(): void {
    change({ pace: 'playing' });
    if (state.getState().errorCode !== undefined) clearFailure();
    video.play().catch((error: DOMException) => {
      if (error.name !== 'NotAllowedError') return;
      // The browser blocks sound without a tap. Pause, so that the member can start the video.
      change({ pace: 'paused' });
      onRefused?.();
    });
  }

  function retry(): void {
    clearFailure();
    if (state.getState().pace !== 'paused') play();
  }

  function pause(): void {
    change({ pace: 'paused' });
    video.pause();
  }

  function seekTo(target: Duration): void {
    const { duration } = state.getState();
    if (duration === undefined) return;
    for (const listener of seekListeners) listener();
    video.currentTime = inMilliseconds(Math.min(Math.max(0, target), duration) as Duration) / 1_000;
  }

  const on = (name: keyof HTMLVideoElementEventMap, react: () => void): void =>
    video.addEventListener(name, react, { signal: ending.signal });

  on('loadedmetadata', () => {
    const size = { width: video.videoWidth, height: video.videoHeight };
    change({ playbackState: 'initialized', duration: seconds(video.duration), size });
    progress.replaceState(tracker.jumpTo(position()));
    if (state.getState().pace !== 'paused') play(); // `play` was called before the video had loaded
  });
  on('durationchange', () => {
    if (state.getState().duration !== undefined) change({ duration: seconds(video.duration) });
  });
  on('resize', () => change({ size: { width: video.videoWidth, height: video.videoHeight } }));
  on('waiting', () => {
    const lost = hasNetworkConnection() ? failure : { errorCode: 'noConnection' as const };
    change({ playbackState: 'buffering', ...lost });
  });
  on('canplay', () => change({ playbackState: 'ready' }));
  on('playing', () => change({ playbackState: 'ready', errorCode: undefined, error: undefined }));
  // The phone pauses a video by itself, for example during a call or when headphones are
  // disconnected.
  on('pause', () => {
    if (!video.ended && state.getState().duration !== undefined) change({ pace: 'paused' });
  });
  on('play', () => change({ pace: 'playing' }));
  on('seeked', () => progress.replaceState(tracker.jumpTo(position())));
  on('ended', () => {
    progress.replaceState(tracker.playTo(position(), progress.getState()));
    change({ playbackState: 'completed', pace: 'paused' });
  });

  const stops: (() => void)[] = [];
  const subscribeToEvents = () => {
    const pauseInBackground = () => {
      if (appLifecycle() === 'paused') pause();
    };
    pauseInBackground(); // the app may be in the background already
    stops.push(
      subscribeToVideoFrames(video, (frame) => {
        if (video.seeking) return undefined;
        progress.replaceState(tracker.playTo(frame, progress.getState()));
        return tracker.nextChange(progress.getState());
      }),
      subscribeToAppLifecycle(pauseInBackground),
      subscribeToConnectivity((isOnline) => {
        if (isOnline && (failure || state.getState().errorCode)) retry();
      }),
    );
  };

  return {
    /** The element that shows the video. Add it to the page. */
    video,
    state: state as Pick<typeof state, 'getState' | 'subscribe'>,
    progress: progress as Pick<typeof progress, 'getState' | 'subscribe'>,
    timeline: () => timeline,
    position,
    play,
    pause,
    seekTo,
    /** Jumps by this duration. Negative values jump backwards. */
    skip: (distance: Duration): void => seekTo((position() + distance) as Duration),
    retry,
    /** Sets the volume, from 0 to 1. */
    setVolume(volume: number): void {
      video.volume = Math.min(Math.max(0, volume), 1);
      video.muted = volume <= 0;
      change({ volume: video.volume });
    },

    /** Resolves when the video has been opened. Later calls with another timeline are ignored. */
    async load(next: TimelineFull): Promise<void> {
      if (timeline) return;
      timeline = next;
      tracker = trackSections(next);
      // Browsers allow muted videos to start without a tap.
      if (!next.audioTimings?.length) video.muted = true;
      try {
        source = await openVideoSource(video, next.masterPlaylistUrl ?? '', fail);
      } catch (error) {
        timeline = undefined; // allow another `load` after the failure
        throw error;
      }
      if (ending.signal.aborted) source.close();
      else subscribeToEvents();
    },

    /**
     * Calls the listener for the current section with this name, and for each later one. At the end
     * of a section, calls it with undefined, always before the next section starts.
     */
    followSection(name: SectionName, listener: (section: Section | undefined) => void): () => void {
      let last = initialPlayerSections;
      const notify = () => {
        const next = progress.getState();
        const changes = sectionChanges(name, last, next);
        last = next;
        for (const section of changes) listener(section);
      };
      notify();
      return progress.subscribe(notify);
    },

    /** Calls the listener before each jump. */
    onSeek(listener: () => void): () => void {
      seekListeners.add(listener);
      return () => seekListeners.delete(listener);
    },

    dispose(): void {
      closedAt = position();
      ending.abort();
      for (const stop of stops) stop();
      video.pause();
      video.remove();
      void nextTask().then(() => source?.close()); // let the page render its next content first
    },
  };
}
