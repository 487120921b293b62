/*
 * Lays playback buttons over a video. `useControls` supplies whether they are visible and whether
 * playback is paused, and this layer turns taps into calls on the player. Callers can add their
 * own buttons as children and learn of taps through the optional callbacks. Hidden controls stay
 * in the page but are inert, so they can't be focused or tapped, while the area behind them still
 * toggles them.
 */
import type { IconNode } from 'lucide';
import { Pause, Play, RotateCcw, RotateCw } from 'lucide';
import type { ReactNode } from 'react';
import { Tappable } from '#design/buttons/Tappable.tsx';
import { Icon } from '#design/images/Icon.tsx';
import { slugify } from '#design/testKey.ts';
import { commonTexts } from '#l10n/common.ts';
import { playerTexts } from '#l10n/player.ts';
import { seconds } from '#models/kernel/dateTime.ts';
import type { TimelinePlayer } from '../video/TimelinePlayer.ts';
import css from './ControlsLayer.module.css';
import type { Controls } from './useControls.ts';

interface PlayerButtonProps {
  readonly icon: IconNode;
  readonly label: string;
  readonly onTap: () => void;
  /** Position in the row, from the left. The third button is play or pause. */
  readonly place: 'first' | 'second' | 'fourth' | 'fifth';
  /** Number inside the icon. */
  readonly figure?: number;
  /** Shows the label below the icon, with its first word on a line of its own. */
  readonly isNamed?: boolean;
}

/**
 * The label also supplies the analytics text and the test key, so changing it changes both. Only
 * the first space becomes a line break: "End this set" would show "End" above "this set".
 */
export const PlayerButton = ({
  icon,
  label,
  onTap,
  place,
  figure,
  isNamed = false,
}: PlayerButtonProps) => (
  <Tappable
    label={label}
    onTap={onTap}
    cta={{ buttonText: label }}
    testKey={`e2e:${slugify(label)}-player-button`}
    className={`${css.button} ${css[place]}`}
  >
    <Icon of={icon} />
    {figure !== undefined && <span className={css.figure}>{figure}</span>}
    {isNamed && <span className={css.name}>{label.replace(' ', '\n')}</span>}
  </Tappable>
);

/**
 * Used for the distance of the jump and for the number in the icon, so the two can't differ.
 */
const JUMP_SECONDS = 10;

interface ControlsLayerProps {
  readonly player: TimelinePlayer;
  readonly controls: Controls;
  /** Name of the video for screen readers. */
  readonly label: string;
  readonly onPlay?: () => void;
  /**
   * Called when the member taps pause, not when playback stops for another reason.
   */
  readonly onPause?: () => void;
  /**
   * Called after the player has been told to skip. True means forward.
   */
  readonly onJump?: (isForward: boolean) => void;
  /** Hides the buttons that jump by ten seconds. */
  readonly isShort?: boolean;
  readonly children?: ReactNode;
}

/** The controls over a video. A tap anywhere shows or hides them. */
export function ControlsLayer({
  player,
  controls: { areShown, isPaused, toggle, stay, focusHandlers },
  label,
  onPlay,
  onPause,
  onJump,
  isShort = false,
  children,
}: ControlsLayerProps) {
  // A backward jump passes -10 seconds to the player. `stay` comes first in this handler and in
  // `playOrPause`, as both count as use of the controls.
  const jump = (isForward: boolean) => {
    stay();
    player.skip(seconds(isForward ? JUMP_SECONDS : -JUMP_SECONDS));
    onJump?.(isForward);
  };
  // Gives false for a short video, which React renders as nothing.
  const jumpButton = (isForward: boolean) =>
    !isShort && (
      <PlayerButton
        icon={isForward ? RotateCw : RotateCcw}
        figure={JUMP_SECONDS}
        label={isForward ? commonTexts.skip : playerTexts.rewind}
        place={isForward ? 'fourth' : 'second'}
        onTap={() => jump(isForward)}
      />
    );
  const playOrPause = () => {
    stay();
    // The callback runs before the player changes, so it still sees the position and state at the
    // moment of the tap. `isPaused` is the value from the last render, so both lines choose the
    // same direction.
    (isPaused ? onPlay : onPause)?.();
    if (isPaused) player.play();
    else player.pause();
  };
  // Names what a tap will do, not the current state: a paused video shows "play".
  const playLabel = isPaused ? commonTexts.play : commonTexts.pause;
  return (
    <div data-testid="transport controls" className={css.layer} {...focusHandlers}>
      <button
        type="button"
        className={css.area}
        aria-label={label}
        aria-expanded={areShown}
        onClick={toggle}
      />
      <div
        inert={!areShown}
        className={`${css.controls} ${areShown ? css.shown : ''} ${isPaused ? css.paused : ''}`}
      >
        {jumpButton(false)}
        <Tappable
          label={playLabel}
          cta={{ buttonText: playLabel }}
          onTap={playOrPause}
          className={css.play}
        >
          <Icon of={isPaused ? Play : Pause} size={36} className={css.filled} />
        </Tappable>
        {jumpButton(true)}
        {children}
      </div>
    </div>
  );
}
