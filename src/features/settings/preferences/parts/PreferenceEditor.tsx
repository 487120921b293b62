/*
 * Draws the screen for editing one preference, whatever the type of its answer. A Preference
 * object supplies the question, the texts, the endpoints to reload and the analytics names, so
 * that a new preference needs only a new object. The answer is read from the signed-in member,
 * kept as a draft while the picker changes it, and sent to the server when the member taps the
 * save button. The change is reported and the screen closed only after that save has succeeded.
 */
import { AppButton } from '#design/buttons/AppButton.tsx';
import { useDraft } from '#design/hooks/useDraft.ts';
import { PageScaffold } from '#design/screen/PageScaffold.tsx';
import type { ProfileQuestion } from '#features/profile/profileQuestions.tsx';
import { saveProfile } from '#features/profile/saveProfile.ts';
import { commonTexts } from '#l10n/common.ts';
import type { AnalyticsEventName } from '#models/telemetry/eventNames.ts';
import { useFromStore } from '#store/appStore.ts';
import { selectSignedInMember, useMemberId } from '#store/member.ts';
import { logAnalyticsEvent } from '#telemetry/analytics.ts';
import css from './PreferenceEditor.module.css';

export interface Preference<Answer> {
  /**
   * Supplies the picker to draw, reads the answer from the member, and turns a new answer into the
   * patch that is saved.
   */
  readonly question: ProfileQuestion<Answer>;
  readonly title: string;
  readonly heading: string;
  readonly explanation: string;
  readonly failure: string;
  /** The endpoints whose data depends on the preference, and which are reloaded. */
  readonly bearsOn: Parameters<typeof saveProfile>[2];
  /**
   * The analytics event, and the property for the new value. Another property contains the previous
   * value.
   */
  readonly reported: {
    readonly event: AnalyticsEventName;
    readonly name: string;
    readonly textOf: (answer: Answer) => string;
  };
}

function report<Answer>({ reported }: Preference<Answer>, answer: Answer, before?: Answer): void {
  const { event, name, textOf } = reported;
  // Derives the second property from the first by raising its first letter: "daysPerWeek" gives
  // "previousDaysPerWeek".
  const previousName = `previous${name.replace(/^./, (letter) => letter.toUpperCase())}`;
  // Without an earlier answer the previous value stays undefined, because textOf accepts only a
  // real answer.
  logAnalyticsEvent(event, {
    [name]: textOf(answer),
    [previousName]: before === undefined ? undefined : textOf(before),
  });
}

interface PreferenceEditorProps<Answer> {
  readonly of: Preference<Answer>;
}

/** Edits a preference that the member chose during sign-up. */
export function PreferenceEditor<Answer>({ of: preference }: PreferenceEditorProps<Answer>) {
  const { question, title, heading, explanation, failure, bearsOn } = preference;
  const memberId = useMemberId();
  const member = useFromStore(selectSignedInMember);
  // The saved value is undefined if nobody is signed in or the question has no answer yet, which
  // is why the draft's type allows undefined.
  const draft = useDraft<Answer | undefined>({
    savedValue: member && question.read(member),
    save: async (answer, before) => {
      // Awaited before the report, so that a failed save throws here and logs no event. The
      // assertion on the answer relies on choose, which lets no undefined value into the draft.
      await saveProfile(memberId, question.patch(answer!), bearsOn);
      report(preference, answer!, before);
    },
    failure,
    onSaved: (context) => context.close(),
  });
  // The value can be changed, but not cleared.
  const choose = (answer: Answer | undefined) => answer !== undefined && draft.change(answer);
  // Needs a capital letter, because JSX takes a lower-case tag for an HTML element.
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
