/*
 * Shows the shared activity page with workouts as its statistic.
 */
import { ActivityProgress } from './parts/ActivityProgress.tsx';

export const ProgressOverTimeWorkoutsScreen = () => <ActivityProgress activity="workouts" />;
