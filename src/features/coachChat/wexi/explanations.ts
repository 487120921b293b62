import { coachChatTexts } from '#l10n/coachChat.ts';

interface Explanation {
  readonly headline: string;
  readonly text?: string;
  /** Names the address to write to. */
  readonly letter?: string;
  readonly agreement?: string;
}

/** What WEXi can do, and what members should keep in mind. */
export const explanations: readonly Explanation[] = [
  {
    headline: coachChatTexts.chatbotExplanationHeadline1,
    text: coachChatTexts.chatbotExplanationDescription1,
  },
  {
    headline: coachChatTexts.chatbotExplanationHeadline2,
    text: coachChatTexts.chatbotExplanationDescription2,
  },
  {
    headline: coachChatTexts.chatbotExplanationHeadline3,
    letter: coachChatTexts.chatbotExplanationDescription3,
    agreement: coachChatTexts.chatbotExplanationSubscript3,
  },
];
