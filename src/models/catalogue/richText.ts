/*
 * Declares nested text: a description has its own text and a list of paragraphs, and either level
 * can list substrings with optional links. The inner records come first because the outer tables
 * use them at load.
 */
import { text } from '../kernel/codecs.ts';
import { list } from '../kernel/collections.ts';
import type { Shape } from '../kernel/record.ts';
import { optional, record } from '../kernel/record.ts';

/**
 * The left `text` is the property and the right one the imported codec. There is no offset, so a
 * substring is identified by its text alone.
 */
const substringFields = {
  text: text,
  link: optional(text),
};
export interface Substring extends Shape<typeof substringFields> {}
export const Substring = record<Substring>('Substring', substringFields);

const textBlockFields = {
  text: text,
  substrings: optional(list(Substring)),
};
export interface TextBlock extends Shape<typeof textBlockFields> {}
export const TextBlock = record<TextBlock>('TextBlock', textBlockFields);

const descriptionFields = {
  text: text,
  substrings: optional(list(Substring)),
  options: list(text),
  paragraphs: list(TextBlock),
};
export interface Description extends Shape<typeof descriptionFields> {}
export const Description = record<Description>('Description', descriptionFields);
