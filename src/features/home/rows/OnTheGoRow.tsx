import { ArrowRight } from 'lucide';
import { use } from 'react';
import { endpoints } from '#api/endpoints.ts';
import { apiRequest } from '#api/request/apiRequest.ts';
import { Tappable } from '#design/buttons/Tappable.tsx';
import { Icon } from '#design/images/Icon.tsx';
import { Loaded } from '#design/screen/Loaded.tsx';
import { Section } from '#design/screen/Section.tsx';
import { useLoad } from '#design/screen/useLoad.ts';
import { openExplore } from '#features/browse/openExplore.ts';
import { TileRow } from '#features/content/TileRow.tsx';
import { browseTexts } from '#l10n/browse.ts';
import { homeTexts } from '#l10n/home.ts';
import { useFromStore } from '#store/appStore.ts';
import { HomeLoad } from '../tiles/HomeValue.tsx';
import css from './OnTheGoRow.module.css';

const loadOnTheGoWorkouts = (_tries: number) =>
  apiRequest(endpoints.workoutFilter, {
    query: { ids: ['43b77f8e-8f4e-4809-bcf1-2527e57c2699'], isOnTheGoWorkoutsSection: true },
    cache: true,
  });

/** Workouts that don't need the trainer. */
export function OnTheGoRow() {
  const { tries, reload } = use(HomeLoad);
  const load = { ...useLoad(loadOnTheGoWorkouts, tries), reload };
  const workouts = useFromStore((state) => state.onTheGoWorkouts);
  return (
    <Section title={browseTexts.onTheGoWorkouts}>
      <Loaded load={load} value={workouts} empty={<></>}>
        {(tiles) => (
          <TileRow
            title={browseTexts.onTheGoWorkouts}
            tiles={tiles}
            fromWhere="Home"
            breadcrumbs={{ fromWhereTab: 'Home', fromWherePage: 'Home' }}
          />
        )}
      </Loaded>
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
