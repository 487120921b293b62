/*
 * Turns the stored HTML of an article into the app's own components. `ArticleBody` hands the
 * content to `HtmlText` with a callback that is bound to the article's id. For an element, that
 * callback asks `articleBlockOf` for its role and picks the output by it. Some roles pass their
 * child nodes back through `render`, so nested markup is kept, while quotes and term lists are
 * reduced to plain text and lose inline formatting and links.
 */
import type { ReactNode } from 'react';
import { createElement } from 'react';
import type { RenderElement } from '#design/text/HtmlText.tsx';
import { HtmlText } from '#design/text/HtmlText.tsx';
import type { Article } from '#models/catalogue/article.ts';
import { openArticleLink } from '../openArticleLink.ts';
import { articleBlockOf } from './articleBlock.ts';
import css from './ArticleBody.module.css';
import { ArticlePicture } from './ArticlePicture.tsx';
import { postEmbedUrl } from './embeds.ts';
import { PostFrame } from './PostFrame.tsx';

/** Returns the text of a node, including its line breaks. */
function textOf(node: Node): string {
  // Line breaks in the HTML source are only whitespace, so they collapse to one space here. The
  // breaks that remain in the result come from `br` and `li`.
  if (!(node instanceof Element)) return node.textContent!.replaceAll(/\s+/g, ' ');
  if (node.localName === 'br') return '\n';
  const text = Array.from(node.childNodes, textOf).join('');
  return node.localName === 'li' ? `${text}\n` : text;
}

/** The text of a quote, followed by its source. Without paragraphs, the whole text is one. */
function Quote({ element }: { readonly element: Element }) {
  // `:scope >` counts direct children only, so a paragraph nested deeper doesn't switch the mode.
  const hasParagraphs = element.querySelector(':scope > p') !== null;
  // With paragraphs, an element beside them that isn't a list is taken as the source. Without
  // them, inline elements such as `em` belong to the sentence, so only `cite` and `footer` count.
  const isSpeaker = (node: Node) =>
    node instanceof Element &&
    (hasParagraphs ? !node.matches('p, ul, ol') : node.matches('cite, footer'));
  const nodes = Array.from(element.childNodes);
  const quoted = nodes.filter((node) => !isSpeaker(node)).map(textOf);
  // Joining keeps a sentence with inline markup whole: "Sleep ", "well" and "." become one
  // paragraph, “Sleep well.”, instead of three. Texts that are blank after trimming are dropped
  // when rendering.
  const said = (hasParagraphs ? quoted : [quoted.join('')]).map((text) => text.trim());
  const speakers = nodes.filter(isSpeaker).map((node) => textOf(node).trim());
  return (
    <blockquote className={css.quote}>
      {said.filter(Boolean).map((text, index) => (
        <p key={index}>“{text.replaceAll(/[“”]/g, '')}”</p>
      ))}
      {speakers.filter(Boolean).map((text, index) => (
        <cite key={index} className={css.speaker}>
          {text}
        </cite>
      ))}
    </blockquote>
  );
}

/** Terms with their definitions. A term without a definition is left out. */
function Pairs({ of: { children }, className }: { of: Element; className: string | undefined }) {
  // Holds the index of each term, and relies on terms and definitions alternating. Five children
  // give the indexes 0 and 2, so the fifth is left out.
  const pairs = Array.from({ length: Math.floor(children.length / 2) }, (_, index) => index * 2);
  return (
    <dl className={className}>
      {pairs.map((index) => (
        <div key={index}>
          <dt>{children[index]!.textContent}</dt> <dd>{children[index + 1]!.textContent}</dd>
        </div>
      ))}
    </dl>
  );
}

const renderArticleElement =
  (articleId: string): RenderElement =>
  (element, render): ReactNode => {
    // `undefined` leaves the element to be rendered as normal HTML, whereas `null` shows nothing.
    switch (articleBlockOf(element)) {
      case undefined:
        return undefined;
      case 'hidden':
        return null;
      case 'picture':
        return <ArticlePicture image={element} articleId={articleId} />;
      case 'leadPicture':
        return <figure className={css.fromEdgeToEdge}>{render(element.childNodes)}</figure>;
      case 'header':
      case 'pictures':
        return <div className={css.pictures}>{render(element.querySelectorAll('img'))}</div>;
      case 'relatedPosts':
        return render(element.querySelectorAll('[class*="block-header_title"]'));
      case 'quote':
        return <Quote element={element} />;
      case 'smallHeading':
        // The tag is only known at run time, so `createElement` keeps the heading's level.
        return createElement(
          element.localName,
          { className: css.smallHeading },
          render(element.childNodes),
        );
      case 'figures':
        return <Pairs of={element} className={css.figures} />;
      case 'facts':
        return <Pairs of={element} className={css.facts} />;
      case 'question':
        return <div className={css.question}>{render(element.childNodes)}</div>;
      case 'post': {
        const url = postEmbedUrl(element.getAttribute('data-instgrm-permalink') ?? '');
        // Without a valid permalink there is nothing to embed, so the quote's own HTML is shown.
        if (!url) return undefined;
        return (
          <PostFrame url={url} title={element.textContent.trim()}>
            {render(element.childNodes)}
          </PostFrame>
        );
      }
    }
  };

/** The text of an article. The blocks of its editor are rendered as components of the app. */
export const ArticleBody = ({ article: { id, content = '' } }: { readonly article: Article }) => (
  <HtmlText
    html={content}
    onLinkTap={openArticleLink}
    renderElement={renderArticleElement(id)}
    className={css.body}
  />
);
