/** What a member may choose in place of a goal; it is stored like one. */
export const noGoalId = '00000000-0000-0000-0000-000000000000';
