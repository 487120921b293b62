/*
 * Shows the current record of one measure, with the date of the first set and the gain since the
 * first record. The names, explanations and number formats come from movementMeasures, so the
 * header has no layout of its own for a measure.
 */
import { InfoButton } from '#design/buttons/InfoButton.tsx';
import { NumberWithUnitText } from '#design/figures/NumberWithUnitText.tsx';
import { showAlert } from '#design/layer/showAppModal.tsx';
import { formatDate } from '#l10n/format.ts';
import { progressTexts } from '#l10n/progress.ts';
import type { PersonalRecordType } from '#models/catalogue/movementSet.ts';
import type { PersonalRecordStatistic } from '#models/progress/movementStatistics.ts';
import { movementMeasures } from '../movementMeasures.ts';
import css from './MovementProgress.module.css';

interface RecordHeaderProps {
  readonly type: PersonalRecordType;
  readonly record: PersonalRecordStatistic;
}

/** The member's personal record, and the improvement since the first one. */
export function RecordHeader({ type, record }: RecordHeaderProps) {
  const { firstPr = 0, currentPr, firstSetDate } = record;
  const { name, recordName, infoTitle, info, shownValue, valueText } = movementMeasures[type];
  const measure = type === 'strength' ? progressTexts.oneRepMax : name;
  // The gain is a rounded percentage: from 80 to 100 it is 20 * 100 / 80 = 25. A first record of 0
  // gives no gain, as it would be the divisor, and a gain of 0 or less isn't shown.
  const gain = firstPr > 0 ? Math.round(((currentPr - firstPr) * 100) / firstPr) : 0;
  // Relies on a single space between number and unit; a text without a space leaves the unit
  // undefined.
  const [figure, unit] = valueText(shownValue(currentPr)).split(' ');
  return (
    <div className={css.record}>
      <div>
        <p className={css.measure}>
          {measure}
          <InfoButton about={measure} onTap={() => void showAlert(infoTitle, info)} />
        </p>
        {firstSetDate !== undefined && (
          <p className={css.caption}>
            {progressTexts.sinceDate(formatDate(firstSetDate, 'MMM dd, yyyy'))}
          </p>
        )}
      </div>
      <div className={css.recordFigure}>
        <p>
          {gain > 0 && (
            <span className={css.gain}>
              +{gain}
              <small>%</small>
            </span>
          )}{' '}
          <NumberWithUnitText value={figure} unit={unit} />
        </p>
        <p className={css.caption}>{recordName}</p>
      </div>
    </div>
  );
}
