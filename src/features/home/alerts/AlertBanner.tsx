/*
 * Lays out one alert as a banner with a picture, a title and an optional subtitle, and reports
 * taps on it to analytics.
 */
import { ChevronRight } from 'lucide';
import type { ReactNode } from 'react';
import { Tappable } from '#design/buttons/Tappable.tsx';
import { Icon } from '#design/images/Icon.tsx';
import { logAnalyticsEvent } from '#telemetry/analytics.ts';
import css from './AlertBanner.module.css';

interface AlertBannerProps {
  readonly picture: ReactNode;
  readonly title: string;
  readonly subtitle?: ReactNode;
  /** Undefined for an alert that opens no page. */
  readonly onTap?: (() => void) | undefined;
  readonly label?: string | undefined;
}

/** An alert at the top of the home page. */
export function AlertBanner({ picture, title, subtitle, onTap, label }: AlertBannerProps) {
  // The event name is the title in lower case, so a title that contains a count or a month gives a
  // different name for each value.
  const open = () => {
    onTap?.();
    logAnalyticsEvent('notificationOpened', {
      notificationType: 'in-app',
      notificationName: title.toLowerCase(),
    });
  };
  // Without onTap, Tappable gets undefined instead of open. Such an alert has no arrow, and no
  // event is logged for it.
  return (
    <Tappable label={label} onTap={onTap && open} className={css.banner}>
      <span className={css.picture}>{picture}</span>
      <span className={css.words}>
        <span className={css.title}>{title}</span>
        {subtitle}
      </span>
      {onTap && <Icon of={ChevronRight} className={css.more} />}
    </Tappable>
  );
}
