/*
 * Turns a month's figures into a series of still pictures and opens the share screen with them.
 * The figures come from the caller, while movement, coach and achievements are looked up in the
 * store at the moment of the call. Each picture is a Page with a month heading, and most of the
 * content is Facts, pairs of a value and its name. Pictures without data are dropped before the
 * cards are handed to the navigator.
 */
import type { ReactNode } from 'react';
import { MonthGrid } from '#design/calendar/MonthGrid.tsx';
import { AssetImage } from '#design/images/AssetImage.tsx';
import { EarnedBadge } from '#features/achievements/AchievementBadge.tsx';
import { BrandmarkGround } from '#features/yearInReview/story/Ground.tsx';
import { STILL, Still } from '#features/yearInReview/story/Still.tsx';
import { commonTexts } from '#l10n/common.ts';
import { formatDate, formatWholeNumber, hoursMinutesParts } from '#l10n/format.ts';
import { progressTexts } from '#l10n/progress.ts';
import { detailsTexts } from '#l10n/details.ts';
import { summariesTexts } from '#l10n/summaries.ts';
import { coachDisplayName } from '#models/catalogue/coach.ts';
import { goTo } from '#navigation/navigator.ts';
import { selectFromStore } from '#store/appStore.ts';
import type { MonthFigures } from './monthFigures.ts';
import css from './shareMonthlyReview.module.css';

/**
 * The picture is an asset id, and leaving it out selects the plain background.
 */
interface PageProps {
  readonly month: string;
  readonly picture?: string | undefined;
  readonly children: ReactNode;
}

/**
 * The background depends on undefined alone. A movement or coach without an image therefore still
 * gets a page, on the brandmark ground instead of a photo.
 */
const Page = ({ month, picture, children }: PageProps) => (
  <Still>
    {picture === undefined ? <BrandmarkGround hue={224} /> : <AssetImage assetId={picture} />}
    <div className={css.page}>
      <h2 className={css.month}>{formatDate(month, 'MMMM y')}</h2>
      {children}
    </div>
  </Still>
);

/**
 * The value must already be text: callers format numbers first, and names of movements and coaches
 * pass through as they are.
 */
const Fact = ({ value, name }: { readonly value: string; readonly name: string }) => (
  <p className={css.fact}>
    <span className={css.value}>{value}</span>
    <span className={css.name}>{name}</span>
  </p>
);

/** Lets the member share the month, in pictures of what there was in it. */
export function shareMonthlyReview(month: string, figures: MonthFigures): void {
  const { volume, time, workouts, activeDays, strengthScore, topMovementId = '' } = figures;
  // The identity selector returns the whole state, from which three maps are taken. This is a
  // single read and not a subscription, so the pictures stay as they were when sharing began.
  const { movements, monthlyTopCoaches, monthlyAchievements } = selectFromStore((state) => state);
  const movement = movements?.get(topMovementId);
  // Takes the first entry of the month's list, with or without an image. If the month has no list,
  // the empty array makes the coach undefined and the page is skipped.
  const [coach] = monthlyTopCoaches?.get(month) ?? [];
  const achievements = monthlyAchievements?.get(month) ?? [];
  // The order here is the order of the cards. The overview omits the volume when it is zero but
  // keeps time and workouts, so it is never empty. The coach page needs both a coach and some
  // volume. Of the achievements, the first eight are drawn, in stored order and with repeats.
  const pages = [
    <Page key="overview" month={month}>
      {volume.value > 0 && (
        <Fact value={formatWholeNumber(volume.value)} name={commonTexts.totalVolume} />
      )}
      <Fact value={hoursMinutesParts(time.value).join(' ')} name={progressTexts.totalTime} />
      <Fact
        value={formatWholeNumber(workouts.value)}
        name={detailsTexts.workoutsOnWexal(workouts.value)}
      />
    </Page>,
    <Page key="calendar" month={month}>
      <MonthGrid lastDay={month} solidDays={figures.trained} greyDays={figures.trainedElsewhere} />
      <Fact value={formatWholeNumber(activeDays.value)} name={progressTexts.activeDaysOnWexal} />
    </Page>,
    movement && (
      <Page key="movement" month={month} picture={movement.imageAssetId}>
        <Fact value={movement.name} name={summariesTexts.mostPerformedMovement} />
      </Page>
    ),
    volume.value > 0 && coach && (
      <Page key="coach" month={month} picture={coach.assetId}>
        <Fact value={coachDisplayName(coach)} name={progressTexts.coachOfTheMonth} />
      </Page>
    ),
    achievements.length > 0 && (
      <Page key="achievements" month={month}>
        <ul className={css.badges}>
          {achievements.slice(0, 8).map((one, at) => (
            <li key={at}>
              <span className={css.badge}>
                <EarnedBadge entry={one} />
              </span>
              {one.name}
            </li>
          ))}
        </ul>
      </Page>
    ),
    strengthScore.value > 0 && (
      <Page key="strengthScore" month={month}>
        <Fact value={formatWholeNumber(strengthScore.value)} name={commonTexts.strengthScore} />
      </Page>
    ),
  ];
  // Failed conditions have left false or undefined in the list. Filtering comes before the
  // mapping, because afterwards each entry would be a truthy object and an empty card would
  // remain.
  goTo('mediaShare', {
    extra: {
      title: commonTexts.share,
      cards: pages.filter(Boolean).map((content) => ({ content })),
      layoutName: 'Monthly Review',
      sharedProperties: { sharedItem: commonTexts.monthlyReview },
      // One fixed name serves all cards, whichever of them is shared.
      fileNameFor: () => 'monthly_review.png',
      shareTitle: commonTexts.monthlyReview,
      storySize: STILL,
    },
  });
}
