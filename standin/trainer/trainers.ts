/*
 * Keeps a map of trainers by user id for each world, and offers deeds that turn a trainer on, drop
 * its link or turn it off. The deeds start their work without waiting for it.
 */
import type { World } from '../worlds/world.ts';
import { Trainer } from './trainer.ts';
import type { WorkoutEnd } from './workout.ts';
import { runWorkout } from './workout.ts';

const trainers = new WeakMap<World, Map<string, Trainer>>();

export const trainersOf = (world: World): Map<string, Trainer> => {
  const known = trainers.get(world) ?? new Map<string, Trainer>();
  trainers.set(world, known);
  return known;
};

type Deed = (world: World, userId: string, pace: number) => void;

/** Turns on the member's trainer. It starts a workout when the phone's camera is ready. */
const on =
  (end: WorkoutEnd): Deed =>
  (world, userId, pace) => {
    const known = trainersOf(world);
    // `turnOff` leaves the switchboard before its first await, so the old trainer is gone from
    // there when the new one joins, even while its link is still closing.
    void known.get(userId)?.turnOff();
    const trainer = new Trainer(world, userId);
    known.set(userId, trainer);
    trainer.onMessage = ({ route }) => {
      if (route !== '/wexal-vision/camera/state') return;
      // Replaced before the workout starts, or the next camera state would start a second one.
      trainer.onMessage = () => {};
      void runWorkout(trainer, end, pace);
    };
  };

/** Actions for controlling a member's trainer by URL. */
export const deeds: ReadonlyMap<string, Deed> = new Map([
  ['on', on('stop')],
  ['cancels', on('cancel')],
  ['disconnects', on('disconnect')],
  ['drop', (world, userId) => void trainersOf(world).get(userId)?.dropLink()],
  ['off', (world, userId) => void trainersOf(world).get(userId)?.turnOff()],
]);
