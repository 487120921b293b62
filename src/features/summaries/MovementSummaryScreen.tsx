/*
 * Shows the sets that the signed-in member did of one movement in one workout, with their clips.
 * The page's values decide which blocks of the workout are meant, and the name, volume, actions
 * and sections are all derived from those blocks. Two loads run side by side, for the workout and
 * for its clips, and a failure of the clips leaves the sets visible. While clips are being picked,
 * useClipPicks can replace the title, the actions and the bottom of the page.
 */
import { HeaderTextAction } from '#design/buttons/HeaderAction.tsx';
import { NumberWithUnitText } from '#design/figures/NumberWithUnitText.tsx';
import { useEffectWhen } from '#design/hooks/useEffectWhen.ts';
import { useLoad } from '#design/hooks/useLoad.ts';
import { AsyncContent, LoadStatus } from '#design/screen/AsyncContent.tsx';
import { PageScaffold } from '#design/screen/PageScaffold.tsx';
import { useCatalogue } from '#features/catalogue/useCatalogue.ts';
import { loadWorkoutClips } from '#features/formFeedback/setClips.ts';
import { SetClipRow } from '#features/formFeedback/sets/SetClipRow.tsx';
import { useClipPicks } from '#features/formFeedback/sets/useClipPicks.tsx';
import { commonTexts } from '#l10n/common.ts';
import { formatDate, formatWholeNumber } from '#l10n/format.ts';
import { workoutHistoryDisplayTitle } from '#l10n/records/workoutTitles.ts';
import { historyDisplayTime } from '#models/activity/historyTime.ts';
import { computeProgramWorkoutOrdinal } from '#models/activity/historyValues.ts';
import type { WorkoutHistory } from '#models/activity/workoutHistory.ts';
import type { MovementSummary } from '#models/progress/movementStatistics.ts';
import { goTo } from '#navigation/navigator.ts';
import type { PageProps } from '#navigation/routes.ts';
import { useFromStore } from '#store/appStore.ts';
import { useMemberId } from '#store/member.ts';
import { selectHasDoneMovement } from '#store/selectors.ts';
import { logAnalyticsEvent } from '#telemetry/analytics.ts';
import css from './parts/Summary.module.css';
import { loadWorkoutSummary } from './summaryRequests.ts';

type Blocks = readonly MovementSummary[];

/**
 * Returns one block if the page was opened from a workout, and all blocks with the movement if it
 * was opened from its history.
 */
function blocksOf(history: WorkoutHistory | undefined, page: PageProps<'movementSummary'>): Blocks {
  // While the workout hasn't loaded, the list is empty and both branches return no blocks. The
  // slice also gives an empty list for an index beyond the end, where direct access would give an
  // undefined block.
  const all = history?.movementSets ?? [];
  const { fromWhere, index, movementId } = page;
  return fromWhere === 'workoutSummary'
    ? all.slice(index, index + 1)
    : all.filter((one) => one.movementId === movementId);
}

/**
 * A recorded total wins, even if it is 0, since ?? skips only null and undefined. Otherwise the
 * sets are added up, and one without a count adds nothing: 10, 8 and a missing count give 18.
 */
const repsOf = ({ totalReps, sets = [] }: MovementSummary): number =>
  totalReps ?? sets.reduce((sum, { repCount = 0 }) => sum + repCount, 0);

interface HeaderProps {
  readonly history: WorkoutHistory;
  /** The lifted volume, in pounds. Undefined if the movement doesn't use the trainer. */
  readonly volume: number | undefined;
}

function Header({ history, volume }: HeaderProps) {
  // Undefined for a workout that has no number in a program, in which case the line below the
  // title is left out.
  const number = computeProgramWorkoutOrdinal(history);
  return (
    <div className={css.movementHeader}>
      <div>
        <p className={css.caption}>{formatDate(historyDisplayTime(history))}</p>
        <h2 className={css.workout}>{workoutHistoryDisplayTitle(history)}</h2>
        {number !== undefined && (
          <p className={css.workoutNumber}>{commonTexts.workoutNum(number)}</p>
        )}
      </div>
      {volume !== undefined && (
        <div className={css.volume}>
          <p className={css.caption}>{commonTexts.totalVolume}</p>
          <NumberWithUnitText
            value={formatWholeNumber(volume)}
            unit={commonTexts.lbs}
            size="small"
          />
        </div>
      )}
    </div>
  );
}

