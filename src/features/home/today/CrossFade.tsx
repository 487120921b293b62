import type { AnimationEvent, ReactNode } from 'react';
import { useState } from 'react';
import css from './CrossFade.module.css';

interface CrossFadeProps {
  /** Number of the content. When it changes, the new content fades in. */
  readonly contentKey: number;
  readonly children: ReactNode;
}

interface Layer {
  readonly contentKey: number;
  readonly content: ReactNode;
}

/** Fades new content in over the old one, which can't be used during the animation. */
export function CrossFade({ contentKey, children }: CrossFadeProps) {
  const [last, setLast] = useState<Layer>({ contentKey, content: children });
  const [old, setOld] = useState<readonly Layer[]>([]);
  if (last.content !== children) {
    setLast({ contentKey, content: children });
    if (last.contentKey !== contentKey) setOld([...old, last]);
  }
  const dropOld = ({ target, currentTarget }: AnimationEvent) => {
    if (target === currentTarget) setOld([]);
  };
  return (
    <div className={css.layers}>
      {[...old, { contentKey, content: children }].map((layer) => (
        <div
          key={layer.contentKey}
          inert={layer.contentKey !== contentKey}
          className={css.layer}
          onAnimationEnd={layer.contentKey === contentKey ? dropOld : undefined}
        >
          {layer.content}
        </div>
      ))}
    </div>
  );
}
