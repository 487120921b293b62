import type { ComponentProps } from 'react';
import { use } from 'react';
import { TimedElement } from '#design/motion/TimedElement.tsx';
import { StoryTime } from './storyTime.ts';

/** Animates its content onto a page of a story. */
export function Enter(entrance: Omit<ComponentProps<typeof TimedElement>, 'total' | 'isStill'>) {
  const seconds = use(StoryTime);
  return (
    <TimedElement total={(seconds ?? 0) * 1_000} isStill={seconds === undefined} {...entrance} />
  );
}
