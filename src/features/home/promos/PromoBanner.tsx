/*
 * Draws one promotion and reports to analytics when it is seen, tapped or closed, each time under
 * the banner's name. It keeps no state: closing only calls onDismiss, and the banner stays until
 * its parent stops rendering it.
 */
import { X } from 'lucide';
import { Tappable } from '#design/buttons/Tappable.tsx';
import { TagChip } from '#design/figures/TagChip.tsx';
import { useOnMount } from '#design/hooks/useEffectWhen.ts';
import { Icon } from '#design/images/Icon.tsx';
import { FittedText } from '#design/text/FittedText.tsx';
import { commonTexts } from '#l10n/common.ts';
import { logAnalyticsEvent } from '#telemetry/analytics.ts';
import css from './PromoBanner.module.css';

export interface PromoBannerProps {
  /** Name of the banner in analytics. */
  readonly name: string;
  /**
   * Without a label, no chip is drawn.
   */
  readonly label?: string | undefined;
  readonly title: string;
  readonly subtitle: string;
  /** Class that sets the image. */
  readonly className: string | undefined;
  readonly onTap: () => void;
  /** Undefined if the member can't close the banner. */
  readonly onDismiss?: (() => void) | undefined;
}

/** A promotion with a text on an image. */
export function PromoBanner(banner: PromoBannerProps) {
  // The default keeps the word "undefined" out of the class attribute below.
  const { name, label, title, subtitle, className = '', onTap, onDismiss } = banner;
  // Logged once per mount, not on every render.
  useOnMount(() => logAnalyticsEvent('homePromoBannerViewed', { banner: name }));
  // Logs first, as onTap may leave the page.
  const open = () => {
    logAnalyticsEvent('homePromoBannerClicked', { banner: name });
    onTap();
  };
  const dismiss = () => {
    logAnalyticsEvent('bannerDismissed', { type: name });
    onDismiss?.();
  };
  // The close button stands beside the tappable banner, not inside it, so a tap on it doesn't also
  // open the promotion.
  return (
    <div className={css.frame}>
      <Tappable feedback="scale" onTap={open} className={`${css.banner} ${className}`}>
        {label && <TagChip text={label} className={css.label} />}
        <span className={css.title}>
          <FittedText lines={2} smallest={16}>
            {title}
          </FittedText>
        </span>
        <span className={css.subtitle}>{subtitle}</span>
      </Tappable>
      {onDismiss && (
        <Tappable label={`${commonTexts.close}: ${title}`} onTap={dismiss} className={css.close}>
          <Icon of={X} size={20} />
        </Tappable>
      )}
    </div>
  );
}
