import type { ReactNode } from 'react';
import { useEffect, useEffectEvent, useLayoutEffect, useRef } from 'react';
import { LoadingSpinner } from '#design/figures/LoadingSpinner.tsx';
import { keepScreenAwake } from '#host/wakeLock.ts';
import type { WexalPlayerValue } from '#models/player/playback.ts';
import { usePageOnTop } from '#navigation/pageContext.ts';
import { useStoreSelector } from '#store/useStoreSelector.ts';
import { PlaybackDebugOverlay } from './PlaybackDebugOverlay.tsx';
import type { PlayVideoOptions } from './playVideo.ts';
import { playVideo } from './playVideo.ts';
import css from './StreamingVideoView.module.css';
import type { TimelinePlayer } from './TimelinePlayer.ts';

/** Shows the video of a player. Fills its parent. */
export function PlayerVideo({ player: { video } }: { readonly player: TimelinePlayer }) {
  const box = useRef<HTMLDivElement>(null);
  useLayoutEffect(() => {
    box.current!.append(video);
  }, [video]);
  return <div ref={box} className={css.video} />;
}

const isReady = ({ duration, size }: WexalPlayerValue): boolean => !!size && duration !== undefined;

/** Shows a spinner when the video has been buffering for half a second. */
export function BufferingIndicator({ player }: { readonly player: TimelinePlayer }) {
  const isBuffering = useStoreSelector(
    player.state,
    (state) => isReady(state) && state.playbackState === 'buffering',
  );
  return (
    isBuffering && (
      <div className={css.buffering}>
        <LoadingSpinner />
      </div>
    )
  );
}

interface StreamingVideoViewProps extends PlayVideoOptions {
  readonly roundCorners?: boolean;
  /** Shown until the video is ready. Defaults to a spinner. */
  readonly placeholder?: ReactNode;
}

/**
 * Loads and plays a video that fills the page. For another player, render another view with its own
 * `key`. While another page covers this one, errors are shown only when the member returns.
 */
export function StreamingVideoView({
  roundCorners = false,
  placeholder = <LoadingSpinner size={32} delayed />,
  ...options
}: StreamingVideoViewProps) {
  const { player, texts } = options;
  const load = useEffectEvent(() => options.load());
  const onLoaded = useEffectEvent(() => options.onLoaded?.());
  const onExit = useEffectEvent(() => options.onExit());
  const isOnTop = usePageOnTop();
  useEffect(() => {
    if (!isOnTop) return;
    return playVideo({
      player,
      texts,
      load: () => load(),
      onLoaded: () => onLoaded(),
      onExit: () => onExit(),
    });
  }, [isOnTop, player, texts]);
  useEffect(() => (isOnTop ? keepScreenAwake() : undefined), [isOnTop]);
  const isLoading = !useStoreSelector(player.state, isReady);
  return (
    <div className={`${css.view} ${roundCorners ? css.round : ''}`}>
      <PlayerVideo player={player} />
      {isLoading ? placeholder : <PlaybackDebugOverlay player={player} />}
    </div>
  );
}
