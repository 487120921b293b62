import { ContentRow } from '#design/cards/ContentRow.tsx';
import { Section } from '#design/screen/Section.tsx';
import { EarnedItem } from '#features/achievements/AchievementItems.tsx';
import { commonTexts } from '#l10n/common.ts';
import { useFromStore } from '#store/appStore.ts';

/** What the member has earned in the month, the latest first. */
export function MonthAchievements({ month }: { readonly month: string }) {
  const earned = useFromStore((state) => state.monthlyAchievements?.get(month)) ?? [];
  if (earned.length === 0) return null;
  return (
    <Section title={commonTexts.numAchievements(earned.length)}>
      <ContentRow itemWidth={93}>
        {earned.toReversed().map((one, at) => (
          <EarnedItem key={at} entries={[one]} />
        ))}
      </ContentRow>
    </Section>
  );
}
