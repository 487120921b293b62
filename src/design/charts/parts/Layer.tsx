import type { ReactNode } from 'react';
import css from './Layer.module.css';

interface LayerProps {
  /** How it comes when the chart is first seen: up from its foot, or from left to right. */
  readonly entrance?: 'grow' | 'reveal' | undefined;
  /** The line that it grows from. */
  readonly foot?: number | undefined;
  readonly children: ReactNode;
}

/** A sheet over the whole chart, or over all that its scroller holds. What it shows is told by the chart's name. */
export const Layer = ({ entrance, foot, children }: LayerProps) => (
  <svg
    aria-hidden
    className={`${css.layer} ${entrance ? css[entrance] : ''}`}
    style={foot === undefined ? undefined : { transformOrigin: `0 ${foot}px` }}
  >
    {children}
  </svg>
);
