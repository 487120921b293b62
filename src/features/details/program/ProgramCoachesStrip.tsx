/*
 * Renders who coaches a program in one of three forms: nothing, a header row for a single coach,
 * or a tappable strip of avatars with the total. The coaches are looked up in the store, so the
 * form can change when the catalogue arrives.
 */
import { Tappable } from '#design/buttons/Tappable.tsx';
import { CoachAvatar } from '#design/cards/CoachAvatar.tsx';
import { CoachHeaderRow } from '#design/cards/CoachHeaderRow.tsx';
import { commonTexts } from '#l10n/common.ts';
import type { Program } from '#models/catalogue/program.ts';
import type { EventBreadcrumbs } from '#models/telemetry/events.ts';
import { goTo } from '#navigation/navigator.ts';
import { useFromStore } from '#store/appStore.ts';
import { coachesOf } from './coachesOf.ts';
import css from './ProgramCoachesStrip.module.css';

interface ProgramCoachesStripProps {
  readonly program: Program;
  readonly breadcrumbs?: EventBreadcrumbs | undefined;
}

/**
 * Shows the coach of a program. If there are several, shows some avatars that open the list of
 * coaches.
 */
export function ProgramCoachesStrip({ program, breadcrumbs }: ProgramCoachesStripProps) {
  const coaches = useFromStore((state) => coachesOf(program, state));
  const [first, second] = coaches;
  // The list is empty if the program has no workouts yet or none of their coaches is in the store.
  if (!first) return null;
  if (!second)
    return (
      <div className={css.edge}>
        <CoachHeaderRow coach={first} breadcrumbs={breadcrumbs} />
      </div>
    );
  // Three coaches all get an avatar, so "+1" never appears. With 4 coaches, 2 are shown and the
  // strip adds "+2"; with 5 it adds "+3".
  const shown = coaches.slice(0, coaches.length === 3 ? 3 : 2);
  const others = coaches.length - shown.length;
  return (
    <Tappable
      label={`${coaches.length} ${commonTexts.coaches.toLowerCase()}`}
      onTap={() => goTo('programCoaches', { programId: program.id })}
      className={css.strip}
    >
      <span className={css.faces}>
        {shown.map((coach) => (
          <CoachAvatar key={coach.id} coach={coach} size={48} />
        ))}
        {others > 0 && <span className={css.others}>+{others}</span>}
      </span>
      {coaches.length} {commonTexts.coaches.toLowerCase()}
    </Tappable>
  );
}
