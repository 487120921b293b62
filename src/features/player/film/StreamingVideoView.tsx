import type { ReactNode } from 'react';
import { useEffect, useEffectEvent, useLayoutEffect, useRef } from 'react';
import { LoadingSpinner } from '#design/figures/LoadingSpinner.tsx';
import { keepScreenAwake } from '#host/wakeLock.ts';
import type { WexalPlayerValue } from '#models/player/playback.ts';
import { usePageOnTop } from '#navigation/pageLife.ts';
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
 * another view, by its `key`. While another page covers this one, failures wait for the member.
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
    return playFilm({
      player,
      texts,
      load: () => load(),
      onLoaded: () => onLoaded(),
      onExit: () => onExit(),
    });
  }, [isOnTop, player, texts]);
  useEffect(() => (isOnTop ? keepScreenAwake() : undefined), [isOnTop]);
  const isLoading = !useSelected(player.state, isReady);
  return (
    <div className={`${css.view} ${roundCorners ? css.round : ''}`}>
      <Film player={player} />
      {isLoading ? placeholder : <PlaybackDebugOverlay player={player} />}
    </div>
  );
}
