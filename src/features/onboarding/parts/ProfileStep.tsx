import type { ProfileQuestion } from '#features/profile/profileQuestions.tsx';
import type { QuestionnairePageProps } from '../QuestionnairePage.tsx';
import { QuestionnairePage } from '../QuestionnairePage.tsx';
import { useAnswer } from './useAnswer.ts';
import { useSavedStep } from './useSavedStep.ts';

interface ProfileStepProps<Answer> extends Omit<QuestionnairePageProps, 'onContinue' | 'children'> {
  readonly ask: ProfileQuestion<Answer>;
  /** Where the picker stands if the member has never answered. */
  readonly usual?: Answer | undefined;
  readonly onSaved: (answer: Answer) => void;
  readonly onRefused: () => void;
}

/** A step that asks one thing about the new member, and saves the answer before it goes on. */
export function ProfileStep<Answer>({
  ask,
  usual,
  onSaved,
  onRefused,
  ...page
}: ProfileStepProps<Answer>) {
  const { patch, picker: Picker } = ask;
  const [answer, setAnswer] = useAnswer(ask, usual);
  const save = useSavedStep(() => onSaved(answer!), onRefused);
  return (
    <QuestionnairePage
      {...page}
      onContinue={answer === undefined ? undefined : () => save(patch(answer))}
    >
      <Picker value={answer} onChange={setAnswer} />
    </QuestionnairePage>
  );
}
