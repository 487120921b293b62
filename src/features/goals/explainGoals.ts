/*
 * Explains training goals, by a modal with a short text or by a full article. The modal offers its
 * article behind a second button, while readAboutTrainingGoals opens one directly.
 */
import { showAppModal } from '#design/layer/showAppModal.tsx';
import { openArticle } from '#features/articles/openArticle.ts';
import { commonTexts } from '#l10n/common.ts';
import { goalsTexts } from '#l10n/goals.ts';
import { goalTexts } from '#l10n/records/goalTexts.ts';
import { articleIdOf } from '#models/catalogue/articleValues.ts';
import type { Goal } from '#models/catalogue/goals.ts';

/**
 * The keys are also the type of the first parameter of read, so an unknown topic doesn't compile.
 */
const articles = { goals: 610_244_296_986, metrics: 610_245_345_562, target: 610_245_312_794 };

const read = (article: keyof typeof articles, fromWhere: string): void =>
  void openArticle(articleIdOf(articles[article]), {
    fromWhere,
    fullScreenDialog: true,
  });

/**
 * The article is passed as a function, so it opens only when the member taps the second button. OK
 * has no action of its own.
 */
const explain = (title: string, message: string, readMore: () => void) =>
  void showAppModal({
    title,
    message,
    buttons: [
      { label: commonTexts.ok },
      { label: commonTexts.learnMore, kind: 'text', action: readMore },
    ],
  });

export const readAboutTrainingGoals = (): void => read('goals', 'Training Goals Screen');

/** Explains the metric of a goal. */
export function explainMetric(goal: Goal, fromWhere = 'Home'): void {
  const { metric, metricDescription } = goalTexts(goal);
  explain(metric, metricDescription, () => read('metrics', fromWhere));
}

export const explainWeeklyTarget = (fromWhere = 'Home'): void =>
  explain(goalsTexts.weeklyTarget, goalsTexts.weeklyTargetDescription, () =>
    read('target', fromWhere),
  );
