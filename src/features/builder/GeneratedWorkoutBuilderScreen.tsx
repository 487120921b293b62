/*
 * Lets the member pick a duration and a style, has a workout generated from them and opens it as a
 * draft. Muscle readiness is requested on entry and read from the app store; together with the
 * style it gives the focus muscles, which decide what the map shows and whether the lower button
 * works. Two buttons start the same task: the lower one waits for a duration and at least one
 * focus muscle, the one at the top of the content does not. The sliders and the collapsible lists
 * keep their choices in their own state, out of reach of the task.
 */
import { useState } from 'react';
import { AppButton } from '#design/buttons/AppButton.tsx';
import { MuscleMapPair } from '#design/cards/MuscleMapPair.tsx';
import { ChoiceChipRow } from '#design/choices/ChoiceChipRow.tsx';
import { ChoiceGroup } from '#design/choices/ChoiceGroup.tsx';
import { SelectableOptionRow } from '#design/choices/SelectableOptionRow.tsx';
import { InlineErrorBubble } from '#design/fields/InlineErrorBubble.tsx';
import { StepSlider } from '#design/fields/StepSlider.tsx';
import { useLoad } from '#design/hooks/useLoad.ts';
import { useTask } from '#design/hooks/useTask.ts';
import { runWhenOnline } from '#design/layer/runWhenOnline.ts';
import { FilterOptionRow } from '#design/rows/FilterOptionRow.tsx';
import { AsyncContent, LoadStatus } from '#design/screen/AsyncContent.tsx';
import { PageScaffold } from '#design/screen/PageScaffold.tsx';
import { Section } from '#design/screen/Section.tsx';
import { SectionHeading } from '#design/text/SectionHeading.tsx';
import { FilterSection } from '#features/filters/FilterSection.tsx';
import { generateWorkout } from '#features/workoutDraft/generateWorkout.ts';
import { openDraft } from '#features/workoutDraft/openDraft.ts';
import { builderTexts } from '#l10n/builder.ts';
import { commonTexts } from '#l10n/common.ts';
import { detailsTexts } from '#l10n/details.ts';
import { FilterItem, FilterOption } from '#models/catalogue/filters.ts';
import type { TargetWorkoutType } from '#models/catalogue/workout.ts';
import { change } from '#models/kernel/record.ts';
import { useFromStore } from '#store/appStore.ts';
import { useMemberId } from '#store/member.ts';
import { loadReadiness } from './dailyLift/dailyLiftRequests.ts';
import { focusMuscles, readinessText } from './dailyLift/focusMuscles.ts';
import css from './GeneratedWorkoutBuilderScreen.module.css';

/**
 * In minutes, as the chips show them. The task multiplies the chosen one by 60 before passing it
 * on, so 45 becomes 2700.
 */
const durations = [15, 30, 45, 60];
/**
 * Pairs of the value that goes into the request and the text on the row. The value is also the
 * React key of the row, so it must not occur twice.
 */
const styles: readonly (readonly [TargetWorkoutType, string])[] = [
  ['push', builderTexts.push],
  ['pull', builderTexts.pull],
  ['legs', builderTexts.legs],
];
const noveltyLevels = [
  builderTexts.movementsImUsedTo,
  builderTexts.someFamiliarSomeNewMovements,
  builderTexts.letsTryNewMoves,
];
/**
 * The order here is the order of the stops on the slider. Scale starts at index 0, so the page
 * opens with the easy level.
 */
const difficulties = [
  builderTexts.easy,
  builderTexts.medium,
  builderTexts.hard,
  builderTexts.insane,
];
/**
 * Several uses these texts as ids. If a translation gave two goals the same wording, tapping one
 * would select or deselect both.
 */
const goals = [
  builderTexts.gainStrength,
  builderTexts.improvePerformance,
  builderTexts.getLean,
  builderTexts.maintainFitness,
  builderTexts.boostEnergy,
  builderTexts.buildMuscle,
  builderTexts.endurance,
  builderTexts.performance,
  builderTexts.consistency,
  builderTexts.movementQuality,
  builderTexts.muscleGrowth,
  builderTexts.functionalStrength,
  commonTexts.strength,
  builderTexts.weightLoss,
  builderTexts.improveFitness,
];

// The server only accepts a duration and a style. The other choices on this page aren't sent.

function Scale({ label, stops }: { readonly label: string; readonly stops: readonly string[] }) {
  // Starts at the first stop, so there is a value to show before the slider is touched. This
  // relies on stops not being empty.
  const [index, choose] = useState(0);
  return (
    <div className={css.scale}>
      <SectionHeading text={label} />
      <StepSlider label={label} stops={stops} index={index} onChange={choose} />
      <p className={css.value}>{stops[index]}</p>
    </div>
  );
}

/**
 * The visible text doubles as the id. That lets Several keep plain strings in its state and turn
 * them back into items on render.
 */
const itemOf = (name: string): FilterItem => FilterItem.make({ id: name, name });

interface SeveralProps {
  /**
   * Becomes the id of the filter option as well as its name.
   */
  readonly title: string;
  readonly options: readonly string[];
}

