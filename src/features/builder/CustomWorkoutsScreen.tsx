/*
 * Lists the member's own workouts and, behind a feature flag, their own programs, and offers ways
 * to create more. Workouts come in pages from the server, while programs are read straight from
 * the store. Active filters swap the workout list for search results, and a search that finds
 * nothing brings the full list back. The selected tab decides which button is at the bottom: a
 * menu for workouts, or a single button that creates a program.
 */
import { Plus } from 'lucide';
import { useState } from 'react';
import { Tappable } from '#design/buttons/Tappable.tsx';
import { TabsView } from '#design/choices/TabsView.tsx';
import { runTask } from '#design/hooks/runTask.ts';
import { useEffectWhen } from '#design/hooks/useEffectWhen.ts';
import { useLoad } from '#design/hooks/useLoad.ts';
import { usePagination } from '#design/hooks/usePagination.ts';
import { useReloadWhenStale } from '#design/hooks/useReloadWhenStale.ts';
import { Icon } from '#design/images/Icon.tsx';
import type { ActionMenuItem } from '#design/layer/ActionMenu.tsx';
import { ActionMenu } from '#design/layer/ActionMenu.tsx';
import { PagedList } from '#design/screen/PagedList.tsx';
import { PageScaffold } from '#design/screen/PageScaffold.tsx';
import { PullToRefresh } from '#design/screen/PullToRefresh.tsx';
import { EmptyState } from '#design/text/EmptyState.tsx';
import { sortText } from '#features/browse/results/resultRows.ts';
import { TileCard } from '#features/content/TileCard.tsx';
import { FilterButton } from '#features/filters/FilterButton.tsx';
import { countFilters } from '#features/filters/filters.ts';
import { useFilterResults, useFilters } from '#features/filters/filterState.ts';
import { browseTexts } from '#l10n/browse.ts';
import { builderTexts } from '#l10n/builder.ts';
import { commonTexts } from '#l10n/common.ts';
import { detailsTexts } from '#l10n/details.ts';
import { formatDate } from '#l10n/format.ts';
import type { Program } from '#models/catalogue/program.ts';
import type { Workout } from '#models/catalogue/workout.ts';
import { goTo } from '#navigation/navigator.ts';
import { useFromStore } from '#store/appStore.ts';
import { useFeatureFlag } from '#store/featureFlags.ts';
import { logAnalyticsEvent } from '#telemetry/analytics.ts';
import css from './CustomWorkoutsScreen.module.css';
import { loadMissingDailyLift } from './dailyLift/dailyLiftRequests.ts';
import { buildYourOwn, deleteWorkout, duplicateWorkout, ownWorkoutPages } from './ownWorkouts.ts';
import { OwnContentRow } from './parts/OwnContentRow.tsx';
import { UnsavedDraft } from './parts/UnsavedDraft.tsx';
import { createProgram, deleteProgram, openOwnProgram } from './programs/ownPrograms.ts';
import { SHORT_DATE, workoutFacts } from './workoutFacts.ts';

/**
 * Names this screen both in analytics events and for the pages that are opened from it, so a
 * change here also changes what is logged.
 */
const fromWhere = 'Custom Workouts';

const Nothing = () => (
  <EmptyState title={builderTexts.createYourOwn} subtitle={builderTexts.emptyWorkoutBuilderBody} />
);

/**
 * Tapping the row opens the workout's details, while the menu duplicates or deletes it. Both menu
 * actions run as tasks, which hand them the context they need.
 */
function WorkoutRow({ workout }: { readonly workout: Workout }) {
  const { id = '', title = '', assetId } = workout;
  return (
    <OwnContentRow
      title={title}
      assetId={assetId}
      facts={workoutFacts(workout)}
      onTap={() => goTo('workoutDetails', { workoutId: id, fromWhere, fullScreenDialog: true })}
      actions={[
        {
          label: builderTexts.duplicate,
          action: () => void runTask((context) => duplicateWorkout(context, workout, fromWhere)),
        },
        {
          label: commonTexts.delete,
          action: () => void runTask((context) => deleteWorkout(context, workout)),
          isDestructive: true,
        },
      ]}
    />
  );
}

