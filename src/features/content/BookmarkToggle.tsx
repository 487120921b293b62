/*
 * Saves or removes a bookmark and reports the result. The button starts from the favorites in the
 * store, and a tap goes through the optimistic value, which calls the server and picks the failure
 * text or the announcement. The announcement shows a snack bar, logs an analytics event with
 * properties read from the store at that moment, and counts a save as positive engagement.
 * Articles have their own endpoint and their own list of favorites, whereas workouts and programs
 * share one.
 */
import { endpoints } from '#api/endpoints.ts';
import { apiDelete, apiPost, apiRequest } from '#api/request/apiRequest.ts';
import { isSuccess } from '#api/request/response.ts';
import { BookmarkAction } from '#design/buttons/BookmarkAction.tsx';
import { useOptimisticValue } from '#design/hooks/useOptimisticValue.ts';
import { showAppSnackBar } from '#design/layer/showAppSnackBar.ts';
import { exploreFilterProperties } from '#features/filters/exploreFilterProperties.ts';
import { recordPositiveEngagement } from '#features/surveys/recordPositiveEngagement.ts';
import { browseTexts } from '#l10n/browse.ts';
import { capitalizeWords } from '#l10n/capitalizeWords.ts';
import { commonTexts } from '#l10n/common.ts';
import type { AppState } from '#models/AppState.ts';
import type { Article } from '#models/catalogue/article.ts';
import {
  articleCategories,
  articleIdOf,
  articleReadingMinutes,
} from '#models/catalogue/articleValues.ts';
import { Favorite } from '#models/catalogue/favorite.ts';
import type { EventBreadcrumbs } from '#models/telemetry/events.ts';
import { selectFromStore, useFromStore } from '#store/appStore.ts';
import { selectSignedInMemberId } from '#store/member.ts';
import { logAnalyticsEvent } from '#telemetry/analytics.ts';
import {
  breadcrumbProperties,
  programContentProperties,
  workoutContentProperties,
} from './contentProperties.ts';

export interface BookmarkToggleProps {
  /** Id of the content. Articles are identified by the number that our servers use. */
  readonly contentId: string;
  readonly type: 'workout' | 'program' | 'article';
  readonly breadcrumbs?: EventBreadcrumbs | undefined;
  /** True while another workout is loading in place of this one. The button is disabled then. */
  readonly isPending?: boolean | undefined;
}

/**
 * Searches both lists by content id alone, without looking at the type. A list that hasn't loaded
 * counts as empty, so the content appears as not saved until then.
 */
const isKept =
  (contentId: string) =>
  ({ favorites = [], articleFavorites = [] }: AppState): boolean =>
    [...favorites, ...articleFavorites].some((one) => one.contentId === contentId);

/**
 * Gives undefined while the favorites haven't loaded, which keeps "unknown" apart from a real "0"
 * in the analytics.
 */
const countOf = ({ favorites }: AppState, type: BookmarkToggleProps['type']) =>
  favorites && String(favorites.filter((one) => one.type === type).length);

/**
 * The reading time is sent in seconds, so an article of 4 minutes gives "240". An article without
 * categories would join to an empty text, which is replaced with undefined.
 */
const articleProperties = (article: Article) => ({
  author: article.author && capitalizeWords(article.author.name),
  recommended: 'false',
  articleTitle: article.title,
  articleCategory: articleCategories(article).join(',') || undefined,
  readingLength: String(articleReadingMinutes(article) * 60),
});

