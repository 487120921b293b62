/*
 * Defines the records of a conversation with the chat coach. A ChatMessage holds responses, with
 * text or content recommendations, and prompts, with text or quick options. UnsentQuestion stands
 * apart from the messages and refers to one by id, and ChatSession tracks what has been read.
 */
import { ContentRecommendations } from '../catalogue/tile.ts';
import { bool, dateTime, integer, text } from '../kernel/codecs.ts';
import { list } from '../kernel/collections.ts';
import type { Shape } from '../kernel/record.ts';
import { optional, record } from '../kernel/record.ts';
import type { MemberOf } from '../kernel/wireEnum.ts';
import { wireEnum } from '../kernel/wireEnum.ts';

/**
 * No fallback is declared, so no member stands for an unknown sender.
 */
export const ChatUserType = wireEnum('ChatUserType', { user: 'user', assistant: 'assistant' });
export type ChatUserType = MemberOf<typeof ChatUserType>;

const freeformTextFields = {
  text: optional(text),
};
export interface FreeformText extends Shape<typeof freeformTextFields> {}
export const FreeformText = record<FreeformText>('FreeformText', freeformTextFields);

const quickResponseFields = {
  options: optional(list(text)),
};
export interface QuickResponse extends Shape<typeof quickResponseFields> {}
export const QuickResponse = record<QuickResponse>('QuickResponse', quickResponseFields);

const chatbotPromptFields = {
  freeformText: optional(FreeformText),
  quickResponse: optional(QuickResponse),
};
export interface ChatbotPrompt extends Shape<typeof chatbotPromptFields> {}
export const ChatbotPrompt = record<ChatbotPrompt>('ChatbotPrompt', chatbotPromptFields);

/**
 * Text and recommendations can both be present or both be missing, so check each one separately
 * instead of choosing between them.
 */
const chatbotResponseFields = {
  freeformText: optional(FreeformText),
  contentRecommendations: optional(ContentRecommendations),
};
export interface ChatbotResponse extends Shape<typeof chatbotResponseFields> {}
export const ChatbotResponse = record<ChatbotResponse>('ChatbotResponse', chatbotResponseFields);

/**
 * id and timestamp may be undefined, so check them before using them as a key or for sorting.
 * reaction is plain text, so the type also admits strings other than the two known ones.
 */
const chatMessageFields = {
  source: optional(ChatUserType),
  id: optional(text),
  timestamp: optional(dateTime),
  responses: optional(list(ChatbotResponse)),
  prompts: optional(list(ChatbotPrompt)),
  /** The member's rating of the message: "liked" or "disliked". */
  reaction: optional(text),
};
export interface ChatMessage extends Shape<typeof chatMessageFields> {}
export const ChatMessage = record<ChatMessage>('ChatMessage', chatMessageFields);

/**
 * The shorthand declares a field named text whose codec is the imported text. Renaming the import
 * without spelling out the key would rename the stored field as well.
 */
const unsentQuestionFields = {
  text,
  /** The id of the last answer before the question. Undefined for the first question. */
  after: optional(text),
};
/** A question to a chat coach that may not have reached the server. */
export interface UnsentQuestion extends Shape<typeof unsentQuestionFields> {}
export const UnsentQuestion = record<UnsentQuestion>('UnsentQuestion', unsentQuestionFields);

/**
 * The flag and the count are separate fields that nothing here keeps in step, and either can be
 * undefined.
 */
const chatSessionFields = {
  id: optional(text),
  hasUnreadMessages: optional(bool),
  unreadMessagesCount: optional(integer),
  lastSeenMessageId: optional(text),
};
export interface ChatSession extends Shape<typeof chatSessionFields> {}
export const ChatSession = record<ChatSession>('ChatSession', chatSessionFields);

/**
 * Holds bare ids, not the ContentTile records of the catalogue.
 */
const contentTilesFields = {
  ids: optional(list(text)),
};
export interface ContentTiles extends Shape<typeof contentTilesFields> {}
export const ContentTiles = record<ContentTiles>('ContentTiles', contentTilesFields);

const datePickerFields = {
  rangePicker: optional(bool),
};
export interface DatePicker extends Shape<typeof datePickerFields> {}
export const DatePicker = record<DatePicker>('DatePicker', datePickerFields);
