/*
 * Lists movements under a heading, or renders nothing at all, not even the heading, if there are
 * none.
 */
import { MovementRow } from '#features/content/MovementRow.tsx';
import type { Movement } from '#models/catalogue/movement.ts';
import css from './MovementSection.module.css';

interface MovementSectionProps {
  readonly title: string;
  readonly movements: readonly Movement[];
  /**
   * Receives the id of the tapped movement. The ids also serve as React keys, so they must be
   * unique within a section.
   */
  readonly onTap: (movementId: string) => void;
}

/** A list of movements with a sticky heading. */
export const MovementSection = ({ title, movements, onTap }: MovementSectionProps) =>
  movements.length > 0 && (
    <section aria-label={title}>
      <h2 className={css.heading}>{title}</h2>
      {movements.map((movement) => (
        <MovementRow key={movement.id} movement={movement} onTap={() => onTap(movement.id)} />
      ))}
    </section>
  );
