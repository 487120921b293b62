import type { ReactNode } from 'react';
import type { DrawElement } from '#design/text/HtmlText.tsx';
import { HtmlText } from '#design/text/HtmlText.tsx';
import type { Article } from '#models/catalogue/article.ts';
import { openArticleLink } from '../openArticleLink.ts';
import { articleBlockOf } from './articleBlock.ts';
import css from './ArticleBody.module.css';
import { ArticlePicture } from './ArticlePicture.tsx';
import { postAddress } from './embeds.ts';
import { PostFrame } from './PostFrame.tsx';

/** The words of a quote, then who said them. */
function Quote({ element }: { readonly element: Element }) {
  const parts = element.children.length > 0 ? [...element.children] : [element];
  return (
    <blockquote className={css.quote}>
      {parts.map((part, at) => {
        const text = part.textContent.trim();
        if (text === '') return null;
        if (part !== element && part.localName !== 'p')
          return (
            <cite key={at} className={css.speaker}>
              {text}
            </cite>
          );
        return <p key={at}>“{text.replaceAll(/[“”]/g, '')}”</p>;
      })}
    </blockquote>
  );
}

/** Terms with their meanings; one without a meaning is left out. */
function Pairs({ of: { children }, className }: { of: Element; className: string | undefined }) {
  const pairs = Array.from({ length: Math.floor(children.length / 2) }, (_, at) => at * 2);
  return (
    <dl className={className}>
      {pairs.map((at) => (
        <div key={at}>
          <dt>{children[at]!.textContent}</dt> <dd>{children[at + 1]!.textContent}</dd>
        </div>
      ))}
    </dl>
  );
}

const drawArticleElement =
  (articleId: string): DrawElement =>
  (element, draw): ReactNode => {
    switch (articleBlockOf(element)) {
      case undefined:
        return undefined;
      case 'hidden':
        return null;
      case 'picture':
        return <ArticlePicture image={element} articleId={articleId} />;
      case 'leadPicture':
        return <figure className={css.fromEdgeToEdge}>{draw(element.childNodes)}</figure>;
      case 'header':
      case 'pictures':
        return <div className={css.pictures}>{draw(element.querySelectorAll('img'))}</div>;
      case 'relatedPosts':
        return draw(element.querySelectorAll('[class*="block-header_title"]'));
      case 'quote':
        return <Quote element={element} />;
      case 'figures':
        return <Pairs of={element} className={css.figures} />;
      case 'facts':
        return <Pairs of={element} className={css.facts} />;
      case 'question':
        return <div className={css.question}>{draw(element.childNodes)}</div>;
      case 'post': {
        const address = postAddress(element.getAttribute('data-instgrm-permalink') ?? '');
        if (!address) return undefined;
        return (
          <PostFrame address={address} title={element.textContent.trim()}>
            {draw(element.childNodes)}
          </PostFrame>
        );
      }
    }
  };

/** The text of an article. Its editor's blocks become parts of the app. */
export const ArticleBody = ({ article: { id, content = '' } }: { readonly article: Article }) => (
  <HtmlText
    html={content}
    onLinkTap={openArticleLink}
    drawElement={drawArticleElement(id)}
    className={css.body}
  />
);
