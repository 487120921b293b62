import { RestClock } from '#design/motion/RestClock.tsx';
import type { Section } from '#models/player/section.ts';
import { timeInMicroseconds } from '#models/player/timeFraction.ts';
import type { TimelinePlayer } from '../video/TimelinePlayer.ts';
import { useSection } from '../video/useSection.ts';
import { usePosition } from '../video/useTimelinePlayer.ts';
import css from './MobilePlayerScreen.module.css';

interface RestProps {
  readonly player: TimelinePlayer;
  readonly rest: Section;
}

function Rest({ player, rest }: RestProps) {
  const left = timeInMicroseconds(rest.end) - usePosition(player);
  return (
    <div className={css.restOverlay}>
      <RestClock remainingMs={Math.max(0, left / 1_000)} />
    </div>
  );
}

/** Shows a countdown during a rest that is part of the workout. */
export function RestOverlay({ player }: { readonly player: TimelinePlayer }) {
  const rest = useSection(player, 'rest');
  return rest && <Rest player={player} rest={rest} />;
}
