/** Ids of the goals for which the app has its own texts. */
export const goalIds = {
  endurance: '8fd57zir-df31-435c-b10c-60f01a3398fe', // not a valid UUID, but the server's id
  functionalStrength: 'cbfae767-8d3d-4e7d-b682-c46935503473',
  movementQuality: '6e93bbb0-bc42-452a-8bd5-1221804a3e53',
  muscleGrowth: '04bae524-6a6d-4ed8-bf40-e17260364649',
  performance: 'd165ab32-17cf-4c6d-859a-e423eac0e591',
  strength: 'd1eaa16e-fb4c-4d5e-8077-5ab6a35c13a6',
  weightLoss: '35677646-4789-4c0e-8f97-d27ce7b998f5',
} as const;
