import type { Page } from './pages.ts';
import { routeOf } from './pages.ts';
import type { PageArguments } from './route.ts';
import type { RouteName, routes } from './routes.ts';
import type { ScreenName } from './screenNames.ts';
import type { Stack } from './stack.ts';

/** What analytics learn about a page beside its name. */
type Properties = Readonly<Record<string, string | null | undefined>>;

type PropertyTable = {
  readonly [Name in RouteName]?: (page: PageArguments<(typeof routes)[Name]>) => Properties;
};

const properties: PropertyTable = {
  confirmPassword: ({ type }) => ({ type }),
  editCredentials: ({ type }) => ({ type }),
  leaderboardPickUsername: ({ fromWhere }) => ({ fromScreen: fromWhere }),
  workoutDetails: ({ workoutId }) => ({ workoutId }),
  customWorkoutSharingRecord: ({ sharingRecordId }) => ({ sharingRecordId }),
  programDetails: ({ programId }) => ({ programId }),
  aboutMovement: ({ workoutId, movementId }) => ({ workoutId, movementId }),
  movementSummary: ({ workoutId, movementId }) => ({ workoutId, movementId }),
  achievementDetails: ({ achievementName, extra }) => {
    const type = extra?.achievementType;
    return {
      achievementId: extra?.achievementIds.join(',') ?? '',
      achievementType: type === undefined ? 'badge' : `${type} milestone`,
      achievementName,
    };
  },
  monthlyReview: () => ({ version: 'v2' }),
  workoutCardOverflow: ({ title }) => ({ 'tile group': title }),
  mobilePlayer: ({ extra }) => ({ workoutId: extra.workout.id }),
  mediaShare: ({ extra }) => ({
    screen: extra?.layoutName ?? '',
    ...extra?.screenProperties,
  }),
};

export const screenPropertiesOf = (page: Page): Properties | undefined =>
  properties[page.name]?.(page.values as never);

/** What analytics call the page on top. */
export function screenNameOf({ pages, tabs }: Stack): ScreenName | undefined {
  const page = pages.at(-1);
  if (page?.name === 'filters')
    return tabs.current === 'explore' ? 'exploreFilters' : 'customFilters';
  if (page?.name === 'editMovement') return page.values['screenName'] as ScreenName;
  return page && (routeOf(page).screenName ?? (page.name as ScreenName));
}
