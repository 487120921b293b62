import { PageScaffold } from '#design/screen/PageScaffold.tsx';
import { coachChatTexts } from '#l10n/coachChat.ts';
import { TextWithFeedbackEmail } from './parts/TextWithFeedbackEmail.tsx';

/** Members ask for it by letter. */
export const DeleteConversationHistoryScreen = () => (
  <PageScaffold title={coachChatTexts.deleteConversationHistory}>
    <TextWithFeedbackEmail text={coachChatTexts.deleteConversationHistoryDescription} />
  </PageScaffold>
);
