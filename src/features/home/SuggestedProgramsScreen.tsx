/*
 * Lists suggested program groups, each as a section with a row of tiles, above a button that opens
 * all programs in Explore. The page doesn't use the result of its load: it reads the groups from
 * the store through a selector, so it relies on the responses ending up there. The load provides
 * the progress, the selector the content.
 */
import { endpoints } from '#api/endpoints.ts';
import { apiRequest } from '#api/request/apiRequest.ts';
import { AppButton } from '#design/buttons/AppButton.tsx';
import { useLoad } from '#design/hooks/useLoad.ts';
import { AsyncContent } from '#design/screen/AsyncContent.tsx';
import { PageScaffold } from '#design/screen/PageScaffold.tsx';
import { Section } from '#design/screen/Section.tsx';
import { openExplore } from '#features/browse/openExplore.ts';
import { TileRow } from '#features/content/TileRow.tsx';
import { homeTexts } from '#l10n/home.ts';
import type { TileGroup } from '#models/catalogue/tile.ts';
import { tileGroupIds } from '#models/catalogue/tileGroupIds.ts';
import { useFromStore } from '#store/appStore.ts';
import { createMemoizedSelector } from '#store/memoized.ts';
import css from './SuggestedProgramsScreen.module.css';

/** Returns the program groups for the page. Undefined until they have loaded. */
const selectSuggestedProgramGroups = createMemoizedSelector(
  (state): readonly TileGroup[] | undefined => {
    // Missing personalized groups count as an empty list and don't hold the page back. Missing
    // program groups, by contrast, make the whole result undefined.
    const personal = state.explorePersonalizedTileGroups ?? [];
    const groups = state.exploreProgramTileGroups;
    const newest = groups?.find(({ id }) => id === tileGroupIds.newPrograms);
    // The order here is the order on the page, whatever order the store has. If the program groups
    // arrive as starting programs and then new programs, the result is programs for the member,
    // new programs, starting programs. A group that is missing is left out without a gap. The
    // group of new programs is copied to give it another title, which leaves the object in the
    // store unchanged.
    return (
      groups && [
        ...personal.filter(({ id }) => id === tileGroupIds.programsForYou),
        ...(newest ? [{ ...newest, title: 'newest' }] : []),
        ...groups.filter(({ id }) => id === tileGroupIds.startingPrograms),
      ]
    );
  },
);

/**
 * The two requests run at the same time. Promise.all rejects as soon as one of them fails, so the
 * load succeeds only if both do.
 */
const loadProgramGroups = () =>
  Promise.all([
    apiRequest(endpoints.programTileGroups, { cache: true }),
    apiRequest(endpoints.personalizedTileGroups, { cache: true }),
  ]);

/** Suggests programs to members who aren't enrolled in one. */
export function SuggestedProgramsScreen() {
  const load = useLoad(loadProgramGroups);
  const groups = useFromStore(selectSuggestedProgramGroups);
  // The row number in the breadcrumbs starts at 0 and counts the sections that are shown, so it
  // shifts when an earlier group is missing.
  return (
    <PageScaffold title={homeTexts.programsForYou} isTitleInContent>
      <h2 className={css.title}>{homeTexts.programsForYou}</h2>
      <p className={css.subtitle}>{homeTexts.suggestedProgramsSubtitle}</p>
      <AsyncContent load={load} value={groups} empty={<></>}>
        {(known) =>
          known.map(({ id, title, tiles, total }, index) => (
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
                  fromWhereRowNumber: index,
                }}
              />
            </Section>
          ))
        }
      </AsyncContent>
      <AppButton
        label={homeTexts.seeAllPrograms}
        kind="secondary"
        className={css.all}
        onTap={() => openExplore('program')}
      />
    </PageScaffold>
  );
}
