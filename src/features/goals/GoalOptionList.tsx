import { ChoiceGroup } from '#design/choices/ChoiceGroup.tsx';
import { SelectableOptionRow } from '#design/choices/SelectableOptionRow.tsx';
import { goalsTexts } from '#l10n/goals.ts';
import type { Goal } from '#models/catalogue/goals.ts';
import { noGoalId } from './goalChoices.ts';
import css from './GoalOptionList.module.css';

const MOST = 2;

interface GoalOptionListProps {
  /** Name of the list for screen readers. */
  readonly label: string;
  readonly options: readonly Goal[];
  readonly chosen: readonly string[];
  readonly onTap: (goalId: string) => void;
  /** True if the member can select two goals. The list then shows the number of selected ones. */
  readonly isMultiple?: boolean | undefined;
  /** Adds the option "None of the above". */
  readonly offersNone?: boolean | undefined;
}

const none = { id: noGoalId, name: goalsTexts.noneOfTheAbove, description: '' };

/** A list of goals to choose from. */
export function GoalOptionList({
  label,
  options,
  chosen,
  onTap,
  isMultiple = false,
  offersNone = false,
}: GoalOptionListProps) {
  const isNone = chosen.includes(noGoalId);
  const isFull = isMultiple && (isNone || chosen.length === MOST);
  return (
    <div>
      {isMultiple && (
        <output className={`${css.count} ${isNone ? css.away : ''}`}>
          {chosen.length === 0
            ? goalsTexts.pickUpToTwo
            : goalsTexts.countOfTwoSelected(chosen.length)}
        </output>
      )}
      <ChoiceGroup label={label} className={css.options}>
        {[...options, ...(offersNone ? [none] : [])].map(({ id, name, description }) => (
          <SelectableOptionRow
            key={id}
            title={name}
            description={description}
            isMultiple={isMultiple}
            value={chosen.includes(id)}
            onChange={isFull && !chosen.includes(id) ? undefined : () => onTap(id)}
            testKey={`e2e:${name}_item`}
          />
        ))}
      </ChoiceGroup>
    </div>
  );
}
