/*
 * Renders the panel with the remaining times, the progress and the title of the current section.
 * Its parts read the player's position and the timeline sections that apply to it, so the panel
 * follows playback without a clock of its own. `goalTimeOf` chooses between the time left in a set
 * and its prescribed duration. The panel can be hidden by a tap, but it is always visible while
 * the controls are shown.
 */
import type { CSSProperties, ReactNode } from 'react';
import { useState } from 'react';
import { commonTexts } from '#l10n/common.ts';
import { formatEffortTime } from '#l10n/format.ts';
import type { Duration } from '#models/kernel/dateTime.ts';
import { microseconds, minutes, seconds } from '#models/kernel/dateTime.ts';
import type { Section } from '#models/player/section.ts';
import { timeInMicroseconds } from '#models/player/timeFraction.ts';
import { useStoreSelector } from '#store/useStoreSelector.ts';
import type { TimelinePlayer } from '../video/TimelinePlayer.ts';
import { useSection } from '../video/useSection.ts';
import { usePosition } from '../video/useTimelinePlayer.ts';
import css from './HeadsUpDisplay.module.css';
import { ScrubSlider } from './ScrubSlider.tsx';
import type { Controls } from './useControls.ts';

/**
 * Returns the remaining time of a set. Before and after the set, returns its prescribed duration.
 */
export function goalTimeOf(
  goal: Section | undefined,
  prescribed: Section | undefined,
  position: Duration,
): Duration | undefined {
  const end = goal && timeInMicroseconds(goal.end);
  // The end counts as part of the set, so the countdown reaches zero before the fallback applies.
  // With an end at 90 s and a position of 15 s, 75 s remain.
  if (end !== undefined && end >= position) return microseconds(end - position);
  // Compares with undefined, so a prescribed value of 0 still gives a time.
  return prescribed?.intValue === undefined ? undefined : seconds(prescribed.intValue);
}

interface ProgressProps {
  readonly player: TimelinePlayer;
  readonly controls: Controls;
}

interface HeadsUpDisplayProps extends ProgressProps {
  /** Replaces the title of the current section. */
  readonly title?: string | undefined;
  /** Content below the title. */
  readonly children?: ReactNode;
}

interface BlockProgressBarProps {
  readonly position: Duration;
  readonly blocks: readonly Section[];
}

/**
 * Shows a bar for each block of a workout. Its width is proportional to the duration of the block.
 */
const BlockProgressBar = ({ position, blocks }: BlockProgressBarProps) => (
  <div className={css.blocks}>
    {blocks.map(({ id, ...block }) => {
      const [start, end] = [timeInMicroseconds(block.start), timeInMicroseconds(block.end)];
      // The limits keep past blocks at 1 and coming blocks at 0. For a block from 60 s to 180 s, a
      // position of 90 s gives 30 / 120 = 0.25.
      const done = Math.min(1, Math.max(0, (position - start) / (end - start)));
      // Only the ratio between the blocks matters for the width, so the durations need no
      // conversion.
      return <span key={id} style={{ flexGrow: end - start, '--done': done } as CSSProperties} />;
    })}
  </div>
);

/** Shows the remaining time of a set, as a number or in a ring. */
function Goal({ player }: { readonly player: TimelinePlayer }) {
  const position = usePosition(player);
  const goal = useSection(player, 'durationGoal');
  const prescribed = useSection(player, 'prescribedDuration');
  // Counts from zero, so 0 is shown as side 1. It must be compared with undefined below, or the
  // first side would get no label.
  const side = useSection(player, 'side')?.intValue;
  const isRing = useSection(player, 'circularCountdown') !== undefined;
  // The full length of the ring. If it is missing or zero, the time is shown as a plain number,
  // which also avoids a division by zero.
  const setDuration = useSection(player, 'workoutSet')?.workoutSet?.prescribedDuration;
  const isRest = useSection(player, 'rest') !== undefined;
  const time = goalTimeOf(goal, prescribed, position);
  // The empty element keeps the first place in the row, so the minutes stay the second item during
  // a rest.
  if (isRest || time === undefined) return <span />;
  const text = formatEffortTime(time / seconds(1));
  return (
    <span className={css.goal}>
      {isRing && setDuration ? (
        <span
          className={css.ring}
          style={{ '--left': time / seconds(setDuration) } as CSSProperties}
        >
          {text}
        </span>
      ) : (
        <span className={css.figure}>{text}</span>
      )}
      {side !== undefined && <span className={css.side}>{commonTexts.sideNumber(side + 1)}</span>}
    </span>
  );
}

function MinutesLeft({ player }: { readonly player: TimelinePlayer }) {
  // The duration is undefined until it is known. Zero then leads to the minimum of one minute
  // below.
  const length = useStoreSelector(player.state, ({ duration }) => duration ?? 0);
  const position = usePosition(player);
  // Whole minutes are cut off, not rounded, and never fall below 1: 150 s left show 2, and 40 s
  // left still show 1.
  return (
    <span>
      <span className={css.figure}>
        {Math.max(1, Math.trunc((length - position) / minutes(1)))}
      </span>
      <span className={css.unit}>{commonTexts.min}</span>
    </span>
  );
}

function Progress({ player, controls }: ProgressProps) {
  const position = usePosition(player);
  // A timeline that hasn't loaded or has no sections gives an empty list, which leads to the
  // slider.
  const blocks = player.timeline()?.sections?.filter(({ name }) => name === 'progressBlock') ?? [];
  // A single block would say no more than the slider, so the bars need at least two. Unlike the
  // slider, they only display progress and don't receive the controls.
  return blocks.length > 1 ? (
    <BlockProgressBar position={position} blocks={blocks} />
  ) : (
    <ScrubSlider player={player} controls={controls} />
  );
}

/** All titles are laid out in the same place, so the height doesn't change with the title. */
function Title({ player, title }: Pick<HeadsUpDisplayProps, 'player' | 'title'>) {
  const section = useSection(player, 'sectionTitle');
  // A title from the caller wins over the section's title, even if it is empty, because only null
  // and undefined fall through.
  const shown = title ?? section?.title ?? '';
  const sections = player.timeline()?.sections?.filter(({ name }) => name === 'sectionTitle') ?? [];
  // The set removes repeated titles, which would otherwise produce duplicate keys. The shown title
  // is added because one from the caller may not occur in the timeline.
  const titles = new Set([...sections.map((one) => one.title ?? ''), shown]);
  return (
    <p className={css.title}>
      {Array.from(titles, (one) => (
        <span key={one} inert={one !== shown}>
          {one}
        </span>
      ))}
    </p>
  );
}

/**
 * The panel at the bottom of a video, with the current section and the progress. A tap hides or
 * shows it.
 */
export function HeadsUpDisplay({ player, controls, title, children }: HeadsUpDisplayProps) {
  // Remembers the member's choice while the controls are visible. They override it for that time,
  // and a hidden panel is hidden again once they disappear.
  const [isHidden, setHidden] = useState(false);
  return (
    <div
      data-page-foot
      {...controls.focusHandlers}
      className={`${css.display} ${isHidden && !controls.areShown ? css.hidden : ''}`}
    >
      {!controls.areShown && (
        <button
          type="button"
          aria-label={commonTexts.hide}
          aria-pressed={isHidden}
          className={css.cover}
          onClick={() => setHidden(!isHidden)}
        />
      )}
      <div className={css.times}>
        <Goal player={player} />
        <MinutesLeft player={player} />
      </div>
      <Progress player={player} controls={controls} />
      <Title player={player} title={title} />
      {children}
    </div>
  );
}
