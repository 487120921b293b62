import { PageScaffold } from '#design/screen/PageScaffold.tsx';
import { coachChatTexts } from '#l10n/coachChat.ts';
import { ChatOrb } from '../parts/ChatOrb.tsx';
import { TextWithFeedbackEmail } from '../parts/TextWithFeedbackEmail.tsx';
import css from './AboutWexiScreen.module.css';

/** What WEXi can do, and what members should keep in mind. */
export const AboutWexiScreen = () => (
  <PageScaffold title={coachChatTexts.aboutWexi}>
    <div className={css.face}>
      <ChatOrb size={100} state="present" />
    </div>
    <p className={css.headline}>{coachChatTexts.aboutWexiHeadline}</p>
    <section className={css.section}>
      <h2 className={css.title}>{coachChatTexts.chatbotExplanationHeadline1}</h2>
      <p className={css.text}>{coachChatTexts.chatbotExplanationDescription1}</p>
    </section>
    <section className={css.section}>
      <h2 className={css.title}>{coachChatTexts.chatbotExplanationHeadline2}</h2>
      <p className={css.text}>{coachChatTexts.chatbotExplanationDescription2}</p>
    </section>
    <section className={css.section}>
      <h2 className={css.title}>{coachChatTexts.chatbotExplanationHeadline3}</h2>
      <TextWithFeedbackEmail text={coachChatTexts.chatbotExplanationDescription3} />
    </section>
    <p className={css.agreement}>{coachChatTexts.chatbotExplanationSubscript3}</p>
  </PageScaffold>
);
