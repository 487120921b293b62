/*
 * Finds the achievements to show, by id or by name, and displays them as swipeable pages with
 * their dates and a share button. The screen loads and selects the data, and Details keeps the
 * scroll position, from which the texts, the dots and the shared entry follow. Opening the page
 * also marks its achievements as viewed in the store, which is why the state for new ones is
 * captured at the start.
 */
import { useState } from 'react';
import { AppButton } from '#design/buttons/AppButton.tsx';
import { PageDots } from '#design/figures/PageDots.tsx';
import { useEffectWhen } from '#design/hooks/useEffectWhen.ts';
import { useLoad } from '#design/hooks/useLoad.ts';
import { useTask } from '#design/hooks/useTask.ts';
import { useNarrowScreen } from '#design/measure/screenWidth.ts';
import { AsyncContent, PageSpinner } from '#design/screen/AsyncContent.tsx';
import { PageScaffold } from '#design/screen/PageScaffold.tsx';
import { PageHeading } from '#design/text/PageHeading.tsx';
import { commonTexts } from '#l10n/common.ts';
import { formatDate } from '#l10n/format.ts';
import { summariesTexts } from '#l10n/summaries.ts';
import { highlightKindOf } from '#models/progress/highlightKind.ts';
import type { PageProps } from '#navigation/routes.ts';
import { storeActions, useFromStore } from '#store/appStore.ts';
import { useMemberId } from '#store/member.ts';
import { selectMemberAchievements } from '#store/selectors.ts';
import { logAnalyticsEvent } from '#telemetry/analytics.ts';
import { AchievementCarousel } from './AchievementCarousel.tsx';
import css from './AchievementDetails.module.css';
import { loadEarningWorkouts, loadOwnAchievements, MAX_DATES } from './achievementRequests.ts';
import type { Earned } from './earnedAchievements.ts';
import { earnedAchievements, earnedDates } from './earnedAchievements.ts';
import { MilestoneIntro } from './MilestoneIntro.tsx';
import { isSharedWithPhoto, shareAchievement } from './shareAchievement.tsx';

/** The number of times that an achievement was earned, and the latest dates. */
function Dates({ earned }: { readonly earned: Earned }) {
  // The result isn't read here. The dates are derived from the workout details in the store, so
  // they update when those change.
  useLoad(loadEarningWorkouts, useMemberId(), earned[0].achievementId);
  const dates = earnedDates(
    earned,
    useFromStore((state) => state.workoutHistoryDetails),
  );
  // A narrow screen shows one date at most. The text for further dates subtracts the number shown:
  // with 10 earned and 1 shown, it counts 9 more.
  const shown = dates.slice(0, useNarrowScreen() ? 1 : MAX_DATES);
  return (
    <div className={css.dates}>
      {earned.length > 1 && <p>{summariesTexts.earnedXTimes(earned.length)}</p>}
      {shown.map((date, index) => (
        <p key={index}>{formatDate(date, 'MMMM d, y')}</p>
      ))}
      {earned.length > MAX_DATES && <p>{commonTexts.plusXMore(earned.length - shown.length)}</p>}
    </div>
  );
}

/**
 * Reports a milestone by its kind, and an entry without achievement data or without a kind as a
 * badge.
 */
function reportPage([{ name, achievement }]: Earned): void {
  const kind = achievement && highlightKindOf(achievement);
  logAnalyticsEvent('achievementCarouselPageChanged', {
    achievementType: kind ? `${kind} milestone` : 'badge',
    achievementName: name,
  });
}

interface DetailsProps {
  readonly achievements: readonly Earned[];
  readonly initialPage: number;
}

/**
 * Needs at least one achievement and an initial page within the list, because the first entry is
 * read without a check.
 */
