import type { CSSProperties } from 'react';
import { Icon } from '#design/images/Icon.tsx';
import type { Point } from '#models/size.ts';
import { Beside } from './Beside.tsx';
import type { ColumnTexts } from './ColumnStrip.tsx';
import type { Range } from './plot.ts';
import css from './ValueBubble.module.css';

interface ValueBubbleProps extends Point {
  /** Of the chosen column, if there is one. */
  readonly texts: ColumnTexts | undefined;
  readonly within: Range;
  /** From where it rises when the chart is first seen. */
  readonly foot: number;
  /** Its share of the usual size. */
  readonly scale: number;
  readonly testKey?: string | undefined;
}

/** Says what the chosen column stands for. */
export const ValueBubble = ({ texts, foot, scale, testKey, ...place }: ValueBubbleProps) => (
  <div
    data-testid={testKey}
    className={css.rising}
    style={
      {
        '--px': `min(var(--textPx), ${scale}px)`,
        '--rise': `${foot - place.y}px`,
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
