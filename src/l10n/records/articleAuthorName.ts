import type { Article } from '#models/catalogue/article.ts';
import { capitalizeWords } from '../capitalizeWords.ts';

export const articleAuthorName = ({ author }: Article): string =>
  capitalizeWords(author?.name ?? '');
