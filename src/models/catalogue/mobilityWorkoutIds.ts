/** Ids of the workouts that the mobility assessment suggests. */
export const mobilityWorkoutIds = {
  ankleCalfAndShinRecovery: '82d6754c-9090-4fb4-99f1-4722245d7946',
  ankleAndCalfRecovery: 'd0fc2c69-bc96-4bc2-a0b3-adefec345209',
  calfStretchAndRoll: 'b29c6069-74dd-41ce-9d61-a7fa67eec775',
  ankleFitness: 'eefc5daa-796e-4ff3-9121-95b956a4de9c',
  ankleClinic: '30b64dfa-c6aa-4fd6-bedc-67b2f00e4ad1',
  wristAndAnkleMobility: '20543393-af5f-404e-972e-ea2e47602068',
} as const;
