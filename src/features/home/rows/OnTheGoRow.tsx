/*
 * Requests the on-the-go workouts and shows them in a section, above a button that opens the
 * matching explore page. The request only supplies the loading state here: the workouts themselves
 * are read from the store.
 */
import { ArrowRight } from 'lucide';
import { use } from 'react';
import { endpoints } from '#api/endpoints.ts';
import { apiRequest } from '#api/request/apiRequest.ts';
import { Tappable } from '#design/buttons/Tappable.tsx';
import { useLoad } from '#design/hooks/useLoad.ts';
import { Icon } from '#design/images/Icon.tsx';
import { AsyncContent } from '#design/screen/AsyncContent.tsx';
import { Section } from '#design/screen/Section.tsx';
import { openExplore } from '#features/browse/openExplore.ts';
import { TileRow } from '#features/content/TileRow.tsx';
import { browseTexts } from '#l10n/browse.ts';
import { homeTexts } from '#l10n/home.ts';
import { ON_THE_GO } from '#models/catalogue/filterItemIds.ts';
import { useFromStore } from '#store/appStore.ts';
import { HomeLoad } from '../tiles/HomeValue.tsx';
import css from './OnTheGoRow.module.css';

/**
 * The request doesn't use the argument. A new value of `tries` makes `useLoad` send the request
 * again.
 */
const loadOnTheGoWorkouts = (_tries: number) =>
  apiRequest(endpoints.workoutFilter, {
    query: { ids: [ON_THE_GO], isOnTheGoWorkoutsSection: true },
    cache: true,
  });

/** Workouts that don't need the trainer. */
export function OnTheGoRow() {
  const { tries, reload } = use(HomeLoad);
  // Replaces the row's own `reload` with that of the home tab, so that a retry here reloads all
  // tiles and not just this row.
  const load = { ...useLoad(loadOnTheGoWorkouts, tries), reload };
  const workouts = useFromStore((state) => state.onTheGoWorkouts);
  // An empty list leaves out the row, but the button to explore stays, because it is outside
  // `AsyncContent`.
  return (
    <Section title={browseTexts.onTheGoWorkouts}>
      <AsyncContent load={load} value={workouts} empty={<></>}>
        {(tiles) => (
          <TileRow
            title={browseTexts.onTheGoWorkouts}
            tiles={tiles}
            fromWhere="Home"
            breadcrumbs={{ fromWhereTab: 'Home', fromWherePage: 'Home' }}
          />
        )}
      </AsyncContent>
      <Tappable
        testKey="e2e:explore-on-the-go-button"
        className={css.explore}
        onTap={() => openExplore('onTheGo')}
      >
        {homeTexts.exploreOnTheGo} <Icon of={ArrowRight} />
      </Tappable>
    </Section>
  );
}
