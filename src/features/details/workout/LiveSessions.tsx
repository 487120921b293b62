/*
 * Reads the sessions of a live workout from the store and offers them as segments, reporting the
 * id of the tapped one to the parent, which holds the choice.
 */
import { liveWordOf } from '#design/cards/ContentCardView.ts';
import { SegmentedSelector } from '#design/choices/SegmentedSelector.tsx';
import { commonTexts } from '#l10n/common.ts';
import { formatDate } from '#l10n/format.ts';
import type { LiveWorkout } from '#models/schedule/live.ts';
import { useFromStore } from '#store/appStore.ts';
import css from './LiveSessions.module.css';
import { liveSessionsOf } from './workoutView.ts';

/** Returns a text such as "Encore • Jan 2". */
const textOf = ({ liveType, utcScheduledAt }: LiveWorkout): string =>
  `${liveWordOf({ type: liveType })} • ${formatDate(utcScheduledAt!, 'MMM d')}`;

interface LiveSessionsProps {
  readonly workoutId: string;
  /** Id of the selected class. */
  readonly chosen: string;
  readonly onChosen: (id: string) => void;
}

/** Lets the member choose between the times of a live class. */
export function LiveSessions({ workoutId, chosen, onChosen }: LiveSessionsProps) {
  const sessions = useFromStore((state) => liveSessionsOf(state, workoutId));
  // If the chosen id isn't among the sessions, the first one is shown as selected, without telling
  // the parent.
  const selected = sessions.find(({ id }) => id === chosen) ?? sessions[0];
  // With a single session there is nothing to choose, and with none there is no selected item, so
  // nothing is rendered.
  if (!selected || sessions.length < 2) return null;
  return (
    <div className={css.sessions}>
      <SegmentedSelector
        label={commonTexts.live}
        items={sessions}
        selected={selected}
        onSelected={({ id }) => onChosen(id)}
        textOf={textOf}
      />
    </div>
  );
}