/** A collapsible list of options, of which the member can select several. */
function Several({ title, options }: SeveralProps) {
  // Ids in the order in which the member selected them, which can differ from the order of the
  // options.
  const [chosen, choose] = useState<readonly string[]>([]);
  // Adds the id if it is missing and removes it if it is present: with A and B chosen, tapping A
  // leaves B, and tapping A again gives B, A. Both branches build a new array, because React
  // ignores a state update with the same object.
  const toggle = ({ id }: FilterItem) =>
    choose(chosen.includes(id) ? chosen.filter((one) => one !== id) : [...chosen, id]);
  return (
    <FilterSection
      option={FilterOption.make({ id: title, name: title, items: options.map(itemOf) })}
      chosen={chosen.map(itemOf)}
      onChoose={toggle}
    />
  );
}

/** Generates a workout with the selected duration and style. */
export function GeneratedWorkoutBuilderScreen() {
  // Used for the progress of the request. The readiness itself is read from the store on the next
  // line, so a value that is already there can be passed to the content whatever the request is
  // doing.
  const load = useLoad(loadReadiness, useMemberId());
  const readiness = useFromStore((state) => state.muscleReadiness);
  // Undefined until a chip is selected. Nothing is preselected, so the lower button has no action
  // at first.
  const [minutes, setMinutes] = useState<number>();
  const [style, setStyle] = useState<TargetWorkoutType>();
  const [isReadinessIgnored, ignoreReadiness] = useState(false);
  // Derived on render instead of kept in state, so the map, the error message and the lower button
  // can't disagree about the muscles.
  const muscles = focusMuscles(readiness, style);
  const [creating, create] = useTask(
    async (context) => {
      // One object for both calls below, so the draft carries the same options its workout was
      // generated with. For 30 minutes and legs these are 1800 and 'legs'; the upper button can
      // also get here with both undefined.
      const generatorOptions = {
        targetDuration: minutes === undefined ? undefined : minutes * 60,
        targetWorkoutType: style,
      };
      const generated = await context.load(() => generateWorkout(generatorOptions));
      // Clearing the id makes the draft count as a workout that hasn't been saved: saving it
      // creates a new one instead of updating an existing one.
      await openDraft(context, {
        howCreated: 'workoutGenerator',
        workout: change(generated, { id: undefined, createdSource: 'workoutGenerator' }),
        generatorOptions,
        fromWhere: 'Generated Workout Builder',
      });
    },
    [commonTexts.error, builderTexts.failedToCreateWorkout],
  );
  const label = builderTexts.createWorkout;
  const cta = {
    buttonText: label,
    screenTitle: label,
    destination: 'Custom Workout Draft Screen',
  };
  // There is no handler while a workout is being generated, so a second tap on either button can't
  // start another one.
  const onCreate = creating.busy ? undefined : () => runWhenOnline(create);
  return (
    <PageScaffold
      title={label}
      testKey="generated-workout-builder-screen"
      bottom={
        <>
          <InlineErrorBubble
            message={
              readiness && muscles.length === 0 ? builderTexts.selectUpTo3MuscleGroups : undefined
            }
          />
          <AppButton
            label={label}
            minWidth={219}
            cta={cta}
            onTap={minutes !== undefined && muscles.length > 0 ? onCreate : undefined}
          />
        </>
      }
    >
      <AsyncContent load={load} value={readiness} empty={<LoadStatus load={load} />}>
        {(known) => (
          <>
            <div className={css.lead}>
              <AppButton
                kind="secondary"
                label={builderTexts.buildItForMe}
                minWidth={219}
                cta={cta}
                onTap={onCreate}
              />
            </div>
            <Section title={commonTexts.duration}>
              <ChoiceChipRow
                label={commonTexts.duration}
                items={durations}
                selected={minutes}
                onSelected={setMinutes}
                textOf={(one) => `${one} ${commonTexts.min}`}
              />
            </Section>
            <Section title={builderTexts.workoutStyleLabel}>
              <ChoiceGroup label={builderTexts.workoutStyleLabel} className={css.choices}>
                {styles.map(([type, name]) => (
                  <SelectableOptionRow
                    key={type}
                    isCompact
                    title={name}
                    subtitle={readinessText(focusMuscles(known, type))}
                    value={style === type}
                    onChange={() => setStyle(type)}
                  />
                ))}
              </ChoiceGroup>
              <div className={css.muscles}>
                <MuscleMapPair muscles={muscles} mode="readiness" />
              </div>
            </Section>
            <div className={css.scales}>
              <Scale label={builderTexts.movementNovelty} stops={noveltyLevels} />
              <Scale label={builderTexts.difficulty} stops={difficulties} />
            </div>
            <div className={css.more}>
              <FilterOptionRow
                item={itemOf(builderTexts.ignoreMuscleReadiness)}
                isMultiple
                isSelected={isReadinessIgnored}
                onSelect={() => ignoreReadiness(!isReadinessIgnored)}
              />
              <Several
                title={builderTexts.physicalLimitation}
                options={known.map(({ muscleGroup }) => detailsTexts.muscleGroups(muscleGroup))}
              />
              <Several title={builderTexts.targetGoals} options={goals} />
            </div>
          </>
        )}
      </AsyncContent>
    </PageScaffold>
  );
}
