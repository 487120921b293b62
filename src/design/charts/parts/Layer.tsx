import type { ReactNode } from 'react';
import css from './Layer.module.css';

interface LayerProps {
  /** The animation when the chart becomes visible: up from the baseline, or from left to right. */
  readonly entrance?: 'grow' | 'reveal' | undefined;
  /** Position of the baseline from which the layer grows, in pixels. */
  readonly bottom?: number | undefined;
  readonly children: ReactNode;
}

/**
 * An SVG that covers the whole chart, or all of its scrolled content. It is hidden from screen
 * readers, which read the label of the chart.
 */
export const Layer = ({ entrance, bottom, children }: LayerProps) => (
  <svg
    aria-hidden
    className={`${css.layer} ${entrance ? css[entrance] : ''}`}
    style={bottom === undefined ? undefined : { transformOrigin: `0 ${bottom}px` }}
  >
    {children}
  </svg>
);
