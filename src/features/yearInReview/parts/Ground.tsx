import type { CSSProperties } from 'react';
import css from './Ground.module.css';

interface GroundProps {
  /** Of its colour, in degrees. */
  readonly hue: number;
}

const colour = (hue: number) => ({ '--hue': hue }) as CSSProperties;

/** The arms of the trainer, line below line, on their way up. */
export const BrandmarkGround = ({ hue }: GroundProps) => (
  <div className={css.ground} style={colour(hue)}>
    <div className={`${css.lines} ${css.arms}`} />
    <div className={css.shade} />
  </div>
);

/** Arrows that lead up. */
export const ArrowGround = ({ hue }: GroundProps) => (
  <div className={css.ground} style={colour(hue)}>
    <div className={`${css.lines} ${css.arrows}`} />
    <div className={css.shade} />
  </div>
);

/** Rays that turn slowly around a light, at the foot of the page or at its top. */
export const BlazeGround = ({
  hue,
  isInverted = false,
}: GroundProps & { isInverted?: boolean }) => (
  <div className={`${css.ground} ${isInverted ? css.inverted : ''}`} style={colour(hue)}>
    <div className={css.rays} />
    <div className={css.light} />
  </div>
);
