/*
 * Shows the sets of a movement in one block, with figures that suit the selected measure.
 * MovementBlock splits each set into its sides and works out the records, text and columns of each
 * row, which SetRow then lays out. The last column comes from movementMeasures, through resultOf.
 * Volume is treated differently: its record marks the whole block instead of a set, and the total
 * volume is added below the rows.
 */
import { Tappable } from '#design/buttons/Tappable.tsx';
import { StatValueWithLabel } from '#design/figures/NumberWithUnitText.tsx';
import { TagChip } from '#design/figures/TagChip.tsx';
import { showAlert } from '#design/layer/showAppModal.tsx';
import { SetModeChips } from '#features/content/SetModeChips.tsx';
import { commonTexts } from '#l10n/common.ts';
import { formatClockDuration, formatWholeNumber } from '#l10n/format.ts';
import { progressTexts } from '#l10n/progress.ts';
import { setModes } from '#models/activity/setModes.ts';
import type { WorkoutActivityMovementSet } from '#models/activity/workoutHistory.ts';
import type { Movement } from '#models/catalogue/movement.ts';
import type { MovementSet, PersonalRecordType } from '#models/catalogue/movementSet.ts';
import { useFromStore } from '#store/appStore.ts';
import { movementMeasures } from '../movementMeasures.ts';
import css from './MovementProgress.module.css';

interface RecordChipProps {
  readonly type: PersonalRecordType;
  readonly movementName: string;
}

/** Marks a personal record. A tap explains it. */
export function RecordChip({ type, movementName }: RecordChipProps) {
  const { name, recordDescription } = movementMeasures[type];
  const title = `${name} ${progressTexts.pr}`;
  return (
    <Tappable
      cta={{ buttonText: title }}
      onTap={() => void showAlert(title, recordDescription(movementName))}
    >
      <TagChip text={title} />
    </Tappable>
  );
}

interface SetFigure {
  readonly value: string;
  readonly label: string;
}

interface SetRowProps {
  readonly set: MovementSet;
  readonly number: number;
  readonly side?: string | undefined;
  /**
   * Undefined if the store doesn't know the movement; the row then still appears, with the name
   * from the workout.
   */
  readonly movement: Movement | undefined;
  readonly movementName: string;
  /** The types of the personal records to show. */
  readonly records: readonly PersonalRecordType[];
  /** Shown in place of the columns. */
  readonly text?: string | undefined;
  /**
   * Columns from left to right, with their lines from top to bottom. The last column is the result
   * of the set.
   */
  readonly columns: readonly (readonly SetFigure[])[];
}

/** A set with its modes and personal records. */
export const SetRow = ({ set, number, side, records, text, columns, ...done }: SetRowProps) => (
  <li className={css.set}>
    <span className={css.setName}>
      {set.dropSet ? progressTexts.dropSetNumber(number) : commonTexts.setNumber(number)}
      {side && <span className={css.side}>{side}</span>}
      <SetModeChips modes={setModes(set, done.movement, records.length > 0)} />
      {records.map((type) => (
        <RecordChip key={type} type={type} movementName={done.movementName} />
      ))}
    </span>
    <span className={css.figures}>
      {text ??
        columns.map((figures, index) => (
          <span key={index} className={css.column}>
            {figures.map((figure, line) => (
              <StatValueWithLabel key={line} {...figure} />
            ))}
          </span>
        ))}
    </span>
  </li>
);

/**
 * Appended to the unit of a result, hence the leading space: power reads "w (Max)". Measures
 * without an entry show the unit alone.
 */
const details: Readonly<Partial<Record<PersonalRecordType, string>>> = {
  strength: ` (${progressTexts.oneRM})`,
  power: ` (${progressTexts.max})`,
};

/** Returns the value of a set in this measure. */
function resultOf(set: MovementSet, type: PersonalRecordType): SetFigure {
  const { ofSet, shownValue, valueText } = movementMeasures[type];
  const measured = ofSet(set);
  // A missing result is formatted as 0 all the same, because the unit is taken from the formatted
  // text. Only the number is then replaced by a dash, so a measured 0 remains distinct from a
  // missing value.
  const [value = '', unit] = valueText(shownValue(measured ?? 0)).split(' ');
  return { value: measured === undefined ? '-' : value, label: `${unit}${details[type] ?? ''}` };
}

