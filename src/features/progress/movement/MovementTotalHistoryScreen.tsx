/*
 * Builds the history page of one movement, with a chart tab for each measure that applies to it
 * and a last tab with its workouts. The records are shown inside the content of the catalogue,
 * because measuresOf needs both the movement and its records to choose the tabs. If no measure
 * applies, the list of workouts fills the page without tabs.
 */
import { HeaderTextAction } from '#design/buttons/HeaderAction.tsx';
import { TabsView } from '#design/choices/TabsView.tsx';
import { useLoad } from '#design/hooks/useLoad.ts';
import { useReloadWhenStale } from '#design/hooks/useReloadWhenStale.ts';
import { AsyncContent } from '#design/screen/AsyncContent.tsx';
import { PageScaffold } from '#design/screen/PageScaffold.tsx';
import { useCatalogue } from '#features/catalogue/useCatalogue.ts';
import { commonTexts } from '#l10n/common.ts';
import { goTo } from '#navigation/navigator.ts';
import type { PageProps } from '#navigation/routes.ts';
import { useFromStore } from '#store/appStore.ts';
import { useMemberId } from '#store/member.ts';
import { measuresOf, movementMeasures } from '../movementMeasures.ts';
import { loadMovementRecords } from '../progressRequests.ts';
import { MovementStatistic } from './MovementStatistic.tsx';
import { MovementWorkouts } from './MovementWorkouts.tsx';
import { useLastKnownValue } from './useLastKnownValue.ts';

/** The member's records and workouts with a movement. */
export function MovementTotalHistoryScreen({
  movementId,
  linkToAbout,
  workoutActivityId,
  extra,
}: PageProps<'movementTotalHistory'>) {
  const load = useLoad(loadMovementRecords, useMemberId(), movementId);
  useReloadWhenStale(load, 'workouts');
  const movements = useCatalogue('movements');
  const movement = movements.value?.get(movementId);
  const current = useFromStore((state) => state.movementPRStatistics?.get(movementId));
  const records = useLastKnownValue(current, load);
  // Passed to the button only once the movement is known; until then, the button has no action.
  const openAbout = () => goTo('aboutMovement', { movementId, linkToHistory: false, extra });
  // Created here because it serves three cases: as the empty content of the catalogue, as the
  // whole page without measures, and as the last tab.
  const workouts = <MovementWorkouts movementId={movementId} extra={extra} />;
  // An empty list of records is truthy, so it is wrapped too and measuresOf can still decide what
  // to show. Only undefined records leave the inner content without a value.
  return (
    <PageScaffold
      edgeToEdge
      title={movement?.name}
      rightActions={
        linkToAbout && <HeaderTextAction label={commonTexts.about} onTap={movement && openAbout} />
      }
    >
      <AsyncContent {...movements} empty={workouts}>
        {() => (
          <AsyncContent load={load} value={records && { known: records }}>
            {({ known }) => {
              const types = measuresOf(movement, known);
              if (types.length === 0) return workouts;
              // All charts start from the same workout, but each then keeps a selection of its
              // own. A measure without a matching record gets undefined and still has its chart.
              return (
                <TabsView
                  keepPagesAlive
                  spacing="around"
                  tabs={[
                    ...types.map((type) => ({
                      name: movementMeasures[type].name,
                      page: (
                        <MovementStatistic
                          movementId={movementId}
                          type={type}
                          record={known.find(({ prType }) => prType === type)}
                          workoutActivityId={workoutActivityId}
                        />
                      ),
                    })),
                    { name: commonTexts.workouts, page: workouts },
                  ]}
                />
              );
            }}
          </AsyncContent>
        )}
      </AsyncContent>
    </PageScaffold>
  );
}
