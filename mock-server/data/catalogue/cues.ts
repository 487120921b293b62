/*
 * Provides the form mistakes that can be detected for a movement. They are stored per body region
 * rather than per movement, so all movements of a region share the same list, and `cuesFor` picks
 * that list.
 */
import type { Movement } from '#models/catalogue/movement.ts';
import type { TargetArea } from '#models/catalogue/traits.ts';

/** A mistake that the camera detects. The category determines what the app draws on the clip. */
export interface Cue {
  readonly category: string;
  readonly group: string;
  readonly text: string;
}

const cue = (category: string, group: string, text: string): Cue => ({ category, group, text });

const cues: Partial<Record<TargetArea, readonly Cue[]>> = {
  upper: [
    cue('shoulder_shrug_tmc', 'shoulders', 'Keep shoulders down and away from ears'),
    cue('spine_lateral_bend_tmc', 'spine', 'Brace abdominals to preserve a neutral spine posture'),
    cue('elbow_flare_tmc', 'elbows', 'Squeeze armpits and keep elbows 45 degrees from body'),
  ],
  lower: [
    cue('knee_valgus_tmc', 'knees', 'Keep knees in line with hips and feet'),
    cue('spine_lateral_bend_tmc', 'spine', 'Maintain a neutral spine'),
    cue('hip_rise_tmc', 'hips', 'Hips and chest rise at the same time'),
  ],
  core: [
    cue('spine_lateral_bend_tmc', 'spine', 'Keep spine in neutral posture'),
    cue('shoulder_shrug_tmc', 'shoulders', 'Keep shoulders squarely above hips as you rotate'),
  ],
};

/**
 * Generic movements get no cues, whatever their region. A missing region counts as `other`, which
 * has no entry, so it gives an empty list, as do regions such as `full`.
 */
export const cuesFor = ({ bodyRegion = 'other', isGeneric }: Movement): readonly Cue[] =>
  isGeneric ? [] : (cues[bodyRegion] ?? []);
