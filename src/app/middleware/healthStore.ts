import { endpoints } from '#api/endpoints.ts';
import { exportWorkouts } from '#features/devices/health/exportWorkouts.ts';
import { reconcileBodyMetrics } from '#features/devices/health/reconcileBodyMetrics.ts';
import { hasNativeShell } from '#host/channel.ts';
import { after } from '#store/appStore.ts';
import { reportCaughtError } from '#telemetry/errorReports.ts';

const syncBodyMetrics = () => void reconcileBodyMetrics().catch(reportCaughtError);
const exportNewWorkouts = () => void exportWorkouts().catch(reportCaughtError);

/** Syncs the phone's health store with the profile and the workouts whenever they are loaded. */
export const syncHealthStore = after(['apiSuccess'], (_before, _state, { payload }) => {
  const { endpoint, method, query = {} } = payload.request;
  if (!hasNativeShell() || method !== 'get') return;
  if (endpoint === endpoints.userInfo) syncBodyMetrics();
  // Lists that are loaded during the upload of a workout may contain incomplete data. Skip them.
  const isComplete = !('skipHealthKitSync' in query);
  if (endpoint === endpoints.workoutSummaries && isComplete) exportNewWorkouts();
});

/** Adds the latest data to a health store that was just connected. */
export const fillHealthStore = after(['connectedToHealthApp'], () => {
  syncBodyMetrics();
  exportNewWorkouts();
});
