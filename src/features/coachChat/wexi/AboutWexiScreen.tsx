import { PageScaffold } from '#design/screen/PageScaffold.tsx';
import { coachChatTexts } from '#l10n/coachChat.ts';
import { ChatOrb } from '../parts/ChatOrb.tsx';
import { TextWithFeedbackEmail } from '../parts/TextWithFeedbackEmail.tsx';
import css from './AboutWexiScreen.module.css';
import { explanations } from './explanations.ts';

export const AboutWexiScreen = () => (
  <PageScaffold title={coachChatTexts.aboutWexi}>
    <div className={css.face}>
      <ChatOrb size={100} state="present" />
    </div>
    <p className={css.headline}>{coachChatTexts.aboutWexiHeadline}</p>
    {explanations.map(({ headline, text, letter }) => (
      <section key={headline} className={css.section}>
        <h2 className={css.title}>{headline}</h2>
        {text && <p className={css.text}>{text}</p>}
        {letter && <TextWithFeedbackEmail text={letter} />}
      </section>
    ))}
    <p className={css.agreement}>{coachChatTexts.chatbotExplanationSubscript3}</p>
  </PageScaffold>
);
