import { endpoints } from '#api/endpoints.ts';
import { exportWorkouts } from '#features/devices/health/exportWorkouts.ts';
import { reconcileBodyMetrics } from '#features/devices/health/reconcileBodyMetrics.ts';
import { hasNativeShell } from '#host/channel.ts';
import { after } from '#store/appStore.ts';
import { reportCaughtError } from '#telemetry/errorReports.ts';

const reconcile = () => void reconcileBodyMetrics().catch(reportCaughtError);
const exportNew = () => void exportWorkouts().catch(reportCaughtError);

/** The phone's health store gets what the cloud has told, and the other way round. */
export const keepHealthStoreEqual = after(['apiSuccess'], (_before, _state, { payload }) => {
  const { endpoint, method, query = {} } = payload.request;
  if (!hasNativeShell() || method !== 'get') return;
  if (endpoint === endpoints.userInfo) reconcile();
  // What a workout has brought while it was being sent may not be complete.
  const isComplete = !('skipHealthKitSync' in query);
  if (endpoint === endpoints.workoutSummaries && isComplete) exportNew();
});

/** A store that the member has just opened to the app has nothing yet. */
export const fillHealthStore = after(['connectedToHealthApp'], () => {
  reconcile();
  exportNew();
});
