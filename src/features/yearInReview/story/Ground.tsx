import type { CSSProperties } from 'react';
import css from './Ground.module.css';

interface GroundProps {
  /** Hue of the background, in degrees. */
  readonly hue: number;
  /** Change of the hue towards the bottom of the page, in degrees. */
  readonly turn?: number;
}

const colors = ({ hue, turn = 30 }: GroundProps) =>
  ({ '--hue': hue, '--turn': turn }) as CSSProperties;

/** A background with lines in the shape of the trainer's arms, which move up. */
export const BrandmarkGround = (ground: GroundProps) => (
  <div className={css.ground} style={colors(ground)}>
    <div className={`${css.lines} ${css.arms}`} />
    <div className={css.shade} />
  </div>
);

/** A background with arrows that move up. */
export const ArrowGround = (ground: GroundProps) => (
  <div className={css.ground} style={colors(ground)}>
    <div className={`${css.lines} ${css.arrows}`} />
    <div className={css.shade} />
  </div>
);

/**
 * A background with rays that rotate slowly around a light at the bottom of the page, or at the top
 * if `isInverted` is true.
 */
export const BlazeGround = (ground: GroundProps & { readonly isInverted?: boolean }) => (
  <div className={`${css.ground} ${ground.isInverted ? css.inverted : ''}`} style={colors(ground)}>
    <div className={css.rays} />
    <div className={css.light} />
  </div>
);
