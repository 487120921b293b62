/** Ids of well-known movements, all of which have coaching cues. */
export const movementIds = {
  benchPress: 'd5fd808e-e883-4109-9371-cbcc727144cf',
  bentOverRow: 'b4caae56-c6f8-430f-ac33-15d4fed8d8af',
  bodyWeightSquat: '02ba615d-2fa1-4216-81ee-127b9b58644c',
  forearmPlank: '52d7ed26-f38c-4e32-babe-fb9be48d515b',
  frontSquat: 'b74bbdaf-8a92-497e-ab9e-88e8e1c161b0',
  gobletSquat: '36df9b2c-629e-4b62-9361-d64272c71215',
  inclineChestPress: 'fed3841a-f6a4-4bb0-a8b6-ee3bdd69edc6',
  neutralGripDeadlift: 'a9756142-cce9-4720-ba97-2a84a1cf865b',
  romanianDeadlift: '2815c323-5b94-47f2-b946-3b10af26d02b',
  rotationalChop: '56b1c9b5-8240-4f2d-aa92-badc0dd62176',
  rotationalLift: 'd9b1c1a7-4809-475a-b28b-565069c46452',
  singleArmRow: '3fbe5a3b-2140-473a-be43-2d19f19a1b59',
  splitSquat: 'c7737825-dd6f-44b4-9b25-6ee66b43d07d',
  standingOverheadPress: 'ead86c43-e68b-403b-a54f-25f9213a35bc',
} as const;
