/*
 * Turns one profile question into a step. The question brings three parts: read takes the saved
 * answer from the member, the picker changes it, and patch makes the profile update from it. The
 * draft connects them, and after the save the caller's onSaved chooses the next page.
 */
import type { TaskContext } from '#design/hooks/taskContext.ts';
import { useDraft } from '#design/hooks/useDraft.ts';
import type { UserMessage } from '#design/hooks/userFacingError.ts';
import type { ProfileQuestion } from '#features/profile/profileQuestions.tsx';
import { saveProfile } from '#features/profile/saveProfile.ts';
import { useFromStore } from '#store/appStore.ts';
import { selectSignedInMember, useMemberId } from '#store/member.ts';
import type { QuestionnairePageProps } from '../QuestionnairePage.tsx';
import { QuestionnairePage } from '../QuestionnairePage.tsx';

interface ProfileStepProps<Answer> extends Omit<QuestionnairePageProps, 'onContinue' | 'children'> {
  readonly profileQuestion: ProfileQuestion<Answer>;
  /** The preselected answer if the member hasn't chosen one. */
  readonly defaultValue?: Answer | undefined;
  readonly failure: UserMessage;
  readonly onSaved: (context: TaskContext, answer: Answer) => void;
}

/** A step with one question about the new member. Saves the answer before the next step opens. */
export function ProfileStep<Answer>({
  profileQuestion: { read, patch, picker: Picker },
  defaultValue,
  failure,
  onSaved,
  ...page
}: ProfileStepProps<Answer>) {
  const memberId = useMemberId();
  const member = useFromStore(selectSignedInMember);
  // A saved answer wins over the default, even if it is 0 or false, as only null and undefined
  // fall through. With neither, the answer is undefined and Continue is disabled.
  const { value: answer, ...draft } = useDraft<Answer | undefined>({
    savedValue: (member && read(member)) ?? defaultValue,
    // The assertion relies on onContinue below, which offers submit only once there is an answer.
    save: (newAnswer) => saveProfile(memberId, patch(newAnswer!)),
    failure,
    onSaved: (context, newAnswer) => onSaved(context, newAnswer!),
  });
  return (
    <QuestionnairePage {...page} onContinue={answer === undefined ? undefined : draft.submit}>
      <Picker value={answer} onChange={draft.change} />
    </QuestionnairePage>
  );
}
