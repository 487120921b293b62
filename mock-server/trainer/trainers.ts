/*
 * Keeps the latest trainer of each member per mock database, and maps action names to functions
 * that replace it, drop its link or turn it off. The actions that turn on a trainer differ only in
 * how its workout ends.
 */
import type { MockDatabase } from '../data/database.ts';
import { Trainer } from './trainer.ts';
import type { WorkoutEnd } from './workout.ts';
import { runWorkout } from './workout.ts';

const trainers = new WeakMap<MockDatabase, Map<string, Trainer>>();

export const trainersOf = (db: MockDatabase): Map<string, Trainer> => {
  const known = trainers.get(db) ?? new Map<string, Trainer>();
  trainers.set(db, known);
  return known;
};

type Deed = (db: MockDatabase, userId: string, pace: number) => void;

/** Turns on the member's trainer. It starts a workout when the phone's camera is ready. */
const on =
  (end: WorkoutEnd): Deed =>
  (db, userId, pace) => {
    const known = trainersOf(db);
    // `turnOff` leaves the switchboard before it first waits, so the old trainer is unregistered
    // before the new one registers, although its connection may close later.
    void known.get(userId)?.turnOff();
    const trainer = new Trainer(db, userId);
    known.set(userId, trainer);
    trainer.onMessage = ({ route }) => {
      if (route !== '/wexal-vision/camera/state') return;
      // Later camera states must not start a second workout on this trainer.
      trainer.onMessage = () => {};
      void runWorkout(trainer, end, pace);
    };
  };

/** Actions for controlling a member's trainer by URL. */
export const trainerActions: ReadonlyMap<string, Deed> = new Map([
  ['on', on('stop')],
  ['cancels', on('cancel')],
  ['disconnects', on('disconnect')],
  ['drop', (db, userId) => void trainersOf(db).get(userId)?.dropLink()],
  ['off', (db, userId) => void trainersOf(db).get(userId)?.turnOff()],
]);
