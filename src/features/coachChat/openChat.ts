import { goTo } from '#navigation/navigator.ts';
import { selectFromStore } from '#store/appStore.ts';
import { selectHasAgreed } from './coachTerms.ts';

/** Opens the chat with Ruvi, or first what the member has to agree to. */
export function openChat(): void {
  if (selectFromStore(selectHasAgreed)) goTo('chatbot', {});
  else goTo('chatbotIntroduction', {});
}
