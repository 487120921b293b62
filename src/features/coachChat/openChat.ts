import { goTo } from '#navigation/navigator.ts';

/** Opens the chat with the coach who answers at any hour. */
export const openChat = (): void => goTo('aiChatbot', {});
