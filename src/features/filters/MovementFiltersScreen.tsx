/*
 * Edits a local copy of the movement filters and hands it back through close, so the caller's list
 * stays as it is while the member is choosing. Each section's callbacks build new filters from the
 * current ones, and the button has no handler until they differ from the initial ones. The opener
 * at the end wraps the screen in a page and gives its result to the caller as a promise.
 */
import { useState } from 'react';
import { AppButton } from '#design/buttons/AppButton.tsx';
import { HeaderTextAction } from '#design/buttons/HeaderAction.tsx';
import { PageScaffold } from '#design/screen/PageScaffold.tsx';
import { browseTexts } from '#l10n/browse.ts';
import { commonTexts } from '#l10n/common.ts';
import type { FilterItem } from '#models/catalogue/filters.ts';
import { openPage } from '#navigation/navigator.ts';
import type { ScreenName } from '#navigation/screenNames.ts';
import { useFeatureFlag } from '#store/featureFlags.ts';
import { logAnalyticsEvent } from '#telemetry/analytics.ts';
import type { Filters } from './filters.ts';
import { chooseItem, countFilters, excludeItem, noFilters } from './filters.ts';
import { FilterSection } from './FilterSection.tsx';
import {
  isSingleChoice,
  movementFilterOptions,
  movementFilterProperties,
} from './movementFilters.ts';
import { canExclude } from './optionRoles.ts';

interface MovementFiltersProps {
  readonly initial: Filters;
  readonly close: (filters?: Filters) => void;
  readonly testKey?: string | undefined;
}

/**
 * Compares sorted ids, so the order of choosing doesn't matter. The prefix keeps a chosen item
 * apart from the same item excluded: a and b chosen with c excluded gives "a,b,not c". Other
 * fields of the filters are not compared.
 */
const isSame = (one: Filters, other: Filters): boolean => {
  const idsOf = ({ chosen, excluded }: Filters) =>
    [...chosen, ...excluded.map(({ id }) => ({ id: `not ${id}` }))].map(({ id }) => id).toSorted();
  return idsOf(one).join() === idsOf(other).join();
};

/** Edits the filters for a list of movements. The list changes when the member taps the button. */
export function MovementFiltersScreen({ initial, close, testKey }: MovementFiltersProps) {
  // The initial filters only seed this state, and stay the reference for deciding whether there is
  // something to apply.
  const [filters, change] = useState(initial);
  const hasNewStraps = useFeatureFlag('mobile_ankle_straps_new_chip');
  const hasNewKestrune = useFeatureFlag('mobile_kestrun_new_chip');
  // A flag that is off spreads an empty array and adds nothing. With only the straps flag on,
  // newAccessories is ['ankleStraps'].
  const options = movementFilterOptions({
    hasKestrune: useFeatureFlag('mobile_kestrun'),
    newAccessories: [
      ...(hasNewStraps ? (['ankleStraps'] as const) : []),
      ...(hasNewKestrune ? (['kestrune'] as const) : []),
    ],
  });
  // Cleared filters are a valid result too: they send no event, but still reach the caller as an
  // object, unlike the undefined of a closed page.
  const show = () => {
    if (countFilters(filters) > 0)
      logAnalyticsEvent('movementFiltered', movementFilterProperties(filters));
    close(filters);
  };
  const label = browseTexts.showResults(0);
  return (
    <PageScaffold
      edgeToEdge
      testKey={testKey}
      title={commonTexts.filter}
      rightActions={
        countFilters(filters) > 0 && (
          <HeaderTextAction label={commonTexts.clear} onTap={() => change(noFilters)} />
        )
      }
      bottom={
        <AppButton
          label={label}
          cta={{ buttonText: label }}
          onTap={isSame(filters, initial) ? undefined : show}
        />
      }
    >
      {options.map((option) => {
        // Decides both how a tap changes the choice and whether the section gets a clear action.
        const isSingle = isSingleChoice(option);
        // Matches items to their option by name, so clearing a single choice drops this option's
        // item and keeps those of the other options. It relies on optionName being equal to the
        // option's name.
        const isOther = ({ optionName }: FilterItem) => optionName !== option.name;
        return (
          <FilterSection
            key={option.id}
            option={option}
            chosen={filters.chosen}
            excluded={filters.excluded}
            onChoose={(item) => change(chooseItem(filters, item, isSingle))}
            onExclude={
              canExclude(option) ? (item) => change(excludeItem(filters, item)) : undefined
            }
            onClear={
              isSingle
                ? () => change({ ...filters, chosen: filters.chosen.filter(isOther) })
                : undefined
            }
          />
        );
      })}
    </PageScaffold>
  );
}

/** Opens the filters. Returns the new ones, or undefined if the member closed the page. */
export const openMovementFilters = (
  initial: Filters,
  screenName: ScreenName,
): Promise<Filters | undefined> =>
  openPage(
    MovementFiltersScreen,
    { initial },
    { screenName, fullScreen: true, result: { isNeeded: true } },
  );
