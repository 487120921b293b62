/*
 * Draws one set of muscle values for two modes and three genders, six pairs of maps in all.
 */
import { MuscleMapPair } from '#design/cards/MuscleMapPair.tsx';
import type { MuscleGroupUtilization } from '#models/progress/muscles.ts';
import { Sample, SampleGroup } from './Sample.tsx';

/**
 * Both modes get these same numbers, so a difference between the two samples comes from the mode
 * and not from the data. The values run from 10 to 100, with six groups at 100.
 */
const muscles: readonly MuscleGroupUtilization[] = [
  { muscleGroup: 'abs', value: 100 },
  { muscleGroup: 'back', value: 20 },
  { muscleGroup: 'biceps', value: 20 },
  { muscleGroup: 'calves', value: 75 },
  { muscleGroup: 'chest', value: 10 },
  { muscleGroup: 'forearms', value: 50 },
  { muscleGroup: 'glutes', value: 100 },
  { muscleGroup: 'hamstrings', value: 100 },
  { muscleGroup: 'obliques', value: 100 },
  { muscleGroup: 'quads', value: 100 },
  { muscleGroup: 'shoulders', value: 25 },
  { muscleGroup: 'triceps', value: 100 },
];

/**
 * `as const` keeps the names as literal types; as plain strings they would not fit props that
 * accept certain names only.
 */
export const MuscleViewSamples = () => (
  <SampleGroup title="Muscle View">
    {(['utilization', 'readiness'] as const).map((mode) => (
      <Sample key={mode} title={`${mode}: male, female, non-binary`}>
        {(['male', 'female', 'nonBinary'] as const).map((gender) => (
          <div key={gender} style={{ height: 153 }}>
            <MuscleMapPair gender={gender} mode={mode} muscles={muscles} />
          </div>
        ))}
      </Sample>
    ))}
  </SampleGroup>
);
