import { useEffect, useRef } from 'react';
import { painted } from '#host/idle.ts';
import { recommendedGoalsWishes } from '../openExplore.ts';
import css from './GoalsPlace.module.css';

/** Stands before the recommended goals, to which a notification may lead. */
export function GoalsPlace() {
  const place = useRef<HTMLDivElement>(null);
  useEffect(
    () =>
      recommendedGoalsWishes.open(async () => {
        await painted(); // the tab has just been opened
        place.current?.scrollIntoView();
      }),
    [],
  );
  return <div ref={place} className={css.place} />;
}
