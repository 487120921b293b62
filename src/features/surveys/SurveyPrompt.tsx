/*
 * Draws one question of a survey with the input that fits its type, and passes changes on to the
 * caller. No answer is kept here: the current one comes in as a prop and is checked before use,
 * since the same prop can carry a rating, a text or a list of options. The switch on the prompt's
 * type picks the input. Thumbs and tags have components of their own, in which a second tap takes
 * a choice back.
 */
import { ThumbsDown, ThumbsUp } from 'lucide';
import type { ReactNode } from 'react';
import { Tappable } from '#design/buttons/Tappable.tsx';
import { ChoiceGroup } from '#design/choices/ChoiceGroup.tsx';
import { SelectableOptionRow } from '#design/choices/SelectableOptionRow.tsx';
import { TagOption } from '#design/choices/TagOption.tsx';
import { AppTextField } from '#design/fields/AppTextField.tsx';
import { RatingBar } from '#design/fields/RatingBar.tsx';
import { Icon } from '#design/images/Icon.tsx';
import { playerTexts } from '#l10n/player.ts';
import type { FeedbackPrompt } from '#models/activity/survey.ts';
import type { SurveyAnswer } from './surveyAnswers.ts';
import css from './SurveyPrompt.module.css';

const MAX_ANSWER = 510;

interface PromptProps {
  readonly prompt: FeedbackPrompt;
  readonly answer: SurveyAnswer | undefined;
  /** Called with undefined when the member clears their answer. */
  readonly onAnswer: (answer: SurveyAnswer | undefined) => void;
}

/**
 * Shows a question above its answers. It is hidden from screen readers, because the answers repeat
 * it.
 */
const Asked = ({ text, children }: { readonly text: string; readonly children: ReactNode }) => (
  <div className={css.prompt}>
    <p aria-hidden className={css.question}>
      {text}
    </p>
    {children}
  </div>
);

/**
 * The values are compared with the stored answer and sent to the server, so they must not be
 * localized. The labels are what the member hears or reads.
 */
const thumbs = [
  { value: 'No', icon: ThumbsDown, label: playerTexts.dislike },
  { value: 'Yes', icon: ThumbsUp, label: playerTexts.like },
] as const;

/**
 * The question is hidden from screen readers, because the group already carries it as its label.
 */
const Thumbs = ({ prompt, answer, onAnswer }: PromptProps) => (
  <ChoiceGroup label={prompt.text} className={css.polar}>
    <p aria-hidden className={css.question}>
      {prompt.text}
    </p>
    {thumbs.map(({ value, icon, label }) => {
      // A tap on the chosen thumb clears the answer: with 'Yes' stored, tapping like reports
      // undefined, while tapping dislike reports 'No'.
      const isChosen = value === answer;
      return (
        <Tappable
          key={value}
          label={label}
          aria-pressed={isChosen}
          onTap={() => onAnswer(isChosen ? undefined : value)}
          className={`${css.thumb} ${isChosen ? css.chosen : ''}`}
        >
          <Icon of={icon} />
        </Tappable>
      );
    })}
  </ChoiceGroup>
);

function Tags({ prompt, answer, onAnswer }: PromptProps) {
  const { responseOptions = [], isMultiSelect = false } = prompt;
  // No answer yet, or one that isn't a list, counts as nothing picked.
  const picked = Array.isArray(answer) ? (answer as readonly string[]) : [];
  const pick = (option: string) => {
    // If the list gets shorter without the option, it was picked, and the tap takes it back.
    // Otherwise it is added or replaces the rest: with ['Music'] picked, a tap on Pace gives
    // ['Music', 'Pace'] for a multi-select prompt and ['Pace'] for any other.
    const others = picked.filter((one) => one !== option);
    if (others.length < picked.length) onAnswer(others);
    else onAnswer(isMultiSelect ? [...picked, option] : [option]);
  };
  return (
    <ChoiceGroup label={prompt.text} className={css.tags}>
      {responseOptions.map((option) => (
        <TagOption
          key={option}
          text={option}
          value={picked.includes(option)}
          onChange={() => pick(option)}
        />
      ))}
    </ChoiceGroup>
  );
}

/** A question of a survey, with the input for its type. Unknown types are not shown. */
export function SurveyPrompt(props: PromptProps) {
  const { prompt, answer, onAnswer } = props;
  const { id, text, type, responseOptions } = prompt;
  switch (type) {
    // Both types store a number and differ just in the marks that are drawn.
    case 'Scale':
    case 'Stars':
      return (
        <Asked text={text}>
          <RatingBar
            label={text}
            rating={typeof answer === 'number' ? answer : undefined}
            onChange={onAnswer}
            marks={type === 'Scale' ? 'digits' : 'stars'}
          />
        </Asked>
      );
    case 'Polar':
      return <Thumbs {...props} />;
    // The field shows the question as its own label, so it isn't wrapped in Asked. Emptying the
    // field gives '', which is reported as undefined, so the entry is removed instead of being
    // sent as a blank text.
    case 'Text':
      return (
        <div className={css.prompt}>
          <AppTextField
            label={text}
            placeholder={playerTexts.defaultQuestionHint}
            maxLength={MAX_ANSWER}
            value={typeof answer === 'string' ? answer : ''}
            onChange={(typed) => onAnswer(typed || undefined)}
            testKey={`e2e:feedback-text-prompt-${id}`}
          />
        </div>
      );
    // Without options the question is left out too, since it couldn't be answered.
    case 'Tags':
      return (
        responseOptions && (
          <Asked text={text}>
            <Tags {...props} />
          </Asked>
        )
      );
    // Tapping the chosen row reports the same option again, so this answer can be changed but,
    // unlike a thumb, not cleared.
    case 'Likert':
      return (
        responseOptions && (
          <Asked text={text}>
            <ChoiceGroup label={text} className={css.options}>
              {responseOptions.map((option) => (
                <SelectableOptionRow
                  key={option}
                  title={option}
                  isCompact
                  value={option === answer}
                  onChange={() => onAnswer(option)}
                />
              ))}
            </ChoiceGroup>
          </Asked>
        )
      );
    default:
      return null;
  }
}
