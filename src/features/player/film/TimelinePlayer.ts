import { followNetworkConnection, hasNetworkConnection } from '#host/connectivity.ts';
import { nextTask } from '#host/idle.ts';
import { appLifecycle, followAppLifecycle } from '#host/lifecycle.ts';
import { followFrames } from '#host/video.ts';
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
import { takeVideo } from './allowFilm.ts';
import type { Film } from './film.ts';
import { openFilm } from './film.ts';
import { atStart, sectionChanges, trackSections } from './sections.ts';

export interface TimelinePlayerSettings {
  /** Begins again when it ends: decoration, which has no sound. */
  readonly isDemoVideo?: boolean;
  /** The browser lets the film begin only with a tap. */
  readonly onRefused?: () => void;
}

export type TimelinePlayer = ReturnType<typeof createTimelinePlayer>;

/**
 * Plays a timeline, in an element that may come and go on the page. Whoever makes it disposes of it:
 *
 *     const player = createTimelinePlayer();
 *     player.play(); // in the tap that asks for it, or after `allowFilm`: else the browser may refuse the sound
 *     await player.load(timeline);
 *     const isPaused = useSelected(player.state, ({ pace }) => pace === 'paused');
 */
export function createTimelinePlayer({
  isDemoVideo = false,
  onRefused,
}: TimelinePlayerSettings = {}) {
  const video = isDemoVideo ? document.createElement('video') : takeVideo();
  video.playsInline = true;
  video.disablePictureInPicture = true; // else a browser lays its button over those of the page
  video.loop = isDemoVideo;
  video.muted = isDemoVideo;
  video.ariaHidden = String(isDemoVideo);

  const state = createStore<WexalPlayerValue, {}>(initialPlayerValue);
  const progress = createStore<TimelinePlayerValue, {}>(atStart);
  const ending = new AbortController();
  const seekListeners = new Set<() => void>();
  let timeline: TimelineFull | undefined;
  let tracker = trackSections(TimelineFull.make({ id: '' }));
  let film: Film | undefined;
  /** What is loaded plays on: only a film that stands still has failed. */
  let failure: Pick<WexalPlayerValue, 'errorCode' | 'error'> | undefined;

  function change(changes: Partial<WexalPlayerValue>): void {
    const next = { ...state.getState(), ...changes };
    const moving = next.playbackState === 'ready' ? 'playing' : 'loading';
    state.replaceState({ ...next, pace: next.pace === 'paused' ? 'paused' : moving });
  }
  /** Once the film is closed, its element stands at the start. */
  let closedAt: Duration | undefined;
  const position = (): Duration => closedAt ?? seconds(video.currentTime);

  function fail(errorCode: PlaybackFailure, error: unknown): void {
    failure = { errorCode, error };
    if (video.readyState < HTMLMediaElement.HAVE_FUTURE_DATA) change(failure);
  }

  function mend(): void {
    failure = undefined;
    change({ errorCode: undefined, error: undefined });
    film?.retry();
  }

  function play(): void {
    change({ pace: 'playing' });
    if (state.getState().errorCode !== undefined) mend();
    video.play().catch((error: DOMException) => {
      if (error.name !== 'NotAllowedError') return;
      // Without a tap a browser may refuse to make a sound. The member then starts it.
      change({ pace: 'paused' });
      onRefused?.();
    });
  }

  function retry(): void {
    mend();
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
    if (state.getState().pace !== 'paused') play(); // a wish from before there was a film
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
  // The phone itself pauses a film, for a call or when the headphones are taken off.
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
  const followWhatMatters = () => {
    const pauseInBackground = () => {
      if (appLifecycle() === 'paused') pause();
    };
    pauseInBackground(); // the member may have left the app while the film loaded
    stops.push(
      followFrames(video, (frame) => {
        if (video.seeking) return undefined;
        progress.replaceState(tracker.playTo(frame, progress.getState()));
        return tracker.nextChange(progress.getState());
      }),
      followAppLifecycle(pauseInBackground),
      followNetworkConnection((isOnline) => {
        if (isOnline && (failure || state.getState().errorCode)) retry();
      }),
    );
  };

  return {
    /** Shows the film wherever it is put. */
    video,
    state: state as Pick<typeof state, 'getState' | 'subscribe'>,
    progress: progress as Pick<typeof progress, 'getState' | 'subscribe'>,
    timeline: () => timeline,
    position,
    play,
    pause,
    seekTo,
    /** By ten seconds, mostly. */
    skip: (distance: Duration): void => seekTo((position() + distance) as Duration),
    retry,
    /** From 0 to 1. */
    setVolume(volume: number): void {
      video.volume = Math.min(Math.max(0, volume), 1);
      video.muted = volume <= 0;
      change({ volume: video.volume });
    },

    /** Resolves when the film can be shown. Only the first timeline counts. */
    async load(next: TimelineFull): Promise<void> {
      if (timeline) return;
      timeline = next;
      tracker = trackSections(next);
      // A browser lets a silent film begin without a tap.
      if (!next.audioTimings?.length) video.muted = true;
      try {
        film = await openFilm(video, next.masterPlaylistUrl ?? '', fail);
      } catch (error) {
        timeline = undefined; // the part of the app that plays films has not come: it may yet
        throw error;
      }
      if (ending.signal.aborted) film.close();
      else followWhatMatters();
    },

    /**
     * Tells of each section of a kind that begins, the present one first, and `undefined` for the end of
     * the one before, which always comes first.
     */
    followSection(name: SectionName, listener: (section: Section | undefined) => void): () => void {
      let last = atStart;
      const tell = () => {
        const next = progress.getState();
        const changes = sectionChanges(name, last, next);
        last = next;
        for (const section of changes) listener(section);
      };
      tell();
      return progress.subscribe(tell);
    },

    /** Runs before every jump. */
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
      void nextTask().then(() => film?.close()); // what takes its place is drawn first
    },
  };
}
