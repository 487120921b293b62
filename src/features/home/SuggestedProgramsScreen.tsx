import { endpoints } from '#api/endpoints.ts';
import { apiRequest } from '#api/request/apiRequest.ts';
import { AppButton } from '#design/buttons/AppButton.tsx';
import { Loaded } from '#design/screen/Loaded.tsx';
import { PageScaffold } from '#design/screen/PageScaffold.tsx';
import { Section } from '#design/screen/Section.tsx';
import { useLoad } from '#design/screen/useLoad.ts';
import { openExplore } from '#features/browse/openExplore.ts';
import { TileRow } from '#features/content/TileRow.tsx';
import { homeTexts } from '#l10n/home.ts';
import type { TileGroup } from '#models/catalogue/tile.ts';
import { useFromStore } from '#store/appStore.ts';
import { createMemoizedSelector } from '#store/memoized.ts';
import css from './SuggestedProgramsScreen.module.css';

const PERSONAL = '32b6c12f-7475-4c71-9b66-3e5e6626c611';
const NEWEST = '09fc8e20-f55d-4019-838f-eeac6bd57920';
const FURTHER = '34562755-87bf-49a7-b4ef-9ddceba66200';

/** Returns the program groups for the page. Undefined until they have loaded. */
const selectSuggestedProgramGroups = createMemoizedSelector(
  [(state) => state.explorePersonalizedTileGroups, (state) => state.exploreProgramTileGroups],
  (personal = [], groups): readonly TileGroup[] | undefined => {
    const newest = groups?.find(({ id }) => id === NEWEST);
    return (
      groups && [
        ...personal.filter(({ id }) => id === PERSONAL),
        ...(newest ? [{ ...newest, title: 'newest' }] : []),
        ...groups.filter(({ id }) => id === FURTHER),
      ]
    );
  },
);

const loadProgramGroups = () =>
  Promise.all([
    apiRequest(endpoints.programTileGroups, { cache: true }),
    apiRequest(endpoints.personalizedTileGroups, { cache: true }),
  ]);

/** Suggests programs to members who aren't enrolled in one. */
export function SuggestedProgramsScreen() {
  const load = useLoad(loadProgramGroups);
  const groups = useFromStore(selectSuggestedProgramGroups);
  return (
    <PageScaffold title={homeTexts.programsForYou} isTitleInContent>
      <h2 className={css.title}>{homeTexts.programsForYou}</h2>
      <p className={css.subtitle}>{homeTexts.suggestedProgramsSubtitle}</p>
      <Loaded load={load} value={groups} empty={<></>}>
        {(known) =>
          known.map(({ id, title, tiles, total }, at) => (
            <Section key={id} title={title}>
              <TileRow
                title={title}
                groupId={id}
                tiles={tiles}
                total={total}
                breadcrumbs={{
                  fromWhereTab: 'Home',
                  fromWherePage: 'Suggested Programs',
                  fromWhereRow: title,
                  previousPage: 'Today Tile - CTA',
                  fromWhereRowNumber: at,
                }}
              />
            </Section>
          ))
        }
      </Loaded>
      <AppButton
        label={homeTexts.seeAllPrograms}
        kind="secondary"
        className={css.all}
        onTap={() => openExplore('program')}
      />
    </PageScaffold>
  );
}
