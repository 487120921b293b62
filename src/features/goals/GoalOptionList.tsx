import { ChoiceGroup } from '#design/choices/ChoiceGroup.tsx';
import { SelectableOptionRow } from '#design/choices/SelectableOptionRow.tsx';
import { goalsTexts } from '#l10n/goals.ts';
import type { Goal } from '#models/catalogue/goals.ts';
import { noGoalId } from './goalChoices.ts';
import css from './GoalOptionList.module.css';

const MOST = 2;

interface GoalOptionListProps {
  /** What is to be chosen, for a screen reader. */
  readonly label: string;
  readonly options: readonly Goal[];
  readonly chosen: readonly string[];
  readonly onTap: (goalId: string) => void;
  /** Two may be chosen, and the list says how many are. */
  readonly isMultiple?: boolean | undefined;
  /** Also offers to choose none. */
  readonly offersNone?: boolean | undefined;
}

const none = { id: noGoalId, name: goalsTexts.noneOfTheAbove, description: '' };

/** The goals to choose from, as cards. */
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
