import { AppButton } from '#design/buttons/AppButton.tsx';
import { PageScaffold } from '#design/screen/PageScaffold.tsx';
import { useDraft } from '#design/screen/useDraft.ts';
import type { ProfileQuestion } from '#features/profile/profileQuestions.tsx';
import { saveProfile } from '#features/profile/saveProfile.ts';
import { commonTexts } from '#l10n/common.ts';
import type { AnalyticsEventName } from '#models/telemetry/eventNames.ts';
import { useFromStore } from '#store/appStore.ts';
import { selectSignedInMember, useMemberId } from '#store/member.ts';
import { logAnalyticsEvent } from '#telemetry/analytics.ts';
import css from './PreferenceEditor.module.css';

export interface Preference<Answer> {
  readonly question: ProfileQuestion<Answer>;
  readonly title: string;
  readonly heading: string;
  readonly explanation: string;
  readonly failure: string;
  /** What is chosen by the answer, and so has to be read anew. */
  readonly bearsOn: Parameters<typeof saveProfile>[2];
  /** Tells analytics of the new answer under this name, and of the one before. */
  readonly reported: {
    readonly event: AnalyticsEventName;
    readonly name: string;
    readonly textOf: (answer: Answer) => string;
  };
}

function report<Answer>({ reported }: Preference<Answer>, answer: Answer, before?: Answer): void {
  const { event, name, textOf } = reported;
  const previousName = `previous${name.replace(/^./, (letter) => letter.toUpperCase())}`;
  logAnalyticsEvent(event, {
    [name]: textOf(answer),
    [previousName]: before === undefined ? undefined : textOf(before),
  });
}

interface PreferenceEditorProps<Answer> {
  readonly of: Preference<Answer>;
}

/** Asks one question again that the member answered when they signed up. */
export function PreferenceEditor<Answer>({ of: preference }: PreferenceEditorProps<Answer>) {
  const { question, title, heading, explanation, failure, bearsOn } = preference;
  const memberId = useMemberId();
  const member = useFromStore(selectSignedInMember);
  const draft = useDraft<Answer | undefined>({
    known: member && question.read(member),
    save: async (answer, before) => {
      await saveProfile(memberId, question.patch(answer!), bearsOn);
      report(preference, answer!, before);
    },
    failure,
    onSaved: (here) => here.close(),
  });
  // An answer may be changed, but no longer taken back.
  const choose = (answer: Answer | undefined) => answer !== undefined && draft.change(answer);
  const Picker = question.picker;
  return (
    <PageScaffold
      title={title}
      bottom={
        <AppButton
          label={commonTexts.save}
          cta={{ buttonText: commonTexts.save }}
          onTap={draft.isChanged ? draft.submit : undefined}
        />
      }
    >
      <div className={css.question}>
        <h2 className={css.heading}>{heading}</h2>
        <p className={css.explanation}>{explanation}</p>
      </div>
      <Picker value={draft.value} onChange={choose} />
    </PageScaffold>
  );
}
