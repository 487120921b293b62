import { goTo } from '#navigation/navigator.ts';
import { selectFromStore } from '#store/appStore.ts';

/** Opens the chat with the coach, or first what the member has to agree to. */
export function openChat(): void {
  const hasAgreed = selectFromStore((state) => state.signedTermsOfServices?.has('chatbot-ruvi'));
  if (hasAgreed) goTo('chatbot', {});
  else goTo('chatbotIntroduction', {});
}