/** Selects the analytics properties of the content. Undefined for an article that hasn't loaded. */
const propertiesOf =
  ({ contentId, type }: BookmarkToggleProps) =>
  (state: AppState) => {
    if (type === 'article') {
      const article = state.articles?.get(articleIdOf(contentId));
      return article && articleProperties(article);
    }
    const { workouts, programs, completedWorkouts, completedPrograms } = state;
    const workout = type === 'workout' ? workouts?.get(contentId) : undefined;
    const program = type === 'program' ? programs?.get(contentId) : undefined;
    const completed = type === 'workout' ? completedWorkouts : completedPrograms;
    // Content that isn't in the store adds no properties of its own, but the event still gets the
    // completion, the count and the filters. The completion is undefined, not "false", while the
    // completed ids haven't loaded.
    return {
      ...(workout && workoutContentProperties(state, workout)),
      ...(program && programContentProperties(state, program)),
      isCompleted: completed && String(completed.includes(contentId)),
      [type === 'workout' ? 'numberOfSavedWorkouts' : 'numberOfSavedPrograms']: countOf(
        state,
        type,
      ),
      ...exploreFilterProperties(),
    };
  };

async function sendBookmark({ contentId, type }: BookmarkToggleProps, isOn: boolean) {
  const userId = selectFromStore(selectSignedInMemberId) ?? '';
  // Articles return here with their ids in the parameters and no body. The favorites are not
  // requested again for them.
  if (type === 'article') {
    const params = { userId, blogId: contentId };
    return isOn
      ? apiPost(endpoints.articleFavorite, { params })
      : apiDelete(endpoints.articleFavorite, { params });
  }
  const params = { userId };
  const body = { userId, ...(Favorite.write(Favorite.make({ contentId, type })) as object) };
  const response = isOn
    ? await apiPost(endpoints.favorites, { params, body })
    : await apiDelete(endpoints.favorite, { params: { userId, favoriteId: contentId } });
  // After a successful change the favorites are requested again before the caller gets its answer.
  // The response of that second request is ignored: what is returned, and so decides about
  // success, is the response to the change itself.
  if (isSuccess(response)) await apiRequest(endpoints.favorites, { params });
  return response;
}

/** Names of the types in messages. */
const things = {
  workout: commonTexts.workout,
  program: commonTexts.program,
  article: browseTexts.article,
};

function announceBookmark(
  { type, breadcrumbs, contentId }: BookmarkToggleProps,
  isSaved: boolean,
): void {
  const { bookmarkSaved, bookmarkUnsaved } = browseTexts;
  showAppSnackBar((isSaved ? bookmarkSaved : bookmarkUnsaved)(capitalizeWords(things[type])));
  // Reads the state when the announcement is made instead of using values from the last render, so
  // the number of saved items reflects what the store holds by then.
  const properties = selectFromStore(propertiesOf({ type, contentId }));
  // For an article that isn't in the store, only the event is skipped. The snack bar and the
  // engagement don't depend on it. Saving a workout logs "workoutSaved", removing it logs
  // "workoutUnsaved".
  if (properties)
    logAnalyticsEvent(`${type}${isSaved ? 'Saved' : 'Unsaved'}`, {
      ...(isSaved && breadcrumbs && breadcrumbProperties(breadcrumbs)),
      ...properties,
    });
  if (isSaved) void recordPositiveEngagement(`${type}Saved`);
}

/** A button in the title bar that saves a workout, a program or an article. */
export function BookmarkToggle(props: BookmarkToggleProps) {
  const known = useFromStore(isKept(props.contentId));
  const { bookmarkFailedSave, bookmarkFailedUnsave } = browseTexts;
  // The key contains the content id, so that the pending value of one item is kept apart from that
  // of another when the button is reused for different content.
  const [value, choose] = useOptimisticValue(`favorite:${props.contentId}`, {
    savedValue: known,
    save: (isOn) => sendBookmark(props, isOn),
    failure: (isOn) => (isOn ? bookmarkFailedSave : bookmarkFailedUnsave)(things[props.type]),
    onSaved: (isSaved) => announceBookmark(props, isSaved),
  });
  // Leaving out the handler is what disables the button while other content is loading.
  const onChange = props.isPending ? undefined : (isOn: boolean) => void choose(isOn);
  return <BookmarkAction isOn={value} onChange={onChange} />;
}
