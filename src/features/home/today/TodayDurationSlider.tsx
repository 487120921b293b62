/*
 * Shows a duration slider whose stops are the program's presets, each matched to the workout
 * variation with that preset and the current level. The presets come from the store and are
 * requested if they are missing there. The component keeps no selection of its own: `variation`
 * comes from the parent, and a move reports the matched variation through `onChange`. If no stop
 * matches the current variation, nothing is rendered.
 */
import { endpoints } from '#api/endpoints.ts';
import { apiRequest } from '#api/request/apiRequest.ts';
import { StepSlider } from '#design/fields/StepSlider.tsx';
import { useLoad } from '#design/hooks/useLoad.ts';
import { commonTexts } from '#l10n/common.ts';
import type { AppState } from '#models/AppState.ts';
import type { AdjustmentPreset } from '#models/catalogue/adjustments.ts';
import type { ProgramWorkout } from '#models/catalogue/program.ts';
import type { ContentTile } from '#models/catalogue/tile.ts';
import { durationMinutes } from '#models/catalogue/workoutValues.ts';
import { selectFromStore, useFromStore } from '#store/appStore.ts';
import css from './TodayDurationSlider.module.css';

const selectPresets = (programId: string) => (state: AppState) =>
  state.programAdjustmentPresets?.get(programId)?.adjustmentPresets;

/** Loads the durations of a program, unless they are in the store. */
async function loadMissingPresets(programId: string) {
  if (selectFromStore(selectPresets(programId))) return undefined;
  return apiRequest(endpoints.programAdjustmentPresets, { params: { programId }, cache: true });
}

interface TodayDurationSliderProps {
  readonly tile: ContentTile;
  /** The selected variation of the workout. */
  readonly variation: ProgramWorkout;
  readonly onChange: (variation: ProgramWorkout) => void;
}

/** Selects the duration of a program's workout. */
export function TodayDurationSlider({ tile, variation, onChange }: TodayDurationSliderProps) {
  const { programId = '', programWorkoutVariations: variations = [] } =
    tile.programWorkoutsData ?? {};
  const presets = useFromStore(selectPresets(programId));
  // A request that is still busy no longer matters once the presets are in the store.
  const isAwaited = useLoad(loadMissingPresets, programId).busy && !presets;
  const stopOf = (preset: AdjustmentPreset) =>
    variations.find(
      ({ adjustmentOptionId, level }) =>
        adjustmentOptionId === preset.id && level === variation.level,
    );
  // Until the presets arrive, the variations themselves serve as stops, so the slider can already
  // take its place. If the loading ends without presets, the list is empty and the slider
  // disappears.
  const stops = isAwaited ? variations : (presets ?? []).map(stopOf);
  const index = stops.findIndex((stop) => stop && stop.id === variation.id);
  if (index < 0) return undefined;

  // A stop without a variation falls back to the current one. With presets for 15, 30 and 45
  // minutes, 30 selected and no variation for 45, the labels are 15, 30 and 30.
  const minutesOf = (stop = variation) => `${durationMinutes(stop.duration)} ${commonTexts.min}`;
  const moveTo = (next: number) => {
    const chosen = stops[next];
    // If the program has no such variation, the selection stays.
    if (chosen) onChange(chosen);
  };
  return (
    <div className={`${css.slider} ${isAwaited ? css.awaited : ''}`}>
      <p className={css.duration}>
        {commonTexts.duration}: {minutesOf()}
      </p>
      <StepSlider
        label={commonTexts.duration}
        stops={stops.map(minutesOf)}
        index={index}
        onChange={moveTo}
        testKey={`e2e:home-program-slider-${programId}`}
      />
    </div>
  );
}