/**
 * A program without a creation date is shown as a draft, and one without a name gets the prompt
 * for a name as its title.
 */
const ProgramRow = ({ program }: { readonly program: Program }) => (
  <OwnContentRow
    title={program.name || builderTexts.nameYourProgram}
    assetId={program.assetId}
    facts={[
      program.createdAt === undefined
        ? builderTexts.draft
        : builderTexts.createdAtDate(formatDate(program.createdAt, SHORT_DATE)),
    ]}
    onTap={() => openOwnProgram(program, fromWhere)}
    actions={[
      { label: commonTexts.delete, action: () => void deleteProgram(program), isDestructive: true },
    ]}
  />
);

/** The custom workouts that match the filters. */
function FoundWorkouts() {
  const finding = useFilterResults('customWorkouts');
  const tiles = useFromStore((state) => state.customWorkoutFilterResults) ?? [];
  // The total covers results that are not loaded yet. Until it is known, the number of loaded
  // tiles stands in for it.
  const total = useFromStore((state) => state.totalCustomWorkoutFilterResults) ?? tiles.length;
  const { sortItem } = useFilters('customWorkouts').applied;
  // The count and the sort order are hidden while there are no tiles. Positions passed to the
  // cards start at 1, so the third tile has position 3, next to the total of all results and not
  // only the loaded ones.
  return (
    <>
      {tiles.length > 0 && (
        <p className={css.count}>
          <span>{browseTexts.workoutsCount(total)}</span>
          {sortItem && <span>{sortText(sortItem)}</span>}
        </p>
      )}
      <PagedList pages={finding} items={tiles} empty={null} className={css.tiles}>
        {(tile) => (
          <TileCard
            key={tile.workoutId}
            size="card"
            tile={tile}
            place={{ fromWhere, position: tiles.indexOf(tile) + 1, total }}
          />
        )}
      </PagedList>
    </>
  );
}

/**
 * Holds both the full list and the search, because it has to switch between them without losing
 * either.
 */
function Workouts() {
  const pages = usePagination(ownWorkoutPages);
  const finding = useFilterResults('customWorkouts');
  const workouts = useFromStore((state) => state.userWorkouts);
  const { isActive } = useFilters('customWorkouts');
  // Starts the search if filters are already active and nothing has started it yet. Once it has
  // started, the condition is false, so the effect doesn't start it again.
  useEffectWhen(isActive && !finding.isStarted, finding.reload);
  useReloadWhenStale(pages);
  useReloadWhenStale(finding);
  // Only a count of exactly 0 leads back to the full list. While the count is unknown, as before
  // the first answer, the results stay in place with their loading or retry state. Pulling to
  // refresh reloads the full list even during a search, since it may be shown again at any moment.
  return (
    <>
      <PullToRefresh loads={isActive ? [pages, finding] : [pages]} />
      {isActive && finding.count !== 0 ? (
        <FoundWorkouts />
      ) : (
        <>
          <UnsavedDraft />
          <PagedList pages={pages} items={workouts} empty={<Nothing />}>
            {(workout) => <WorkoutRow key={workout.id} workout={workout} />}
          </PagedList>
        </>
      )}
    </>
  );
}

function Programs() {
  const drafts = useFromStore((state) => state.draftUserPrograms) ?? [];
  const finished = useFromStore((state) => state.userPrograms) ?? [];
  // Drafts come first, so unfinished programs are at the top. Missing lists count as empty,
  // because this tab has no loading state.
  const programs = [...drafts, ...finished];
  if (programs.length === 0) return <Nothing />;
  return (
    <ul>
      {programs.map((program) => (
        <li key={program.id}>
          <ProgramRow program={program} />
        </li>
      ))}
    </ul>
  );
}

const logTap = (buttonText: string, destination: string): void =>
  logAnalyticsEvent('buttonTapped', { buttonText, screenTitle: fromWhere, destination });

