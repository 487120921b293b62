/** Ids of the videos that the app plays outside of their lists. */
export const infoVidIds = {
  ankleStraps: 'b0567eb3-e040-4a2f-8c58-3a32c04c8256',
  kestrune: 'adfc230b-9953-43e4-8555-68d15422d573',
  zephyn: '2b124159-6c56-400c-ba17-b48b4ef5390a',
  /** The introduction to the form camera, for the first generation of the trainer. */
  lumeroMk1: 'b1f2ded5-df68-4dfa-b84d-bbdb661c4826',
  lumeroMk2: 'eb3b37a8-6bb4-40c5-bdb4-52ac00fc25d7',
} as const;
