import { useEffect, useRef } from 'react';
import { painted } from '#host/idle.ts';
import { recommendedGoalsRequests } from '../openExplore.ts';
import css from './GoalsPlace.module.css';

/** A marker above the recommended goals, to which a notification can scroll. */
export function GoalsPlace() {
  const element = useRef<HTMLDivElement>(null);
  useEffect(
    () =>
      recommendedGoalsRequests.open(async () => {
        await painted(); // wait for the layout of the new tab
        element.current?.scrollIntoView();
      }),
    [],
  );
  return <div ref={element} className={css.place} />;
}