/** Returns the menu items that create a new workout. */
function useCreateMenu(): readonly ActionMenuItem[] {
  // An undefined daily lift means there is none to open, so its menu item is left out. The screen
  // requests a missing one when it opens, and the item appears once the store has it.
  const hasDailyLift = useFromStore((state) => state.dailyLift) !== undefined;
  const canGenerate = useFeatureFlag('mobile_generated_custom_workouts');
  const item = (label: string, destination: string, open: () => void): ActionMenuItem => ({
    label,
    // The tap is logged before the page opens, while this screen is still the current one.
    action() {
      logTap(label, destination);
      open();
    },
  });
  return [
    item(
      builderTexts.buildYourOwn,
      'Custom Workout Draft Screen',
      () => void buildYourOwn(fromWhere),
    ),
    ...(hasDailyLift
      ? [
          item(builderTexts.customDailyLiftTitle, 'Razar Ozav Screen', () =>
            goTo('dailyLiftScreen', {}),
          ),
        ]
      : []),
    ...(canGenerate
      ? [
          item(builderTexts.wexalRecommendation, 'Generated Workout Builder', () =>
            goTo('generatedWorkoutBuilder', {}),
          ),
        ]
      : []),
  ];
}

function CustomFilterButton() {
  const { applied } = useFilters('customWorkouts');
  return (
    <FilterButton
      count={countFilters(applied)}
      screenTitle={fromWhere}
      destination="Custom Filters"
      onTap={() => goTo('filters', { fullScreenDialog: true })}
    />
  );
}

/** The member's custom workouts and programs, with a button to create new ones. */
export function CustomWorkoutsScreen() {
  // Runs for the sake of the create menu, which offers the daily lift only when the store has it.
  // Nothing on the screen waits for the result.
  useLoad(loadMissingDailyLift);
  const hasPrograms = useFeatureFlag('mobile_custom_programs');
  const [tab, selectTab] = useState(0);
  // Tab 1 is the programs page. The flag is checked as well, so if it is turned off while that tab
  // is selected, the buttons go back to those for workouts together with the page.
  const showsPrograms = hasPrograms && tab === 1;
  // Built even while the programs are shown, because hooks must run in the same order on each
  // render.
  const menuItems = useCreateMenu();
  // Without workouts there is nothing to filter, so the filter button is hidden. The check uses
  // the full list and not the results, so a search without matches doesn't take the button away.
  const hasWorkouts = useFromStore((state) => (state.userWorkouts?.length ?? 0) > 0);
  const label = detailsTexts.addCustomWorkout;
  const icon = <Icon of={Plus} />;
  // Shared by the program button and the workout menu, which therefore look the same and have the
  // same test key.
  const buttonProps = {
    label,
    testKey: 'speed-dial',
    className: css.add,
    cta: { buttonText: label, screenTitle: fromWhere, destination: 'Custom Workout Draft Screen' },
  };
  return (
    <PageScaffold
      title={commonTexts.custom}
      testKey="custom-workouts-screen"
      bottom={
        <div className={css.foot}>
          {!showsPrograms && hasWorkouts && <CustomFilterButton />}
          <span className={css.corner}>
            {showsPrograms ? (
              <Tappable {...buttonProps} onTap={() => void createProgram(fromWhere)}>
                {icon}
              </Tappable>
            ) : (
              <ActionMenu
                {...buttonProps}
                items={menuItems.map((item, index) => ({
                  ...item,
                  testKey: `speed-dial-action-${index}`,
                }))}
              >
                {icon}
              </ActionMenu>
            )}
          </span>
        </div>
      }
    >
      {hasPrograms ? (
        <TabsView
          tabs={[
            { name: commonTexts.workouts, page: <Workouts /> },
            { name: commonTexts.programs, page: <Programs /> },
          ]}
          onTabSelected={selectTab}
        />
      ) : (
        <Workouts />
      )}
    </PageScaffold>
  );
}
