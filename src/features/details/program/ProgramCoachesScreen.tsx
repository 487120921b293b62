/*
 * Renders the coaches who lead a program's workouts and opens a coach's profile on a tap. It
 * combines the coach catalogue with the program in the store, which `loadProgramOfWorkouts`
 * completes if its workouts or adjustments are missing there. The list is computed anew on each
 * render, once both sources are present.
 */
import { reportTap } from '#design/buttons/reportTap.ts';
import { CoachAvatar } from '#design/cards/CoachAvatar.tsx';
import { useLoad } from '#design/hooks/useLoad.ts';
import { ListRow } from '#design/rows/ListRow.tsx';
import { AsyncContent } from '#design/screen/AsyncContent.tsx';
import { PageScaffold } from '#design/screen/PageScaffold.tsx';
import { useCatalogue } from '#features/catalogue/useCatalogue.ts';
import { NotFoundMessage } from '#features/content/NotFoundMessage.tsx';
import { commonTexts } from '#l10n/common.ts';
import { detailsTexts } from '#l10n/details.ts';
import type { Coach } from '#models/catalogue/coach.ts';
import { coachDisplayName } from '#models/catalogue/coach.ts';
import { goTo } from '#navigation/navigator.ts';
import type { PageProps } from '#navigation/routes.ts';
import { useFromStore } from '#store/appStore.ts';
import { coachesOf } from './coachesOf.ts';
import css from './ProgramCoachesScreen.module.css';
import { loadProgramOfWorkouts } from './programRequests.ts';

/**
 * The event carries the same name that the row shows, and is reported before the navigation
 * starts.
 */
function open(coach: Coach): void {
  const buttonText = coachDisplayName(coach);
  reportTap({ buttonText, screenTitle: commonTexts.coaches, destination: 'Coach Profile' });
  goTo('coachProfile', { coachId: coach.id });
}

/** The coaches of a program. */
export function ProgramCoachesScreen({ programId }: PageProps<'programCoaches'>) {
  const coaches = useCatalogue('coaches');
  const load = useLoad(loadProgramOfWorkouts, programId);
  const program = useFromStore((state) => state.programs?.get(programId));
  // Undefined until both sources are there. An empty list counts as a value, so a program whose
  // workouts name no known coach gives [] here, not undefined.
  const known = coaches.value && program && coachesOf(program, { coaches: coaches.value });
  // As long as the catalogue has no value, its load is the one passed on, so a failure there isn't
  // hidden behind a program that loaded well.
  return (
    <PageScaffold title={program?.name} testKey="program-coaches-screen" edgeToEdge>
      <AsyncContent
        load={coaches.value ? load : coaches.load}
        value={known}
        empty={<NotFoundMessage />}
      >
        {(all) => (
          <>
            <p className={css.summary}>{detailsTexts.coachesInThisProgram(all.length)}</p>
            {all.map((coach) => (
              <ListRow
                key={coach.id}
                leading={<CoachAvatar coach={coach} size={48} />}
                title={coachDisplayName(coach)}
                onTap={() => open(coach)}
              />
            ))}
          </>
        )}
      </AsyncContent>
    </PageScaffold>
  );
}