function Details({ achievements, initialPage }: DetailsProps) {
  // While the viewed ids are unknown, the achievements count as unseen.
  const hasUnseen = useFromStore(({ viewedAchievementIds: viewed }) =>
    achievements.some(([{ achievementId }]) => !viewed?.has(achievementId)),
  );
  // More achievements may arrive from the server.
  useEffectWhen(hasUnseen, () => storeActions().achievementsViewed(achievements.flat()));
  // Keeps the value of the first render. Marking the achievements as viewed turns hasUnseen false,
  // which would otherwise remove the intro and the styling for new achievements right after
  // opening.
  const [isNew] = useState(hasUnseen);
  const first = achievements[initialPage]![0].achievement;
  // Only the achievement on the initial page decides on the intro, even if another one is the
  // unseen one.
  const milestone = isNew && first ? highlightKindOf(first) : undefined;

  // This is the scroll position, so it can be a fraction.
  const [index, setIndex] = useState(initialPage);
  // An achievement disappears if its workout is deleted.
  const position = Math.min(index, achievements.length - 1);
  // The page changes halfway through a swipe, where the texts are invisible. At position 0.4 the
  // page is 0 and the opacity is 1 - 2 * 0.4 = 0.2; at 0.5 the opacity is 0 and the page becomes
  // 1.
  const page = Math.round(position);
  const move = (next: number) => {
    // Scrolling calls this many times per swipe, but only a change of the rounded page is
    // reported. Moving from 0.4 to 0.6 reports page 1, and going on to 1 reports nothing more.
    if (Math.round(next) !== page) reportPage(achievements[Math.round(next)]!);
    setIndex(next);
  };
  const earned = achievements[page]!;
  const [entry] = earned;

  // Shares the entry of the current page, not the one that was opened first.
  const [sharing, share] = useTask((context) => shareAchievement(context, entry));
  const label = isSharedWithPhoto(entry) ? commonTexts.next : commonTexts.share;
  return (
    <div className={`${css.details} ${isNew ? css.new : ''} ${milestone ? css.afterIntro : ''}`}>
      {milestone && <MilestoneIntro kind={milestone} />}
      <AchievementCarousel achievements={achievements} initialPage={initialPage} onMoved={move} />
      {/* Fades the text out and in while the member swipes. */}
      <div className={css.texts} style={{ opacity: 1 - 2 * Math.abs(position - page) }}>
        <PageHeading className={css.name}>{entry.name}</PageHeading>
        <p className={css.description}>{entry.achievement?.description ?? entry.description}</p>
        <Dates earned={earned} />
      </div>
      {achievements.length > 1 && (
        <div className={css.dots}>
          <PageDots count={achievements.length} current={page} />
        </div>
      )}
      <AppButton
        label={label}
        kind="transparent"
        minWidth={189}
        loading={sharing.busy}
        onTap={() => void share()}
        cta={{ buttonText: label, destination: 'Media Share' }}
        className={css.share}
      />
    </div>
  );
}

/** One or more achievements of the member, with the dates on which they were earned. */
export function AchievementDetailsScreen({
  achievementName,
  initialPage,
  extra,
  replace,
}: PageProps<'achievementDetails'>) {
  const load = useLoad(loadOwnAchievements, useMemberId());
  const known = useFromStore(selectMemberAchievements);
  const named = known?.filter(({ name }) => name === achievementName);
  // Ids passed by the opener win over the name, which matches every known achievement called that.
  // With neither, the list is empty.
  const ids = extra?.achievementIds ?? named?.map(({ achievementId }) => achievementId) ?? [];
  const achievements = known && earnedAchievements(known, ids);
  // The initial page counts within the ids, but Details needs a position among the grouped
  // achievements. If no group starts with that id, the result is -1, which is raised to 0 below.
  const first = achievements?.findIndex(([one]) => one.achievementId === ids[initialPage]) ?? 0;
  // Waits for the load to end, because an empty result may only mean that the achievement hasn't
  // arrived yet. If the achievements are still unknown after that, the comparison is false and the
  // page stays.
  const isUnearned = !load.busy && achievements?.length === 0;
  useEffectWhen(isUnearned, () => replace('allAchievements', {}));
  return (
    <PageScaffold testKey="e2e:achievement-details-screen" edgeToEdge className={css.page}>
      <AsyncContent load={load} value={achievements} empty={<PageSpinner />}>
        {(all) => <Details achievements={all} initialPage={Math.max(first, 0)} />}
      </AsyncContent>
    </PageScaffold>
  );
}
