import type { CSSProperties } from 'react';
import css from './Ground.module.css';

interface GroundProps {
  /** Of its colour, in degrees. */
  readonly hue: number;
  /** How far the colour goes on from there to the foot of the page. */
  readonly turn?: number;
}

const colours = ({ hue, turn = 30 }: GroundProps) =>
  ({ '--hue': hue, '--turn': turn }) as CSSProperties;

/** The arms of the trainer, line below line, on their way up. */
export const BrandmarkGround = (ground: GroundProps) => (
  <div className={css.ground} style={colours(ground)}>
    <div className={`${css.lines} ${css.arms}`} />
    <div className={css.shade} />
  </div>
);

/** Arrows that lead up. */
export const ArrowGround = (ground: GroundProps) => (
  <div className={css.ground} style={colours(ground)}>
    <div className={`${css.lines} ${css.arrows}`} />
    <div className={css.shade} />
  </div>
);

/** Rays that turn slowly around a light, at the foot of the page or at its top. */
export const BlazeGround = (ground: GroundProps & { readonly isInverted?: boolean }) => (
  <div className={`${css.ground} ${ground.isInverted ? css.inverted : ''}`} style={colours(ground)}>
    <div className={css.rays} />
    <div className={css.light} />
  </div>
);