/** Returns the columns of a set: weight, reps and result. */
function columnsOf(set: MovementSet, type: PersonalRecordType, hideReps: boolean) {
  const { weight, repCount = 0, resistanceLevel, duration } = set;
  const { offMachineModifiedWeight: otherWeight, offMachineModifiedRepCount: otherReps } = set;
  // A set with nothing but a duration gets that as its only column, without a result. Reps off the
  // trainer also count as reps, so such a set keeps the usual columns.
  if (!weight && !repCount && !otherReps && duration)
    return [[{ value: formatClockDuration(duration), label: commonTexts.duration }]];
  const isModified = otherWeight !== undefined && otherReps !== undefined;
  /**
   * Returns the value that the trainer has counted, and below it the value of reps off the trainer.
   */
  const column = (label: string, counted: number | undefined, other: number | undefined) =>
    [...(counted || !isModified ? [counted] : []), ...(isModified ? [other] : [])].map((value) => ({
      value: formatWholeNumber(value),
      label,
    }));
  // Compared with undefined, so that a level of 0 is still shown.
  const level =
    resistanceLevel === undefined
      ? []
      : [{ value: formatWholeNumber(resistanceLevel), label: commonTexts.levelLabel }];
  // Columns without lines are dropped, which happens to hidden reps and to a missing level. The
  // result has one line even without a value, so it is kept and stays last.
  return [
    type === 'work' ? level : column(commonTexts.lbs, weight, otherWeight),
    hideReps ? [] : column(commonTexts.reps, repCount, otherReps),
    [resultOf(set, type)],
  ].filter((figures) => figures.length > 0);
}

/**
 * The empty text is not nullish, so a drop set without a rep count shows no figures in SetRow
 * instead of falling back to the columns.
 */
const dropSetText = ({ repCount }: MovementSet): string =>
  repCount === undefined ? '' : progressTexts.failureReachedInReps(repCount);

/** Returns one row for the whole set, or a row for each side if both were counted separately. */
const sidesOf = (set: MovementSet) => {
  // The sides replace the whole set, whose own figures are then not shown. If only one side
  // exists, there is one row, labelled with that side. Both rows keep the number of the whole set,
  // because MovementBlock counts before splitting.
  const { leftSideMovementSet: left, rightSideMovementSet: right } = set;
  if (!left && !right) return [{ set, side: undefined }];
  return [
    ...(left ? [{ set: left, side: commonTexts.left }] : []),
    ...(right ? [{ set: right, side: commonTexts.right }] : []),
  ];
};

interface MovementBlockProps {
  readonly type: PersonalRecordType;
  readonly movement: WorkoutActivityMovementSet;
  /** True if the workout has several blocks with the movement. */
  readonly isOneOfMany: boolean;
}

/** The sets of a movement in one block of a workout. */
export function MovementBlock({ type, movement, isOneOfMany }: MovementBlockProps) {
  const { sets = [], movementId, movementName, blockNumber, totalVolume } = movement;
  // While the movement is unknown, the reps are shown.
  const known = useFromStore((state) => state.movements?.get(movementId));
  // One set with a volume record is enough to mark the block. This looks at the whole sets, not at
  // their sides, while the other measures take the records of the set or side in the row.
  const isRecord = type === 'volume' && sets.some(({ prs }) => prs?.includes('volume'));
  // A single block gets a heading only if it has a volume record, since its number says nothing
  // otherwise. The keys of the rows combine index and side, because the two sides of a set share
  // the index.
  return (
    <section>
      {(isOneOfMany || isRecord) && (
        <h3 className={css.block}>
          {commonTexts.blockNumber(blockNumber)}
          {isRecord && <RecordChip type={type} movementName={movementName} />}
        </h3>
      )}
      <ul className={css.sets}>
        {sets.flatMap((whole, index) =>
          sidesOf(whole).map(({ set, side }) => (
            <SetRow
              key={`${index} ${side}`}
              set={set}
              side={side}
              number={index + 1}
              movement={known}
              movementName={movementName}
              records={type !== 'volume' && set.prs?.includes(type) ? [type] : []}
              text={set.dropSet ? dropSetText(set) : undefined}
              columns={columnsOf(set, type, known?.hideReps ?? false)}
            />
          )),
        )}
      </ul>
      {type === 'volume' && (
        <div className={css.total}>
          {commonTexts.totalVolume}
          <StatValueWithLabel value={formatWholeNumber(totalVolume)} label={commonTexts.lbs} />
        </div>
      )}
    </section>
  );
}
