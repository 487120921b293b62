import { commonTexts } from '#l10n/common.ts';
import { formatPounds } from '#l10n/format.ts';
import { InfoButton } from '../buttons/InfoButton.tsx';
import css from './EstimatedVolumeBar.module.css';

interface EstimatedVolumeBarProps {
  readonly pounds: number;
  readonly topBorder?: boolean | undefined;
  /** Explains the figure. */
  readonly onInfo?: (() => void) | undefined;
}

/** How much a workout will lift in all. */
export const EstimatedVolumeBar = ({
  pounds,
  topBorder = false,
  onInfo,
}: EstimatedVolumeBarProps) => (
  <div className={`${css.bar} ${topBorder ? css.topBorder : ''}`}>
    <span className={css.volume}>{formatPounds(pounds)}</span>
    <span className={css.name}>{commonTexts.estimatedVolume}</span>
    {onInfo && (
      <span className={css.info}>
        <InfoButton about={commonTexts.estimatedVolume} onTap={onInfo} />
      </span>
    )}
  </div>
);
