import type { AnimationEvent, ReactNode } from 'react';
import { useState } from 'react';
import css from './CrossFade.module.css';

interface CrossFadeProps {
  /** Number of the content. When it changes, the new content fades in. */
  readonly turn: number;
  readonly children: ReactNode;
}

interface Layer {
  readonly turn: number;
  readonly content: ReactNode;
}

/** Fades new content in over the old one, which can't be used during the animation. */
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
