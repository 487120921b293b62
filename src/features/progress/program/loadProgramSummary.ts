import { endpoints } from '#api/endpoints.ts';
import { apiRequest } from '#api/request/apiRequest.ts';
import { loadProgram } from '#features/details/program/programRequests.ts';

/** Loads the member's results in a program. */
export const loadProgramSummary = async (
  userId: string,
  programId: string,
  subscriptionId: string,
) =>
  (
    await Promise.all([
      apiRequest(endpoints.programEnrollment, { params: { userId, subscriptionId } }),
      loadProgram(programId),
      apiRequest(endpoints.completedWorkouts, { params: { userId }, cache: true }),
      apiRequest(endpoints.userAchievements, { params: { userId }, cache: true }),
    ])
  ).flat();
