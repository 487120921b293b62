/*
 * Draws a coach's image at a given pixel size, either plain or inside a control that opens the
 * coach's page. The tappable version keeps `breadcrumbs` and `place` for itself and passes the
 * remaining props to the plain one, so a prop added to `CoachAvatarProps` reaches the image
 * without further changes.
 */
import type { Coach } from '#models/catalogue/coach.ts';
import { coachDisplayName } from '#models/catalogue/coach.ts';
import type { EventBreadcrumbs } from '#models/telemetry/events.ts';
import { goTo } from '#navigation/navigator.ts';
import type { CtaAnalytics } from '../buttons/reportTap.ts';
import { Tappable } from '../buttons/Tappable.tsx';
import { AssetImage } from '../images/AssetImage.tsx';
import { slugify } from '../testKey.ts';
import css from './CoachAvatar.module.css';

interface CoachAvatarProps {
  readonly coach: Coach;
  /** Diameter in pixels. */
  readonly size: number;
}

export const CoachAvatar = ({ coach, size }: CoachAvatarProps) => (
  <span
    data-testid={`e2e:${slugify(coach.name)}-coach-avatar`}
    className={css.avatar}
    style={{ width: size, height: size }}
  >
    <AssetImage assetId={coach.assetId} />
  </span>
);

interface TappableCoachAvatarProps extends CoachAvatarProps {
  readonly breadcrumbs?: EventBreadcrumbs | undefined;
  /** The page and tab that contain the avatar, for analytics. */
  readonly place?: Pick<CtaAnalytics, 'screenTitle' | 'screenTab'> | undefined;
}

/** A coach's avatar that opens the coach's page. */
export function TappableCoachAvatar({ breadcrumbs, place, ...avatar }: TappableCoachAvatarProps) {
  // Serves both as the control's label and as the button text in analytics. The test key inside is
  // built from `coach.name` instead, so the two can differ.
  const name = coachDisplayName(avatar.coach);
  return (
    <Tappable
      label={name}
      cta={{ buttonText: name, destination: 'Coach Profile', ...place }}
      onTap={() => goTo('coachProfile', { coachId: avatar.coach.id, extra: breadcrumbs })}
    >
      <CoachAvatar {...avatar} />
    </Tappable>
  );
}
