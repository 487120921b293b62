import { summariesTexts } from '#l10n/summaries.ts';
import { Goal } from './goals.ts';

/** What a member may choose in place of a goal; it is stored like one. */
export const noGoal = Goal.make({
  id: '00000000-0000-0000-0000-000000000000',
  name: summariesTexts.noneOfTheAbove,
  description: '',
});
