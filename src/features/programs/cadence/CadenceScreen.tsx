/*
 * Lets the member pick the weekdays for a program's workouts and saves them, with a question about
 * reminders on the way. The days shown are the member's own choice, else the saved days, else the
 * recommended ones starting today. Lists of days run from Monday to Sunday, and the same index is
 * used for the labels, the marks and the saved cadence. Both buttons go through the same save,
 * which closes the page.
 */
import { useState } from 'react';
import { AppButton } from '#design/buttons/AppButton.tsx';
import { HeaderTextAction } from '#design/buttons/HeaderAction.tsx';
import { Tappable } from '#design/buttons/Tappable.tsx';
import { ChoiceGroup } from '#design/choices/ChoiceGroup.tsx';
import { Mark } from '#design/choices/Mark.tsx';
import { useLoad } from '#design/hooks/useLoad.ts';
import { UserFacingError } from '#design/hooks/userFacingError.ts';
import { useTask } from '#design/hooks/useTask.ts';
import { useToday } from '#design/hooks/useToday.ts';
import { AsyncContent } from '#design/screen/AsyncContent.tsx';
import { PageScaffold } from '#design/screen/PageScaffold.tsx';
import { capitalizeWords } from '#l10n/capitalizeWords.ts';
import { commonTexts } from '#l10n/common.ts';
import { formatDate } from '#l10n/format.ts';
import { programsTexts } from '#l10n/programs.ts';
import { workoutFactsLine } from '#l10n/workoutFacts.ts';
import type { ProgramEnrollment } from '#models/catalogue/program.ts';
import { goTo } from '#navigation/navigator.ts';
import type { PageProps } from '#navigation/routes.ts';
import { useFromStore } from '#store/appStore.ts';
import { useMemberId } from '#store/member.ts';
import { areRemindersOff, promptWorkoutReminders } from '../promptWorkoutReminders.ts';
import type { ActiveDays } from './activeDays.ts';
import {
  activeDaysOf,
  areSameDays,
  noDays,
  recommendedCadenceStartingToday,
  weekOf,
} from './activeDays.ts';
import css from './CadenceScreen.module.css';
import { loadEnrollmentSchedule, saveWeeklyCadence } from './programCadence.ts';

interface ExplanationProps {
  readonly enrollment: ProgramEnrollment;
  /**
   * Adds the note about reminders to the text.
   */
  readonly isReminded: boolean;
}

function Explanation({ enrollment, isReminded }: ExplanationProps) {
  const { id: programEnrollmentId, weeks, workoutsPerWeek } = enrollment;
  // The parts are joined without a separator, so any spaces between them must be part of the
  // texts.
  const text = [
    programsTexts.workoutScheduleDescriptionPrecedent,
    workoutFactsLine({ weeks, workoutsPerWeek }),
    programsTexts.programPaceNote,
    isReminded ? programsTexts.programReminderNote : '',
  ].join('');
  return (
    <Tappable
      onTap={() => goTo('cadenceLearnMore', { programEnrollmentId })}
      className={css.explanation}
      testKey="e2e:cadence-screen-learn-more"
    >
      {text} <span className={css.more}>{commonTexts.learnMore}</span>
    </Tappable>
  );
}

/** Selects the weekdays for the workouts of a program. */
export function CadenceScreen({ programEnrollmentId, extra }: PageProps<'cadence'>) {
  const load = useLoad(loadEnrollmentSchedule, useMemberId(), programEnrollmentId);
  // The result is true if reminders are off. The page waits for it, so that the explanation
  // doesn't change after it has appeared.
  const reminders = useLoad(areRemindersOff);
  const enrollment = useFromStore((state) => state.programEnrollments?.get(programEnrollmentId));
  const program = useFromStore((state) => state.programs?.get(enrollment?.programId ?? ''));
  const today = useToday();
  // Stays undefined until the member changes a day, so the page keeps following the suggestion
  // while data arrives.
  const [chosen, choose] = useState<ActiveDays>();

  // The first entry of the weekly cadence stands for the schedule. Without one this is undefined.
  const saved = enrollment?.weeklyCadence?.[0] && activeDaysOf(enrollment.weeklyCadence[0]);
  // Saved days win even if none of them is active, because a list of seven false values is still a
  // value. So a member who went on without a schedule doesn't get the recommendation again.
  const suggested = saved ?? recommendedCadenceStartingToday(program?.cadence ?? [], today);
  const days = chosen ?? suggested;
  // Without an active day, the Save button gets no tap handler and a note appears. An empty
  // schedule can be saved with the other button, which ignores the marks.
  const hasDays = days.includes(true);

  const [, save] = useTask(async (context, newDays: ActiveDays) => {
    // Asked before the save, while the page is still open. A refusal is only remembered here,
    // because it must not keep the days from being saved.
    const refusal = await promptWorkoutReminders(context);
    // If this fails, the lines below don't run, so the page stays open with the chosen days and
    // the member can try again.
    await context.save(() => saveWeeklyCadence(programEnrollmentId, newDays));
    context.close();
    // Thrown last, so the days are saved and the page is closed before the member reads that
    // reminders could not be enabled.
    if (refusal) throw new UserFacingError(refusal);
  }, programsTexts.scheduleUpdateFailed);

  // Reset is offered while the days differ in content from the suggestion, so tapping a day twice
  // hides it again. While the reminder settings load, the content gets no value even if the store
  // already has the program. After that, both the program and the enrollment are needed. Each mark
  // makes a changed copy of the days with `with`, which leaves the suggestion intact for Reset.
  return (
    <PageScaffold
      title={programsTexts.programSchedule}
      testKey="program-schedule-screen"
      rightActions={
        program &&
        !areSameDays(days, suggested) && (
          <HeaderTextAction label={commonTexts.reset} onTap={() => choose(suggested)} />
        )
      }
    >
      <AsyncContent
        load={reminders.busy ? reminders : load}
        value={reminders.busy ? undefined : program && enrollment}
      >
        {(known) => (
          <>
            <h2 className={css.title}>
              {extra?.fromWherePage === 'Join Program'
                ? programsTexts.recommendedCadenceTitle
                : programsTexts.yourCadenceTitle}
            </h2>
            <Explanation enrollment={known} isReminded={!reminders.result} />
            <ChoiceGroup label={programsTexts.activeDays}>
              {weekOf(today).map((day, index) => (
                <label key={index} className={css.day}>
                  <Mark
                    value={days[index]}
                    onChange={(isActive) => choose(days.with(index, isActive))}
                    testKey={`e2e:day-${index}-box-selected-${days[index]}`}
                  />
                  <span>
                    {formatDate(day, 'EEEE')}
                    {day === today && <span className={css.today}>{commonTexts.today}</span>}
                  </span>
                </label>
              ))}
            </ChoiceGroup>
            {!hasDays && (
              <output className={css.note}>
                <strong>{programsTexts.noDaysSelected}</strong>
                {programsTexts.noScheduledCadence}
              </output>
            )}
            <div className={css.buttons}>
              <AppButton
                label={commonTexts.save}
                minWidth={192}
                onTap={hasDays ? () => void save(days) : undefined}
                cta={{ buttonText: commonTexts.save, screenTitle: programsTexts.programSchedule }}
              />
              <AppButton
                label={programsTexts.continueWithoutSchedule}
                kind="text"
                onTap={() => void save(noDays)}
                cta={{
                  buttonText: capitalizeWords(programsTexts.continueWithoutSchedule),
                  screenTitle: programsTexts.programSchedule,
                }}
              />
            </div>
          </>
        )}
      </AsyncContent>
    </PageScaffold>
  );
}
