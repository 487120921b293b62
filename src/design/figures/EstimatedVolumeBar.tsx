import { commonTexts } from '#l10n/common.ts';
import { formatPounds } from '#l10n/format.ts';
import { InfoButton } from '../buttons/InfoButton.tsx';
import css from './EstimatedVolumeBar.module.css';

interface EstimatedVolumeBarProps {
  /** Undefined while it is unknown. */
  readonly pounds: number | undefined;
  readonly topBorder?: boolean | undefined;
  /** Called when the member taps the info button. */
  readonly onInfo?: (() => void) | undefined;
}

/** Shows the estimated total weight that the member will lift in a workout. */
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
