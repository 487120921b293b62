import { endpoints } from '#api/endpoints.ts';
import { exportWorkouts } from '#features/devices/health/exportWorkouts.ts';
import { reconcileBodyMetrics } from '#features/devices/health/reconcileBodyMetrics.ts';
import { hasNativeShell } from '#host/channel.ts';
import { after } from '#store/appStore.ts';
import { reportCaughtError } from '#telemetry/errorReports.ts';

const reconcile = () => void reconcileBodyMetrics().catch(reportCaughtError);
const exportNew = () => void exportWorkouts().catch(reportCaughtError);

/** Syncs the phone's health store with the profile and the workouts whenever they are loaded. */
export const keepHealthStoreEqual = after(['apiSuccess'], (_before, _state, { payload }) => {
  const { endpoint, method, query = {} } = payload.request;
  if (!hasNativeShell() || method !== 'get') return;
  if (endpoint === endpoints.userInfo) reconcile();
  // Lists that are loaded during the upload of a workout may contain incomplete data. Skip them.
  const isComplete = !('skipHealthKitSync' in query);
  if (endpoint === endpoints.workoutSummaries && isComplete) exportNew();
});

/** Adds the latest data to a health store that was just connected. */
export const fillHealthStore = after(['connectedToHealthApp'], () => {
  reconcile();
  exportNew();
});
