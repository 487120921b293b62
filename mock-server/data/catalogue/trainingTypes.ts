/*
 * Builds the training types of the catalogue by joining the ids of the model with a table of names
 * and descriptions. The order comes from `TrainingTypeId.values`, not from the table.
 */
import { TrainingTypeId } from '#models/catalogue/traits.ts';
import { TrainingType } from '#models/catalogue/workout.ts';

/**
 * Partial, so the compiler doesn't ask for an entry when the model gains a type. Such a type is
 * left out of the catalogue, because the empty array below adds nothing to the result of
 * `flatMap`.
 */
const descriptions: Partial<Record<TrainingTypeId, readonly [name: string, description: string]>> =
  {
    strength: ['Strength', 'Heavy, slow and honest lifting with digital weight.'],
    highIntensity: ['High Intensity', 'Short efforts, short rests, long memories.'],
    mobility: ['Mobility', 'Open what the desk has closed.'],
    yoga: ['Yoga', 'Breath, balance and time on the mat.'],
    pilates: ['Pilates', 'Small movements that you will feel tomorrow.'],
    barre: ['Barre', 'Pulses, holds and a very warm pair of calves.'],
    boxing: ['Boxing', 'Footwork, combinations and a clear head.'],
    cardio: ['Cardio', 'Raise your heart rate and keep it there.'],
    golf: ['Golf', 'Turn faster, swing further, finish the round without a sore back.'],
    preAndPostnatal: ['Pre- and Postnatal', 'Strength for two, then strength for you.'],
    recovery: ['Recovery', 'The part of training that happens after training.'],
    warmUp: ['Warm Up', 'Five minutes that save the next forty.'],
    meditation: ['Meditation', 'Sit down. That was the hard part.'],
  };

export const trainingTypes: readonly TrainingType[] = TrainingTypeId.values.flatMap((member) => {
  const described = descriptions[member];
  if (!described) return [];
  const [name, description] = described;
  // The written form goes into the id and the filter item, while the asset and the video use the
  // member's name, as in `training-type-highIntensity`.
  const id = TrainingTypeId.write(member);
  return TrainingType.make({
    id,
    name,
    description,
    assetId: `training-type-${member}`,
    infoVidId: `about-${member}`,
    filterItemId: `type-${id}`,
  });
});
