/*
 * Draws the top of a summary: the picture, a line with date and type, the title, and a line of
 * facts. Most values come from the history, while the store and the catalogue add the training
 * type and the coaches. Tapping the title can open the workout's page, and a click on the header
 * scrolls the surrounding container to its top.
 */
import { ChevronRight } from 'lucide';
import type { MouseEvent } from 'react';
import { Tappable } from '#design/buttons/Tappable.tsx';
import { AssetImage } from '#design/images/AssetImage.tsx';
import { Icon } from '#design/images/Icon.tsx';
import { HeroTransition } from '#design/motion/HeroTransition.tsx';
import { scrollBehavior } from '#design/motion/reducedMotion.ts';
import { PictureHeader } from '#design/screen/PictureHeader.tsx';
import { scrollParentOf } from '#design/screen/scrollParentOf.ts';
import { useCatalogue } from '#features/catalogue/useCatalogue.ts';
import { coachLine } from '#features/content/coachLine.ts';
import { commonTexts } from '#l10n/common.ts';
import { formatDate } from '#l10n/format.ts';
import { workoutHistoryDisplayTitle } from '#l10n/records/workoutTitles.ts';
import { workoutFactsLine } from '#l10n/workoutFacts.ts';
import { historyMinutes } from '#models/activity/historyFigures.ts';
import { historyDisplayTime } from '#models/activity/historyTime.ts';
import { computeProgramWorkoutOrdinal } from '#models/activity/historyValues.ts';
import type { WorkoutHistory } from '#models/activity/workoutHistory.ts';
import type { EventBreadcrumbs } from '#models/telemetry/events.ts';
import { goTo } from '#navigation/navigator.ts';
import { useFromStore } from '#store/appStore.ts';
import { selectIsClinicAccount } from '#store/selectors.ts';
import { selectHasWorkoutPage } from '../workoutResults.ts';
import css from './Summary.module.css';

interface SummaryHeaderProps {
  readonly history: WorkoutHistory;
  readonly isOwn: boolean;
  /**
   * Handed to the workout page when the title is tapped.
   */
  readonly breadcrumbs: EventBreadcrumbs;
  /** Tag of the same image on the page below, for the transition. */
  readonly heroTag?: string | undefined;
}

/** The name and date of the workout. A tap opens the workout, to do it again. */
export function SummaryHeader({ history, isOwn, breadcrumbs, heroTag }: SummaryHeaderProps) {
  // May still be undefined on the first renders. The optional call below then passes undefined to
  // coachLine together with the name from the history.
  const coaches = useFromStore((state) => state.coaches);
  // Controls both the tap handler and the chevron, so the title looks like a link exactly when it
  // acts as one.
  const hasPage = useFromStore(selectHasWorkoutPage(history, isOwn));
  // Members of a clinic share an account, so the trainer helps to identify a workout.
  const isClinic = useFromStore(selectIsClinicAccount);
  const { workoutId, assetId, coachName, targetArea, level, deviceId } = history;
  const { value: trainingTypes } = useCatalogue('trainingTypes');
  // Only the first training type of the workout is shown. The lookup needs both the workout in the
  // store and the catalogue; until both are present, the name is missing from the line.
  const typeId = useFromStore(({ workouts }) => workouts?.get(workoutId)?.trainingTypeIds?.[0]);
  // Entries may be undefined or false, and the filter removes them before joining, so no stray
  // separators appear. With a date, a known type and an account that isn't a clinic's, three
  // entries shrink to two with a single dot between them.
  const overline = [
    formatDate(historyDisplayTime(history)),
    trainingTypes?.get(typeId ?? '')?.name,
    isClinic && deviceId,
  ];
  // Opens the page by the id of the workout, not by that of this activity, because the page
  // describes the workout itself.
  const open = () =>
    goTo('workoutDetails', {
      workoutId,
      fromWhere: commonTexts.workoutSummary,
      extra: { breadcrumbs },
    });
  // The handler sits on the outer element, so currentTarget is that element even if the click
  // landed on the picture or a text. The search for the scrolling parent therefore starts at the
  // same place each time.
  const goToTop = ({ currentTarget }: MouseEvent<HTMLElement>) =>
    scrollParentOf(currentTarget).scrollTo({ top: 0, behavior: scrollBehavior() });
  return (
    <div role="presentation" onClick={goToTop}>
      <PictureHeader
        isLow
        picture={
          <HeroTransition tag={heroTag} className={css.picture}>
            <AssetImage assetId={assetId} />
          </HeroTransition>
        }
      >
        <p className={css.date}>{overline.filter(Boolean).join(' • ')}</p>
        <h2>
          <Tappable onTap={hasPage ? open : undefined} className={css.title}>
            {workoutHistoryDisplayTitle(history)}
            {hasPage && <Icon of={ChevronRight} />}
          </Tappable>
        </h2>
        <p className={css.facts}>
          {workoutFactsLine({
            leading: coachLine(coachName, coaches?.values()),
            minutes: historyMinutes(history),
            targetArea,
            level,
            workoutNumber: computeProgramWorkoutOrdinal(history),
          })}
        </p>
      </PictureHeader>
    </div>
  );
}
