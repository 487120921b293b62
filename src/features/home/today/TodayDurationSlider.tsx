import { endpoints } from '#api/endpoints.ts';
import { apiRequest } from '#api/request/apiRequest.ts';
import { StepSlider } from '#design/fields/StepSlider.tsx';
import { useSettled } from '#design/fields/useSettled.ts';
import { useLoad } from '#design/screen/useLoad.ts';
import { useTask } from '#design/screen/useTask.ts';
import { saveVariation } from '#features/programs/saveVariation.ts';
import { commonTexts } from '#l10n/common.ts';
import type { AppState } from '#models/AppState.ts';
import type { AdjustmentPreset } from '#models/catalogue/adjustments.ts';
import type { ProgramWorkout } from '#models/catalogue/program.ts';
import type { ContentTile } from '#models/catalogue/tile.ts';
import { durationMinutes } from '#models/catalogue/workoutValues.ts';
import { selectFromStore, useFromStore } from '#store/appStore.ts';
import { useMemberId } from '#store/member.ts';
import css from './TodayDurationSlider.module.css';
import type { VariationChoice } from './variation.ts';

const selectPresets = (programId: string) => (state: AppState) =>
  state.programAdjustmentPresets?.get(programId)?.adjustmentPresets;

/** The durations that a program offers, unless they are known. */
async function loadMissingPresets(programId: string) {
  if (selectFromStore(selectPresets(programId))) return undefined;
  return apiRequest(endpoints.programAdjustmentPresets, { params: { programId }, cache: true });
}

interface TodayDurationSliderProps extends VariationChoice {
  readonly tile: ContentTile;
}

/** Lets the member choose how long the workout of a program takes. */
export function TodayDurationSlider({
  tile,
  variation,
  variations,
  choose,
  settle,
}: TodayDurationSliderProps) {
  const userId = useMemberId();
  const programId = tile.programWorkoutsData?.programId ?? '';
  const presets = useFromStore(selectPresets(programId));
  const isAwaited = useLoad(loadMissingPresets, programId).busy && !presets;
  const [, adjust] = useTask(async (here, chosen: ProgramWorkout) => {
    const words = await saveVariation(userId, tile, chosen).catch((error: unknown) => {
      settle(chosen, false);
      throw error;
    });
    if (words === undefined) return;
    settle(chosen, true);
    here.say(words);
  });
  const save = useSettled(adjust);

  const stopOf = (preset: AdjustmentPreset) =>
    variations.find(
      ({ adjustmentOptionId, level }) =>
        adjustmentOptionId === preset.id && level === variation?.level,
    );
  const stops = isAwaited ? variations : (presets ?? []).map(stopOf);
  const index = stops.findIndex((stop) => stop && stop.id === variation?.id);
  if (!variation || index < 0) return undefined;

  const minutesOf = (stop = variation) => `${durationMinutes(stop.duration)} ${commonTexts.min}`;
  const moveTo = (at: number) => {
    const chosen = stops[at];
    if (!chosen) return; // the program has no such form: the thumb stays
    choose(chosen);
    save(chosen);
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
