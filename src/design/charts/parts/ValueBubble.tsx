import type { CSSProperties } from 'react';
import { Icon } from '#design/images/Icon.tsx';
import type { Point } from '#models/size.ts';
import { Beside } from './Beside.tsx';
import type { ColumnTexts } from './ColumnStrip.tsx';
import type { ValueRange } from './plot.ts';
import css from './ValueBubble.module.css';

interface ValueBubbleProps extends Point {
  /** The texts of the selected column, if there is one. */
  readonly texts: ColumnTexts | undefined;
  readonly within: ValueRange;
  /** Position from which the bubble rises when the chart becomes visible, in pixels. */
  readonly bottom: number;
  /** Relative size. 1 is the normal size. */
  readonly scale: number;
  readonly testKey?: string | undefined;
}

/** A bubble with the title and the value of the selected column. */
export const ValueBubble = ({ texts, bottom, scale, testKey, ...place }: ValueBubbleProps) => (
  <div
    data-testid={testKey}
    className={css.rising}
    style={
      {
        '--px': `min(var(--textPx), ${scale}px)`,
        '--rise': `${bottom - place.y}px`,
      } as CSSProperties
    }
  >
    {texts && (
      <Beside {...place} className={css.bubble}>
        <p className={`${css.title} ${texts.isTitleBold ? css.bold : ''}`}>{texts.title}</p>
        <p className={css.value}>
          {texts.icon && <Icon of={texts.icon} size={11} />}
          {texts.value}
        </p>
      </Beside>
    )}
  </div>
);
