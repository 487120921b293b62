import { syncArticleFavorites } from '#api/clients/storefront.ts';
import { endpoints } from '#api/endpoints.ts';
import type { GetRequest } from '#api/request/apiRequest.ts';
import { sendGet } from '#api/request/apiRequest.ts';
import type { Endpoint } from '#models/api/endpoint.ts';
import type { AppState } from '#models/AppState.ts';
import { selectFromStore } from '#store/appStore.ts';
import { selectSignedInMemberId } from '#store/member.ts';
import type { ExploreTab } from './exploreTabs.ts';

const INTRODUCTION_VIDEOS = '176d8a2d-a27f-4d6e-ba6f-2df5f639789f';

/** A cached request, because the tab and its page may need the same data at the same time. */
const kept = (endpoint: Endpoint, query: GetRequest['query'] = {}): GetRequest => ({
  endpoint,
  query,
  cache: true,
});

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
  wexal101: kept(endpoints.infoVidTiles, { ids: INTRODUCTION_VIDEOS, forWexal101: true }),
  movements: kept(endpoints.movements),
};

/** Returns all requests of the explore page, in the order in which they are sent. */
export function exploreRequests(state: AppState): readonly GetRequest[] {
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
