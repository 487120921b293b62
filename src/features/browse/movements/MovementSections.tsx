import type { ReactNode } from 'react';
import type { Movement } from '#models/catalogue/movement.ts';
import type { MovementGroups } from './movementGroups.ts';
import css from './MovementSections.module.css';

interface MovementSectionsProps {
  readonly groups: MovementGroups;
  /** Renders a row. It needs a `key`. */
  readonly children: (movement: Movement) => ReactNode;
}

/** Movements in alphabetical order, grouped by their first letter. */
export const MovementSections = ({ groups, children }: MovementSectionsProps) =>
  Array.from(groups, ([letter, movements]) => (
    <section key={letter} aria-label={letter} className={css.group}>
      <h2 className={css.letter}>{letter}</h2>
      {movements.map(children)}
    </section>
  ));
