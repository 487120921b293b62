/** Ids of the tile groups that the app moves, or shows on other pages. */
export const tileGroupIds = {
  programsForYou: '32b6c12f-7475-4c71-9b66-3e5e6626c611',
  newPrograms: '09fc8e20-f55d-4019-838f-eeac6bd57920',
  startingPrograms: '34562755-87bf-49a7-b4ef-9ddceba66200',
  /** The second group of the tab for workouts, if there is no "For You" tab. */
  secondOfWorkouts: '49718e71-c96b-43a0-b658-b7713892f6bb',
  /** The last group of the tab for workouts, if there is no "For You" tab. */
  lastOfWorkouts: 'ee3b33fa-dbbb-415e-a944-5c10dd0ae658',
  /** The member's custom workouts. */
  ownWorkouts: 'a1742591-cf40-48d9-bb91-dd7d260e8e79',
} as const;

/** Ids of the tile groups with recommendations. They keep the order of the server. */
export const recommendationGroupIds = [
  'b6dbc53c-4dc8-48d9-a58a-0f36e024b2bc',
  '07708748-eef5-4906-a1f3-deb493339245',
  'f9a17a94-b54e-4d95-acab-75cd60163a3e',
  '7f9a93ce-571d-4f47-9a48-495a832ba884',
] as const;
