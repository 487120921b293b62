import type { ReactNode } from 'react';
import type { Movement } from '#models/catalogue/movement.ts';
import type { MovementGroups } from './movementGroups.ts';
import css from './MovementSections.module.css';

interface MovementSectionsProps {
  readonly groups: MovementGroups;
  /** Draws a row, with its key. */
  readonly children: (movement: Movement) => ReactNode;
}

/** Movements from A to Z, below their letters. */
export const MovementSections = ({ groups, children }: MovementSectionsProps) =>
  Array.from(groups, ([letter, movements]) => (
    <section key={letter} aria-label={letter} className={css.group}>
      <h2 className={css.letter}>{letter}</h2>
      {movements.map(children)}
    </section>
  ));
