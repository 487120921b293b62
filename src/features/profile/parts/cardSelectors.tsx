/*
 * Shows the questions about gender, level, status and workout duration as lists of cards that
 * share `CardSelector`. The cards are built once, when the module loads, and pair an answer with
 * its texts and a key. A tap sends the card's answer to `onChange`, or undefined if the card is
 * deselected. The selected card is found with `===`, so an answer that is an object must be the
 * very instance held by the card.
 */
import { reportTap } from '#design/buttons/reportTap.ts';
import { ChoiceGroup } from '#design/choices/ChoiceGroup.tsx';
import { SelectableOptionRow } from '#design/choices/SelectableOptionRow.tsx';
import { commonTexts } from '#l10n/common.ts';
import { genderLabel } from '#l10n/memberFacts.ts';
import { onboardingTexts } from '#l10n/onboarding.ts';
import { settingsTexts } from '#l10n/settings.ts';
import type { Gender, WexalStatus } from '#models/account/userInfo.ts';
import type { Level } from '#models/catalogue/traits.ts';
import type { DurationRange } from '../durationRange.ts';
import { durationRanges, durationRangeText, rangeMinutes } from '../durationRange.ts';
import type { PickerProps } from '../profileQuestions.tsx';
import css from './cardSelectors.module.css';

/**
 * The `key` also identifies the row for React, so it must be unique within a list.
 */
interface Card<Answer> {
  readonly answer: Answer;
  readonly title: string;
  readonly subtitle?: string | undefined;
  readonly description?: string | undefined;
  /** Used in the test key `e2e:…_item`. */
  readonly key: string;
}

interface CardSelectorProps<Answer> extends PickerProps<Answer> {
  readonly label: string;
  readonly cards: readonly Card<Answer>[];
}

/** A list of cards, one for each answer. A tap on the selected one deselects it. */
const CardSelector = <Answer,>({ label, cards, value, onChange }: CardSelectorProps<Answer>) => (
  <ChoiceGroup label={label} className={css.cards}>
    {cards.map(({ answer, key, ...texts }) => (
      <SelectableOptionRow
        key={key}
        {...texts}
        value={answer === value}
        testKey={`e2e:${key}_item`}
        onChange={(isChosen) => onChange(isChosen ? answer : undefined)}
      />
    ))}
  </ChoiceGroup>
);

/**
 * The answer doubles as the key, so renaming one also changes its test key.
 */
const genders = (['male', 'female', 'nonBinary', 'preferNotToSay'] as const).map((gender) => ({
  answer: gender,
  key: gender,
  title: genderLabel(gender),
}));

export const GenderSelector = ({ value, onChange }: PickerProps<Gender>) => {
  const choose = (gender: Gender | undefined) => {
    // Deselecting passes undefined, so the report falls back on `value`, which is the card that
    // was tapped. A second tap on `female` reports the label of `female`, and then clears the
    // answer.
    const tapped = gender ?? value;
    reportTap({ buttonText: tapped && genderLabel(tapped) });
    onChange(gender);
  };
  return (
    <CardSelector label={commonTexts.gender} cards={genders} value={value} onChange={choose} />
  );
};

const levels = (['beginner', 'intermediate', 'advanced'] as const).map((level) => ({
  answer: level,
  key: level,
  title: commonTexts.level(level),
  description: settingsTexts.levelDescription(level),
}));

export const ExperienceLevelSelector = (props: PickerProps<Level>) => (
  <CardSelector<Level> label={onboardingTexts.experienceLevel} cards={levels} {...props} />
);

const statuses = (['exploring', 'purchased', 'installed'] as const).map((status) => ({
  answer: status,
  key: status,
  title: onboardingTexts.wexalStatusTitle(status),
  description: onboardingTexts.wexalStatusDescription(status),
}));

export const WexalStatusSelector = (props: PickerProps<WexalStatus>) => (
  <CardSelector<WexalStatus>
    label={onboardingTexts.whatsYourWexalStatus}
    cards={statuses}
    {...props}
  />
);

/**
 * The keys look like `duration_30-45`. The range that starts at 30 * 60 = 1800 seconds is the
 * recommended one.
 */
const ranges = durationRanges.map((range) => ({
  answer: range,
  key: `duration_${rangeMinutes(range)}`,
  title: durationRangeText(range),
  subtitle: range.min === 30 * 60 ? commonTexts.recommended : undefined,
}));

/**
 * A range read from the profile is a new object, so the equal entry of `durationRanges` is looked
 * up for the `===` in `CardSelector`. A range without an equal entry, such as 1200 to 2400
 * seconds, selects no card.
 */
export const DurationRangeSelector = ({ value, onChange }: PickerProps<DurationRange>) => (
  <CardSelector
    label={onboardingTexts.workoutDuration}
    cards={ranges}
    value={durationRanges.find(({ min, max }) => min === value?.min && max === value.max)}
    onChange={onChange}
  />
);
