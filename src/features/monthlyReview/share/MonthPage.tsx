/*
 * Provides the common frame and the number blocks from which the shared images of a month are
 * composed. MonthPage wraps its children in a Still under a month heading, with an optional
 * picture behind them. The volume and time blocks format their value and leave the layout to
 * PageFigure, while FigureRow is the compact form for lists. In both layouts an increase is
 * printed only when it is above zero.
 */
import type { ReactNode } from 'react';
import { AssetImage } from '#design/images/AssetImage.tsx';
import { Still } from '#features/yearInReview/story/Still.tsx';
import { commonTexts } from '#l10n/common.ts';
import { formatDate, formatTotalTime, formatWholeNumber } from '#l10n/format.ts';
import { progressTexts } from '#l10n/progress.ts';
import type { Compared, MonthFigures } from '../monthFigures.ts';
import css from './MonthPages.module.css';

interface MonthPageProps {
  /**
   * A day in the month; the heading prints its month and year only.
   */
  readonly month: string;
  /** Asset id of an image that fills the background. */
  readonly picture?: string | undefined;
  /**
   * Adds the centered style; by default the page goes without it.
   */
  readonly isCentered?: boolean | undefined;
  readonly children: ReactNode;
}

/** The layout of a shared image of the month. */
export const MonthPage = ({ month, picture, isCentered = false, children }: MonthPageProps) => (
  <Still>
    {picture !== undefined && <AssetImage assetId={picture} />}
    <div
      className={`${css.page} ${picture === undefined ? '' : css.shaded} ${isCentered ? css.centered : ''}`}
    >
      <h2 className={css.month}>{progressTexts.monthReview(formatDate(month, 'MMMM y'))}</h2>
      {children}
    </div>
  </Still>
);

/**
 * The value arrives already formatted, so this block can show counts, weights and durations alike.
 */
interface FigureProps {
  readonly value: string;
  readonly unit?: string | undefined;
  /** Increase from the previous month, in percent. */
  readonly gain: number;
  readonly name: string;
}

/**
 * The increase and the unit share one element beside the number. A gain of 12 reads "+12%", and a
 * gain of 0 leaves just the unit, if there is one.
 */
export const PageFigure = ({ value, unit, gain, name }: FigureProps) => (
  <div>
    <p className={css.figure}>
      {value}
      <span className={css.beside}>
        {gain > 0 && <span className={css.gain}>+{gain}%</span>}
        {unit}
      </span>
    </p>
    <p className={css.name}>{name}</p>
  </div>
);

/**
 * Takes a whole property of the month's figures, so callers can spread the figures object into it.
 */
export const PageVolume = ({ volume: { value, gain } }: Pick<MonthFigures, 'volume'>) => (
  <PageFigure
    value={formatWholeNumber(value)}
    unit={commonTexts.lbs}
    gain={gain}
    name={commonTexts.totalVolume}
  />
);

export const PageTime = ({ time: { value, gain } }: Pick<MonthFigures, 'time'>) => (
  <PageFigure value={formatTotalTime(value)} gain={gain} name={progressTexts.totalTime} />
);

/** Shows a value in one row, in place of a missing highlight. */
export const FigureRow = ({
  name,
  of: { value, gain },
}: {
  readonly name: string;
  /**
   * The raw value with its gain; unlike PageFigure, the row does the number formatting itself.
   */
  readonly of: Compared;
}) => (
  <div className={css.row}>
    {name}
    <span className={css.rowFigure}>
      {formatWholeNumber(value)}
      {gain > 0 && <span className={css.gain}> +{gain}%</span>}
    </span>
  </div>
);
