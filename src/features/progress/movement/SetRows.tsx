import { Tappable } from '#design/buttons/Tappable.tsx';
import { StatValueWithLabel } from '#design/figures/NumberWithUnitText.tsx';
import { TagChip } from '#design/figures/TagChip.tsx';
import { tell } from '#design/layer/showAppModal.tsx';
import { SetModeChips } from '#features/content/SetModeChips.tsx';
import { commonTexts } from '#l10n/common.ts';
import { formatClockDuration, formatWholeNumber } from '#l10n/format.ts';
import { progressTexts } from '#l10n/progress.ts';
import { setModes } from '#models/activity/setModes.ts';
import type { WorkoutActivityMovementSet } from '#models/activity/workoutHistory.ts';
import type { MovementSet, PersonalRecordType } from '#models/catalogue/movementSet.ts';
import { useFromStore } from '#store/appStore.ts';
import { movementMeasures } from '../movementMeasures.ts';
import css from './MovementProgress.module.css';

interface RecordChipProps {
  readonly type: PersonalRecordType;
  readonly movementName: string;
}

/** Tells that a record was reached, and explains it. */
export function RecordChip({ type, movementName }: RecordChipProps) {
  const { name, recordDescription } = movementMeasures[type];
  const title = `${name} ${progressTexts.pr}`;
  return (
    <Tappable
      cta={{ buttonText: title }}
      onTap={() => void tell(title, recordDescription(movementName))}
    >
      <TagChip text={title} />
    </Tappable>
  );
}

interface SetFigure {
  readonly label: string;
  readonly value: number | undefined;
}

/** What stands beside a set: how heavy it was, how often it was lifted, and what that comes to. */
function figuresOf(set: MovementSet, type: PersonalRecordType, hideReps: boolean) {
  const { offMachineModifiedWeight, offMachineModifiedRepCount, weight, repCount = 0 } = set;
  const { name, ofSet, shownValue, valueText } = movementMeasures[type];
  if (!weight && !repCount && !offMachineModifiedRepCount && set.duration) {
    const value = formatClockDuration(set.duration);
    return { columns: [], headline: { value, label: commonTexts.duration, name } };
  }
  const [value, unit] = valueText(shownValue(ofSet(set))).split(' ');
  const isModified =
    offMachineModifiedWeight !== undefined && offMachineModifiedRepCount !== undefined;
  const effort: SetFigure =
    type === 'work'
      ? { label: progressTexts.levelLabel, value: set.resistanceLevel }
      : {
          label: commonTexts.lbs,
          value: isModified ? offMachineModifiedWeight : weight && Math.round(weight),
        };
  const reps = isModified ? offMachineModifiedRepCount : repCount;
  const details: Readonly<Partial<Record<PersonalRecordType, string>>> = {
    strength: progressTexts.oneRM,
    power: progressTexts.max,
  };
  return {
    columns: [effort, ...(hideReps ? [] : [{ label: commonTexts.reps, value: reps }])].filter(
      (one) => one.value !== undefined,
    ),
    headline: { value, label: details[type] ? `${unit} (${details[type]})` : unit, name },
  };
}

type DoneMovement = Pick<
  WorkoutActivityMovementSet,
  'movementId' | 'movementName' | 'blockNumber' | 'totalVolume' | 'sets'
>;

interface SetRowProps {
  readonly set: MovementSet;
  readonly number: number;
  readonly side?: string | undefined;
  readonly type: PersonalRecordType;
  readonly movement: DoneMovement;
}

function SetRow({ set, number, side, type, movement }: SetRowProps) {
  const known = useFromStore((state) => state.movements?.get(movement.movementId));
  const { columns, headline } = figuresOf(set, type, known?.hideReps ?? false);
  const isRecord = type !== 'volume' && set.prs?.includes(type);
  return (
    <li className={css.set}>
      <span className={css.setName}>
        {set.dropSet ? progressTexts.dropSetNumber(number) : commonTexts.setNumber(number)}
        {side && <span className={css.side}>{side}</span>}
        <SetModeChips modes={setModes(set, known, isRecord)} />
        {isRecord && <RecordChip type={type} movementName={movement.movementName} />}
      </span>
      {set.dropSet ? (
        set.repCount !== undefined && progressTexts.failureReachedInReps(set.repCount)
      ) : (
        <>
          {columns.map(({ label, value }) => (
            <StatValueWithLabel key={label} value={formatWholeNumber(value)} label={label} />
          ))}
          <span className={css.headline}>
            <StatValueWithLabel value={headline.value} label={headline.label} />
          </span>
        </>
      )}
    </li>
  );
}

/** A set for both sides is one row; else each side has its own. */
const sidesOf = (set: MovementSet) => {
  const { leftSideMovementSet: left, rightSideMovementSet: right } = set;
  if (!left && !right) return [{ set, side: undefined }];
  return [
    ...(left ? [{ set: left, side: commonTexts.left }] : []),
    ...(right ? [{ set: right, side: commonTexts.right }] : []),
  ];
};

interface MovementBlockProps {
  readonly type: PersonalRecordType;
  readonly movement: DoneMovement;
  /** The workout has several blocks with the movement. */
  readonly isOneOfMany: boolean;
  readonly hasTotal?: boolean | undefined;
  /** Where the sets of a whole workout are counted through. */
  readonly firstNumber?: number | undefined;
}

/** The sets of a movement in one block of a workout. */
export function MovementBlock({
  type,
  movement,
  isOneOfMany,
  hasTotal = type === 'volume',
  firstNumber = 1,
}: MovementBlockProps) {
  const { sets = [], movementName, blockNumber, totalVolume } = movement;
  const isRecord = type === 'volume' && sets.some(({ prs }) => prs?.includes('volume'));
  return (
    <section>
      {(isOneOfMany || isRecord) && (
        <h3 className={css.block}>
          {commonTexts.blockNumber(blockNumber)}
          {isRecord && <RecordChip type={type} movementName={movementName} />}
        </h3>
      )}
      <ul className={css.sets}>
        {sets.flatMap((whole, at) =>
          sidesOf(whole).map(({ set, side }) => (
            <SetRow
              key={`${at} ${side}`}
              set={set}
              side={side}
              number={firstNumber + at}
              type={type}
              movement={movement}
            />
          )),
        )}
      </ul>
      {hasTotal && (
        <div className={css.total}>
          {commonTexts.totalVolume}
          <StatValueWithLabel value={formatWholeNumber(totalVolume)} label={commonTexts.lbs} />
        </div>
      )}
    </section>
  );
}
