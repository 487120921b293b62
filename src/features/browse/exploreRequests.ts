import { introductionVideos, kept } from '#api/cachedRequests.ts';
import { syncArticleFavorites } from '#api/clients/storefront.ts';
import { endpoints } from '#api/endpoints.ts';
import type { GetRequest } from '#api/request/apiRequest.ts';
import { sendGet } from '#api/request/apiRequest.ts';
import type { ExploreTab } from '#features/filters/exploreTabs.ts';
import type { AppState } from '#models/AppState.ts';
import { selectFromStore } from '#store/appStore.ts';
import { selectSignedInMemberId } from '#store/member.ts';

export const selectGolf = ({ trainingTypes }: AppState) =>
  [...(trainingTypes?.values() ?? [])].find(({ name }) => name === 'Golf');

/** Short golf videos, which are shown in the tab for workouts without the trainer. */
export const golfProTips = (filterItemId: string, page: GetRequest['query'] = {}): GetRequest =>
  kept(endpoints.infoVidTiles, {
    ids: [filterItemId],
    forExploreOnTheGoGolfProTips: true,
    ...page,
  });

/** The request without which a tab can't be shown. */
const tabRequests: Readonly<Record<ExploreTab, GetRequest>> = {
  forYou: kept(endpoints.personalizedTileGroups),
  workout: kept(endpoints.workoutTileGroups),
  program: kept(endpoints.programTileGroups),
  onTheGo: kept(endpoints.onTheGoTileGroups),
  coaches: kept(endpoints.coaches),
  articles: kept(endpoints.articleFavorites),
  wexal101: introductionVideos,
  movements: kept(endpoints.movements),
};

/** Returns all requests of the explore tab, in the order in which they are sent. */
function exploreRequests(state: AppState): readonly GetRequest[] {
  const golfItemId = selectGolf(state)?.filterItemId;
  return [
    tabRequests.forYou,
    kept(endpoints.completedWorkouts),
    tabRequests.coaches,
    tabRequests.movements,
    tabRequests.program,
    tabRequests.workout,
    kept(endpoints.studioLive),
    tabRequests.onTheGo,
    ...(golfItemId === undefined ? [] : [golfProTips(golfItemId)]),
    tabRequests.wexal101,
    kept(endpoints.completedPrograms),
    kept(endpoints.favorites),
    kept(endpoints.workoutSignups),
    kept(endpoints.promotedPrograms),
    kept(endpoints.userWorkouts, { types: 'DailyLift' }),
  ];
}

const sendFor = (userId: string, request: GetRequest) =>
  sendGet({ ...request, params: { userId, ...request.params } });

/**
 * Sends all requests at the same time, without waiting for them. The page reads the results from
 * the store.
 */
export function loadExploreContent(): void {
  const userId = selectFromStore(selectSignedInMemberId);
  if (userId === undefined) return;
  for (const request of selectFromStore(exploreRequests)) void sendFor(userId, request);
  void syncArticleFavorites(userId);
}

export const loadExploreTab = (tab: ExploreTab, userId: string) =>
  sendFor(userId, tabRequests[tab]);
