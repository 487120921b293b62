import type { AnimationEvent, ReactNode } from 'react';
import { useState } from 'react';
import css from './CrossFade.module.css';

interface CrossFadeProps {
  /** Content with another number takes the place of the present one. */
  readonly turn: number;
  readonly children: ReactNode;
}

interface Layer {
  readonly turn: number;
  readonly content: ReactNode;
}

/** Lets new content fade in over the old, which stays until then, out of reach. */
export function CrossFade({ turn, children }: CrossFadeProps) {
  const [last, setLast] = useState<Layer>({ turn, content: children });
  const [old, setOld] = useState<readonly Layer[]>([]);
  if (last.content !== children) {
    setLast({ turn, content: children });
    if (last.turn !== turn) setOld([...old, last]);
  }
  const dropOld = ({ target, currentTarget }: AnimationEvent) => {
    if (target === currentTarget) setOld([]);
  };
  return (
    <div className={css.layers}>
      {[...old, { turn, content: children }].map((layer) => (
        <div
          key={layer.turn}
          inert={layer.turn !== turn}
          className={css.layer}
          onAnimationEnd={layer.turn === turn ? dropOld : undefined}
        >
          {layer.content}
        </div>
      ))}
    </div>
  );
}
