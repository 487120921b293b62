/*
 * Shows a ring with the completed workout days of the new member challenge, its name and the time
 * left. The enrollment from the store decides whether the tile exists at all; the days left are
 * derived from it and the clock.
 */
import { useClockValue } from '#design/hooks/useClockValue.ts';
import { ChallengeProgressRing } from '#features/challenges/ChallengeProgressRing.tsx';
import { daysLeft, selectNewMemberChallenge } from '#features/challenges/newMemberChallenge.ts';
import { homeTexts } from '#l10n/home.ts';
import { useFromStore } from '#store/appStore.ts';
import { HomeCard } from './HomeCard.tsx';
import css from './NewMemberChallengeTile.module.css';

/** The progress in the challenge for new members, and the remaining days. */
export function NewMemberChallengeTile() {
  const enrollment = useFromStore((state) => selectNewMemberChallenge(state));
  // Has to stay above the early return, since hooks must run in the same order on each render.
  // Without an enrollment the value is undefined.
  const left = useClockValue(() => enrollment && daysLeft(enrollment, new Date()));
  if (!enrollment) return null;
  // An enrollment without progress counts as 0 days with an unknown target. The subtitle is then
  // left out, whereas 0 days left would still show it.
  const { days = 0, target } = enrollment.progress?.workoutDays ?? {};
  return (
    <HomeCard label={homeTexts.challenge} className={css.tile}>
      <ChallengeProgressRing filled={days} segments={target}>
        <b className={css.days}>{days}</b>
      </ChallengeProgressRing>
      <div>
        <span className={css.caption}>{homeTexts.challenge}</span>
        <h2 className={css.name}>{enrollment.challenge?.name}</h2>
        {left !== undefined && target !== undefined && (
          <p className={css.subtitle}>{homeTexts.newMemberChallengeSubtitle(left, days, target)}</p>
        )}
      </div>
    </HomeCard>
  );
}