/** The sets of a movement in one workout. */
export function MovementSummaryScreen(page: PageProps<'movementSummary'>) {
  const { workoutHistoryId: id, canOpenHistory, extra } = page;
  const userId = useMemberId();
  // The last argument says whether the workout comes from another app, which is never the case
  // here.
  const load = useLoad(loadWorkoutSummary, userId, id, false);
  const clips = useLoad(loadWorkoutClips, userId, id, false);
  const { value: movements } = useCatalogue('movements');
  const history = useFromStore((state) => state.workoutHistoryDetails?.get(id));
  const blocks = blocksOf(history, page);
  const [first] = blocks;
  // The hooks below must run on each render, also before a block is known, so they get a string in
  // any case.
  const movementId = first?.movementId ?? '';
  const movement = movements?.get(movementId);
  const hasHistory = useFromStore((state) => selectHasDoneMovement(state, movementId));

  const name = first?.movementName;
  const isNamed = name !== undefined;
  // Waits for the name, which arrives with the history, so that the event isn't logged without it.
  useEffectWhen(isNamed, () =>
    logAnalyticsEvent('summaryViewed', {
      summaryType: 'movement',
      movementId,
      movementName: name,
    }),
  );

  // The history page receives this workout's id only if the first block has reps. A block with a
  // total of 0 passes undefined, so the page isn't pointed at a workout that contributed nothing.
  const openHistory = () =>
    goTo('movementTotalHistory', {
      movementId,
      workoutActivityId: first && repsOf(first) > 0 ? id : undefined,
      extra,
    });
  // A member who has done the movement can open its history; others get its description. The
  // button is shown only if the page allows it and the catalogue knows the movement as a specific
  // one, not a generic one.
  const action = hasHistory ? (
    <HeaderTextAction label={commonTexts.history} onTap={openHistory} />
  ) : (
    <HeaderTextAction
      label={commonTexts.about}
      onTap={() => goTo('aboutMovement', { movementId, extra })}
    />
  );
  // Adds up the chosen blocks, so two blocks of 1,200 and 800 pounds appear as 2,000 in the one
  // header. The header receives the sum only for movements on the machine.
  const volume = blocks.reduce((sum, { totalVolume }) => sum + totalVolume, 0);
  // Gets the same blocks that are rendered below, so the clips on offer belong to the sets on the
  // page.
  const picks = useClipPicks(history, blocks);
  return (
    <PageScaffold
      dark={picks.picked && 'header'}
      title={picks.title ?? [name, first?.description].filter(Boolean).join(' – ')}
      leftAction={picks.leftAction}
      rightActions={
        picks.rightAction ?? (canOpenHistory && movement && !movement.isGeneric && action)
      }
      bottom={picks.bottom}
    >
      <AsyncContent load={load} value={first && history}>
        {(known) => (
          <>
            <Header history={known} volume={movement?.onMachine ? volume : undefined} />
            {blocks.map(({ blockNumber, movementName, sets = [] }, index) => (
              <section key={index}>
                {blocks.length > 1 && (
                  <h3 className={css.block}>{commonTexts.blockNumber(blockNumber ?? index + 1)}</h3>
                )}
                <ul className={css.sets}>
                  {sets.map((set, position) => (
                    <SetClipRow
                      key={position}
                      set={set}
                      movement={movement}
                      movementName={movementName ?? commonTexts.unknownMovement}
                      picked={picks.picked}
                      onClipsTapped={picks.tapClips}
                    />
                  ))}
                </ul>
              </section>
            ))}
            {picks.begin || (clips.error !== undefined && <LoadStatus load={clips} />)}
          </>
        )}
      </AsyncContent>
    </PageScaffold>
  );
}
