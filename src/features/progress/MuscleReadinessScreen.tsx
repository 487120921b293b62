/*
 * Shows the member's muscle readiness as a map, then as one card for each level, and ends with a
 * button that leads to workouts. The load reports the progress of the request, while the values
 * come from the store, and `AsyncContent` gets both. `readinessOf` turns a muscle's value into a
 * level, both for sorting muscles into cards and for deciding whether the button also opens a
 * filter.
 */
import { AppButton } from '#design/buttons/AppButton.tsx';
import { MuscleMapPair } from '#design/cards/MuscleMapPair.tsx';
import { useLoad } from '#design/hooks/useLoad.ts';
import { AsyncContent, LoadStatus } from '#design/screen/AsyncContent.tsx';
import { PageScaffold } from '#design/screen/PageScaffold.tsx';
import { openExplore } from '#features/browse/openExplore.ts';
import { commonTexts } from '#l10n/common.ts';
import { progressTexts } from '#l10n/progress.ts';
import { filterOptionIds } from '#models/catalogue/filterOptionIds.ts';
import type { MuscleGroupUtilization } from '#models/progress/muscles.ts';
import { readinessOf } from '#models/progress/muscles.ts';
import { goTo } from '#navigation/navigator.ts';
import { useFromStore } from '#store/appStore.ts';
import { selectSignedInMember, useMemberId } from '#store/member.ts';
import css from './MuscleReadinessScreen.module.css';
import { ReadinessLevelCard } from './parts/ReadinessLevelCard.tsx';
import { loadMuscleReadiness } from './progressRequests.ts';

type Muscles = readonly MuscleGroupUtilization[];

/**
 * The cards appear in this order. Each `readiness` is compared with the result of `readinessOf`,
 * so a muscle whose level is absent here would appear in no card.
 */
const levels = [
  {
    readiness: 'ready',
    title: commonTexts.fresh,
    advice: progressTexts.readyForHighVolume,
  },
  {
    readiness: 'recovering',
    title: commonTexts.recovering,
    advice: progressTexts.readyForModerateVolume,
  },
  {
    readiness: 'fatigued',
    title: commonTexts.fatigued,
    advice: progressTexts.readyForActiveRecovery,
  },
] as const;

/**
 * Opens the workouts on the explore tab. If some muscles are tired, also opens the filter for
 * muscle groups.
 */
function exploreWorkouts(muscles: Muscles): void {
  // Runs in either case and comes first, so the filters are requested after the explore tab, not
  // before it.
  openExplore('workout');
  // One muscle that isn't 'ready' is enough to go on to the filters. An empty list also returns
  // here, because `every` is true for it. The list is the full one, so the group 'other' counts
  // too, although the cards leave it out.
  if (muscles.every(({ value }) => readinessOf(value) === 'ready')) return;
  goTo('filters', { filterToFocusOn: filterOptionIds.muscleGroups[0], fullScreenDialog: true });
}

/** The readiness of the member's muscles, with advice for their training. */
export function MuscleReadinessScreen() {
  const load = useLoad(loadMuscleReadiness, useMemberId());
  const muscles = useFromStore((state) => state.muscleReadiness);
  const gender = useFromStore((state) => selectSignedInMember(state)?.gender);
  // Used only in the test id below. "MALE" would become "male-", and without a known gender the
  // text is empty.
  const who = gender ? `${gender.toLowerCase()}-` : '';
  return (
    <PageScaffold title={commonTexts.muscleReadiness}>
      <AsyncContent load={load} value={muscles} empty={<LoadStatus load={load} />}>
        {(known) => (
          <>
            <p className={css.text}>{progressTexts.muscleReadinessDetailsDescription}</p>
            <div
              className={css.muscles}
              data-testid={`e2e:muscle-readiness-tile-${who}-muscle-view`}
            >
              <MuscleMapPair mode="readiness" muscles={known} />
            </div>
            {levels.map((level) => (
              <ReadinessLevelCard
                key={level.readiness}
                {...level}
                muscles={known.filter(
                  ({ muscleGroup, value }) =>
                    muscleGroup !== 'other' && readinessOf(value) === level.readiness,
                )}
              />
            ))}
            <div className={css.button}>
              <AppButton
                kind="transparent"
                label={commonTexts.exploreWorkouts}
                onTap={() => exploreWorkouts(known)}
                cta={{
                  buttonText: commonTexts.exploreWorkouts,
                  screenTitle: commonTexts.muscleReadiness,
                }}
              />
            </div>
          </>
        )}
      </AsyncContent>
    </PageScaffold>
  );
}
