import type { ReactNode } from 'react';
import { useRef } from 'react';
import type { Size } from '#models/size.ts';
import { useSize } from '../measure/useSize.ts';
import css from './FixedSizeScaledView.module.css';

interface FixedSizeScaledViewProps extends Size {
  readonly children: ReactNode;
}

/**
 * Renders its content at a fixed size, regardless of the member's text size, and scales it to fit
 * into the parent.
 */
export function FixedSizeScaledView({ width, height, children }: FixedSizeScaledViewProps) {
  const room = useRef<HTMLDivElement>(null);
  const size = useSize(room);
  const scale = size && Math.min(size.width / width, size.height / height);
  return (
    <div ref={room} className={css.room}>
      <div className={css.content} style={{ width, height, scale }}>
        {children}
      </div>
    </div>
  );
}
