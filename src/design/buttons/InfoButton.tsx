import { Info } from 'lucide';
import { commonTexts } from '#l10n/common.ts';
import { Icon } from '../images/Icon.tsx';
import css from './InfoButton.module.css';
import type { CtaAnalytics } from './reportTap.ts';
import { Tappable } from './Tappable.tsx';

interface InfoButtonProps {
  /** The value or setting that the button explains, for screen readers. */
  readonly about: string;
  /** Usually `() => showAppModal({ title, message })`. */
  readonly onTap: () => void;
  /** Pass `{}` if the action reports itself. */
  readonly cta?: CtaAnalytics | undefined;
  readonly testKey?: string | undefined;
}

/** Explains the value or setting beside it. */
export const InfoButton = ({
  about,
  onTap,
  cta = { buttonText: commonTexts.moreInfo },
  testKey,
}: InfoButtonProps) => (
  <Tappable
    label={`${commonTexts.moreInfo}: ${about}`}
    onTap={onTap}
    cta={cta}
    testKey={testKey}
    className={css.button}
  >
    <Icon of={Info} size={20} />
  </Tappable>
);
