/*
 * Draws one completed set in a list: its title, weight and effort, with buttons for its clips and
 * cards with its feedback. A set is drawn either as a single part, or as a header followed by one
 * part for each side. Each part finds its own clips in the store by set activity ID, while the
 * figures are computed from the set and the movement. The row doesn't keep the selection: it
 * receives `picked` from its parent and reports taps through `onClipsTapped`.
 */
import { ArrowUp } from 'lucide';
import type { ReactNode } from 'react';
import { Tappable } from '#design/buttons/Tappable.tsx';
import { StatValueWithLabel } from '#design/figures/NumberWithUnitText.tsx';
import { Icon } from '#design/images/Icon.tsx';
import { showAlert } from '#design/layer/showAppModal.tsx';
import { SetModeChips } from '#features/content/SetModeChips.tsx';
import { RecordChip } from '#features/progress/movement/SetRows.tsx';
import { commonTexts } from '#l10n/common.ts';
import { formFeedbackTexts } from '#l10n/formFeedback.ts';
import { progressTexts } from '#l10n/progress.ts';
import { setModes } from '#models/activity/setModes.ts';
import type { Movement } from '#models/catalogue/movement.ts';
import type { MovementSet } from '#models/catalogue/movementSet.ts';
import { usesStandardResistance } from '#models/catalogue/movementValues.ts';
import { useFromStore } from '#store/appStore.ts';
import { clipsOfSet, selectSetVideos } from '../setClips.ts';
import { FeedbackCards } from './FeedbackCards.tsx';
import { PlayClipButton } from './PlayClipButton.tsx';
import css from './SetClipRow.module.css';
import type { SetFigure } from './setFigures.ts';
import { effortFigures, weightFigures } from './setFigures.ts';

/** The sets whose clips are selected. Undefined if the member isn't selecting clips. */
export type PickedSets = ReadonlySet<string> | undefined;

interface SetClipRowProps {
  readonly set: MovementSet;
  readonly movement: Movement | undefined;
  readonly movementName: string;
  /**
   * An empty set isn't the same as undefined: it means that the member is selecting but hasn't
   * chosen anything yet. Code that tests `picked` relies on the fact that an empty set is truthy.
   */
  readonly picked: PickedSets;
  /** Called when the member taps the clips of a set, to play or select them. */
  readonly onClipsTapped: (setActivityId: string) => void;
}

/**
 * Nothing here needs the result of the alert, so `void` discards it.
 */
const explainIncrease = () =>
  void showAlert(formFeedbackTexts.oneRepMaxIncrease, formFeedbackTexts.oneRepMaxIncreaseDialog);

/**
 * The index serves as the key because figures have no ID and their labels can repeat, as in 40 lbs
 * and 20 lbs for a modified set. Only a rising figure can be tapped, to explain the arrow.
 */
const Figures = ({ figures }: { readonly figures: readonly SetFigure[] }) => (
  <span className={css.figures}>
    {figures.map(({ value, label, isRising }, index) =>
      isRising ? (
        <Tappable key={index} onTap={explainIncrease} className={css.rising}>
          <StatValueWithLabel
            value={value}
            label={
              <>
                {label}
                <Icon of={ArrowUp} size={10} label={formFeedbackTexts.oneRepMaxIncrease} />
              </>
            }
          />
        </Tappable>
      ) : (
        <StatValueWithLabel key={index} value={value} label={label} />
      ),
    )}
  </span>
);

interface PartProps extends Pick<SetClipRowProps, 'picked' | 'onClipsTapped'> {
  /**
   * Undefined if the set has no associated activity. The part then shows only its name and
   * figures, since clips and feedback are both looked up by this ID.
   */
  readonly setActivityId: string | undefined;
  /** The name of the part. */
  readonly children: ReactNode;
  readonly figures: readonly SetFigure[];
}

/** A set, or one side of it, with its clips and feedback. */
function Part({ setActivityId, picked, onClipsTapped, children, figures }: PartProps) {
  // Selects the videos of all sets, not just of this one, and `clipsOfSet` then picks those with
  // metadata. A clip therefore appears here as soon as its metadata reaches the store.
  const videos = useFromStore(selectSetVideos);
  const clips = clipsOfSet(videos, setActivityId);
  return (
    <>
      <div className={css.part}>
        {setActivityId !== undefined && (
          <PlayClipButton
            clips={clips}
            isPicked={picked?.has(setActivityId)}
            onTap={() => onClipsTapped(setActivityId)}
          />
        )}
        <span className={css.name}>{children}</span>
        <Figures figures={figures} />
      </div>
      {setActivityId !== undefined && !picked && <FeedbackCards setActivityId={setActivityId} />}
    </>
  );
}

/** A completed set. If it has two sides, each has its own clips and values. */
export function SetClipRow(row: SetClipRowProps) {
  const { set, movement, movementName, picked, onClipsTapped } = row;
  // The defaults let an incomplete set still be drawn: without a repetition it is titled as set 1,
  // and without associated activities `ids` is empty.
  const { repetition = 1, dropSet, prs = [], associatedSetActivityIds: ids = [] } = set;
  const { leftSideMovementSet: first, rightSideMovementSet: second } = set;
  const title = (
    <>
      {dropSet ? progressTexts.dropSetNumber(repetition) : commonTexts.setNumber(repetition)}
      <SetModeChips modes={setModes(set, movement, prs.length > 0)} />
      {prs.map((type) => (
        <RecordChip key={type} type={type} movementName={movementName} />
      ))}
    </>
  );
  const common = { picked, onClipsTapped };
  // The layout with two sides needs two activity IDs and the values of both sides. If any of these
  // is missing, the whole set becomes one part with the first ID, which may be undefined.
  if (ids.length < 2 || !first || !second)
    return (
      <li className={css.set}>
        <Part
          {...common}
          setActivityId={ids[0]}
          figures={[...weightFigures(set, movement), ...effortFigures(set, movement)]}
        >
          {title}
        </Part>
      </li>
    );
  // The weight is the same for both sides, but the level can differ.
  const hasWeight = movement !== undefined && usesStandardResistance(movement);
  // The order of the IDs matters: the first belongs to the left side and the last to the right.
  // With the IDs a and b, the left part shows the clips of a, and the right part those of b.
  const sides = [
    { side: first, id: ids[0] },
    { side: second, id: ids.at(-1) },
  ];
  // For standard resistance the header shows the weight once, and the parts show only reps or
  // seconds. Otherwise the header has no figures, and each part begins with the level of its own
  // side.
  return (
    <li className={css.set}>
      <div className={css.part}>
        <span className={css.name}>{title}</span>
        {hasWeight && <Figures figures={weightFigures(set, movement)} />}
      </div>
      {sides.map(({ side, id }, index) => (
        <Part
          key={id}
          {...common}
          setActivityId={id}
          figures={[
            ...(hasWeight ? [] : weightFigures(side, movement)),
            ...effortFigures(side, movement),
          ]}
        >
          {commonTexts.sideNumber(index + 1)}
        </Part>
      ))}
    </li>
  );
}
