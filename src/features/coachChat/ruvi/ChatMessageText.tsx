import { HtmlText } from '#design/text/HtmlText.tsx';
import { hasTags, isKnownElement } from '../parts/messageText.ts';
import css from './ChatMessageText.module.css';

/** What Ruvi says: plain, or with a few elements of HTML. Any others vanish with all that is in them. */
export const ChatMessageText = ({ text }: { readonly text: string }) =>
  hasTags(text) ? (
    <HtmlText
      html={text}
      drawElement={(element) => (isKnownElement(element) ? undefined : null)}
      className={css.text}
    />
  ) : (
    <p className={css.plain}>{text}</p>
  );
