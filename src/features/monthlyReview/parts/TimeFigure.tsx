/*
 * Formats a compared duration as text, with a fixed "0h 0m" for zero, and hands it to Figure with
 * its gain.
 */
import { formatTotalTime } from '#l10n/format.ts';
import type { Compared } from '../monthFigures.ts';
import { Figure } from './Figure.tsx';

interface TimeFigureProps {
  readonly time: Compared;
  readonly caption: string;
  readonly isTile?: boolean | undefined;
}

export const TimeFigure = ({ time, ...figure }: TimeFigureProps) => (
  <Figure
    {...figure}
    value={time.value === 0 ? '0h 0m' : formatTotalTime(time.value)}
    gain={time.gain}
  />
);
