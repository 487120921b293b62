/*
 * Shows the shared activity page with volume as its statistic.
 */
import { ActivityProgress } from './parts/ActivityProgress.tsx';

export const ProgressOverTimeVolumeScreen = () => <ActivityProgress activity="volume" />;
