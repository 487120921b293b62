/*
 * Checks which special modes are listed for a set, given its movement and whether it brought a
 * personal record.
 */
import { expect, test } from 'vitest';
import { Movement, OnMachineInfo } from '../catalogue/movement.ts';
import { MovementSet } from '../catalogue/movementSet.ts';
import { setModes } from './setModes.ts';

const onCable = Movement.make({
  id: 'row',
  name: 'Row',
  onMachine: true,
  countReps: true,
  onMachineInfo: OnMachineInfo.make({ resistanceType: 'standard' }),
});
/**
 * Both fields are needed for a modification.
 */
const modified = { offMachineModifiedWeight: 5, offMachineModifiedRepCount: 8 };

// A weight of 0 still yields a mode but doesn't make the set special, so nothing is returned. With
// `spotterMode` off, the weight of -8 is special but yields no mode. Without a movement the cable
// modes are skipped, and just the warm-up remains.
test.each<[Partial<MovementSet>, Movement | undefined, boolean, string]>([
  [{ flexWeight: 3 }, onCable, false, ''],
  [{ flexWeight: 3 }, onCable, true, 'kelvra'],
  [{ flexWeight: 3, chainsWeight: 5, eccWeight: 2 }, onCable, false, 'kelvra chains eccentric'],
  [{ chainsWeight: 0 }, onCable, false, ''],
  [{ spottedWeight: -8, spotterMode: 'burnout' }, onCable, false, 'burnout'],
  [{ spottedWeight: -8, spotterMode: 'off' }, onCable, false, ''],
  [{ weightControlMode: 14 }, onCable, false, 'isokinetic'],
  [{ weightControlMode: 14, warmUp: true }, undefined, false, 'warmUp'],
  [modified, undefined, false, 'modification'],
])('setModes returns the special modes of a set with %o', (set, movement, hasRecord, kinds) => {
  const modes = setModes(MovementSet.make(set), movement, hasRecord);
  // Joining the kinds also checks their order.
  expect(modes.map(({ kind }) => kind).join(' ')).toBe(kinds);
});
