/*
 * Reads the achievements stored for one month and renders them as a row of dated items under a
 * counting title. A missing list and an empty one both end in no section at all.
 */
import { ContentRow } from '#design/cards/ContentRow.tsx';
import { Section } from '#design/screen/Section.tsx';
import { EarnedItem } from '#features/achievements/AchievementItems.tsx';
import { commonTexts } from '#l10n/common.ts';
import { formatDate } from '#l10n/format.ts';
import { achievementDay } from '#models/progress/achievements.ts';
import { useFromStore } from '#store/appStore.ts';

/** Shows the achievements of the month, the latest first. */
export function MonthAchievements({ month }: { readonly month: string }) {
  const earned = useFromStore((state) => state.monthlyAchievements?.get(month)) ?? [];
  if (earned.length === 0) return null;
  return (
    <Section title={commonTexts.numAchievements(earned.length)}>
      <ContentRow itemWidth={93}>
        {earned.toReversed().map((one, index) => {
          // The list is a reversed copy, so the store's own array keeps its order. An achievement
          // without a day gets no formatted date.
          const day = achievementDay(one);
          return <EarnedItem key={index} entries={[one]} date={day && formatDate(day, 'M/d/y')} />;
        })}
      </ContentRow>
    </Section>
  );
}
