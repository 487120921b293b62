/*
 * Explains what active days and recovery days are, below a header with the facts of the member's
 * program. The page loads the enrollment, the coaches and the goals into the store, and the header
 * reads them from there. So the header fills in as the data arrives, whatever order it comes in.
 */
import { useLoad } from '#design/hooks/useLoad.ts';
import { AssetImage } from '#design/images/AssetImage.tsx';
import { AsyncContent } from '#design/screen/AsyncContent.tsx';
import { PageScaffold } from '#design/screen/PageScaffold.tsx';
import { Section } from '#design/screen/Section.tsx';
import { PageHeading } from '#design/text/PageHeading.tsx';
import { useCatalogue } from '#features/catalogue/useCatalogue.ts';
import { namesOf } from '#features/content/contentProperties.ts';
import { capitalizeWords } from '#l10n/capitalizeWords.ts';
import { commonTexts } from '#l10n/common.ts';
import { programsTexts } from '#l10n/programs.ts';
import { workoutFactsLine } from '#l10n/workoutFacts.ts';
import type { ProgramEnrollment } from '#models/catalogue/program.ts';
import type { PageProps } from '#navigation/routes.ts';
import { useFromStore } from '#store/appStore.ts';
import { useMemberId } from '#store/member.ts';
import css from './CadenceLearnMoreScreen.module.css';
import { loadEnrollmentSchedule } from './programCadence.ts';

/**
 * Needs an enrollment that has been loaded. The coach and the goals may still be missing.
 */
function ProgramHeader({ enrollment }: { readonly enrollment: ProgramEnrollment }) {
  const { assetId, programName, coachId, weeks, workoutsPerWeek, goalIds, level } = enrollment;
  const coach = useFromStore((state) => state.coaches?.get(coachId));
  const goals = useFromStore((state) => namesOf(state.goals, goalIds));
  // Parts that are missing or empty are filtered out before joining, so no stray bullet appears.
  // The level is put in lower case first, so that a value such as "BEGINNER" becomes "Beginner".
  const facts = [
    workoutFactsLine({ weeks, workoutsPerWeek }),
    goals,
    level && capitalizeWords(level.toLowerCase()),
  ];
  // Just the first word of the coach's name is shown. Trimming first matters, because a leading
  // space would make that word empty.
  return (
    <div className={css.program}>
      <span className={css.picture}>
        <AssetImage assetId={assetId} />
      </span>
      <div className={css.text}>
        <PageHeading className={css.name}>{programName}</PageHeading>
        {coach && <p>{commonTexts.coach(coach.name.trim().split(/\s/)[0]!)}</p>}
        <p>{facts.filter(Boolean).join(' • ')}</p>
      </div>
    </div>
  );
}

/** Explains the active days and recovery days of a program. */
export function CadenceLearnMoreScreen({ programEnrollmentId }: PageProps<'cadenceLearnMore'>) {
  // These two calls return nothing that is used here. They make sure that the header finds the
  // coach and the goals in the store.
  useCatalogue('coaches');
  useCatalogue('goals');
  const load = useLoad(loadEnrollmentSchedule, useMemberId(), programEnrollmentId);
  // Can be there before the load has finished if another page has already stored it.
  const enrollment = useFromStore((state) => state.programEnrollments?.get(programEnrollmentId));
  // Only the header waits for the load. The explanations stand outside AsyncContent, so they can
  // be read during the load and after a failed one.
  return (
    <PageScaffold testKey="cadence-learn-more-screen">
      <AsyncContent load={load} value={enrollment}>
        {(known) => <ProgramHeader enrollment={known} />}
      </AsyncContent>
      <Section title={programsTexts.activeDays}>
        <p className={css.paragraph}>{programsTexts.activeDayExplanation}</p>
      </Section>
      <Section title={programsTexts.recoveryDays}>
        <p className={css.paragraph}>{programsTexts.recoveryDayExplanation}</p>
        <p className={css.note}>{programsTexts.cadenceNote}</p>
      </Section>
    </PageScaffold>
  );
}
