/*
 * Lays out the card that goes over a workout photo: a logo, content that depends on the kind of
 * card, and a footer with the member's name and the date. The frame is the same for all kinds, and
 * `contentOf` alone decides what goes in the middle.
 */
import type { ReactNode } from 'react';
import { Logo } from '#design/images/Logo.tsx';
import { formatDate } from '#l10n/format.ts';
import { historyDisplayTime } from '#models/activity/historyTime.ts';
import type { WorkoutHistory } from '#models/activity/workoutHistory.ts';
import { useFromStore } from '#store/appStore.ts';
import { selectSignature } from '#store/member.ts';
import type { SelfieCardKind, SelfieFacts } from '../selfieCards.ts';
import css from './SelfieCard.module.css';
import { AchievementsContent } from './selfieCards/AchievementsContent.tsx';
import { InfoContent, RecordsContent } from './selfieCards/InfoContent.tsx';
import { ScoreContent } from './selfieCards/ScoreContent.tsx';
import { StatsContent } from './selfieCards/StatsContent.tsx';
import { VolumeContent } from './selfieCards/VolumeContent.tsx';

interface SelfieCardProps extends SelfieFacts {
  readonly kind: SelfieCardKind;
}

/**
 * A new kind needs its own case here. Without one the function returns undefined, which React
 * draws as nothing, so the card would look like the `base` card.
 */
function contentOf({ kind, workout, achievements }: SelfieCardProps): ReactNode {
  switch (kind) {
    case 'workoutInfo':
      return <InfoContent workout={workout} />;
    case 'workoutStats':
      return <StatsContent workout={workout} />;
    // This content and the one for `strengthScore` get nothing from the props, so a different
    // `workout` changes just their footer.
    case 'volume':
      return <VolumeContent />;
    case 'strengthScore':
      return <ScoreContent />;
    case 'prs':
      return <RecordsContent workout={workout} />;
    case 'achievements':
      return <AchievementsContent achievements={achievements} />;
    // Leaves the middle empty, but the logo and the footer stay.
    case 'base':
      return null;
  }
}

function Footer({ workout }: { readonly workout: WorkoutHistory }) {
  // May be empty, and then the footer is just the date. The space that separates the two is inside
  // the name's element, so it disappears with the name.
  const name = useFromStore(selectSignature);
  return (
    <p className={css.footer}>
      {name && <span className={css.name}>{name} </span>}
      {formatDate(historyDisplayTime(workout), 'M/d/yy')}
    </p>
  );
}

/** Shows the results of a workout on top of a photo with a width of 390 pixels. */
export const SelfieCard = (props: SelfieCardProps) => (
  <div className={css.card}>
    <Logo className={css.logo} />
    <div className={css.content}>{contentOf(props)}</div>
    <Footer workout={props.workout} />
  </div>
);
