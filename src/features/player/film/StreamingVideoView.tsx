import type { ReactNode } from 'react';
import { useEffect, useEffectEvent, useLayoutEffect, useRef } from 'react';
import { LoadingSpinner } from '#design/figures/LoadingSpinner.tsx';
import { keepScreenAwake } from '#host/wakeLock.ts';
import type { WexalPlayerValue } from '#models/player/playback.ts';
import { useSelected } from '#store/useSelected.ts';
import { PlaybackDebugOverlay } from './PlaybackDebugOverlay.tsx';
import type { FilmOptions } from './playFilm.ts';
import { playFilm } from './playFilm.ts';
import css from './StreamingVideoView.module.css';
import type { TimelinePlayer } from './TimelinePlayer.ts';

/** Shows what a player plays, wherever it stands: it fills the box around it. */
export function Film({ player: { video } }: { readonly player: TimelinePlayer }) {
  const box = useRef<HTMLDivElement>(null);
  useLayoutEffect(() => {
    box.current!.append(video);
  }, [video]);
  return <div ref={box} className={css.film} />;
}

const isReady = ({ duration, size }: WexalPlayerValue): boolean => !!size && duration !== undefined;

/** Half a second of waiting is nothing to speak of. */
export function BufferingIndicator({ player }: { readonly player: TimelinePlayer }) {
  const isBuffering = useSelected(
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

interface StreamingVideoViewProps extends FilmOptions {
  readonly roundCorners?: boolean;
  /** Until the film can be seen; a spinner, unless given. */
  readonly placeholder?: ReactNode;
}

/**
 * A film over the whole page: it is loaded, played, and given up with `onExit`. Another player needs
 * another view, by its `key`.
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
  useEffect(
    () =>
      playFilm({
        player,
        texts,
        load: () => load(),
        onLoaded: () => onLoaded(),
        onExit: () => onExit(),
      }),
    [player, texts],
  );
  useEffect(keepScreenAwake, []);
  const isLoading = !useSelected(player.state, isReady);
  return (
    <div className={`${css.view} ${roundCorners ? css.round : ''}`}>
      <Film player={player} />
      {isLoading ? placeholder : <PlaybackDebugOverlay player={player} />}
    </div>
  );
}
