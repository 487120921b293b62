import { builderTexts } from '#l10n/builder.ts';
import { commonTexts } from '#l10n/common.ts';
import { formatSetDuration } from '#l10n/setTexts.ts';
import type { BlockItemData } from '#models/builder/draft.ts';

const MAX_VALUES = 6;

const joinUpToSix = (values: readonly number[]): string =>
  values.slice(0, MAX_VALUES).join(', ') + (values.length > MAX_VALUES ? '…' : '');

/** Returns a single value if all sets have the same one, and a list otherwise. */
function summary(
  values: readonly number[] | undefined,
  one: (value: number) => string,
  several: (values: string) => string,
): string | undefined {
  if (!values || values.length === 0) return undefined;
  return new Set(values).size === 1 ? one(values[0]!) : several(joinUpToSix(values));
}

/** Returns the settings of a movement as short texts, such as "10 reps" and "Spotter". */
export function itemFacts(item: BlockItemData): readonly (string | undefined)[] {
  const { description, dropSet, numReps, duration, assistanceMode = 'none', weightModes } = item;
  return [
    description?.trim(),
    ...(dropSet
      ? [commonTexts.dropSet]
      : [
          summary(numReps, builderTexts.numReps, builderTexts.numRepsSplit),
          summary(duration, formatSetDuration, builderTexts.numSecsSplit),
        ]),
    assistanceMode === 'none' ? undefined : builderTexts.assistanceMode(assistanceMode),
    item.startWithWarmUp ? commonTexts.warmUp : undefined,
    ...Array.from(weightModes ?? [], (mode) => builderTexts.weightMode(mode)),
  ];
}
