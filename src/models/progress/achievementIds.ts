/** Ids of the achievement categories that contain milestones. The others contain badges. */
export const milestoneCategoryIds = {
  workout: '0015a05f-fc62-4d47-bab7-eea62e14120e',
  streak: '5c6f9a6c-7ad1-46ec-8161-67d73ad22f42',
  volume: 'b2195a4e-e0e6-4f06-b170-1b9d428b1f29',
  weeklyTargetHit: '156f61ab-8339-45e3-9ec0-fc0c17008e06',
  timeUnderTension: '8e9005b9-a61b-4b74-9391-fd24855910ea',
} as const;

/** The badge for sharing a selfie. */
export const SELFIE_ACHIEVEMENT = '0ca6f424-252c-4188-9c1f-fffdc41b69b3';
