import { runTask } from '#design/hooks/runTask.ts';
import { selectFromStore } from '#store/appStore.ts';
import { featureFlagOnceKnown } from '#store/featureFlags.ts';
import { selectSignedInMemberId } from '#store/member.ts';
import { loadYearInReviewStat } from './loadYearInReview.ts';

const stats = () => selectFromStore((state) => state.yearInReviewStats);

/**
 * Opens the year in review if the member has one. Loads the stats first if necessary, for example
 * right after sign-in.
 */
export const openYearInReview = () =>
  runTask(async (context) => {
    const userId = selectFromStore(selectSignedInMemberId);
    if (userId === undefined || !(await featureFlagOnceKnown('mobile_year_in_review'))) return;
    if (!stats()) await context.load(() => loadYearInReviewStat(userId));
    if ((stats()?.totalWorkouts ?? 0) > 0) context.goTo('yearInReview', {});
  });
