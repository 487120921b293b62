import type { ReactNode } from 'react';
import { createElement, Fragment, useMemo } from 'react';
import { openExternalUrl } from '../buttons/openExternalUrl.ts';
import { frameSandbox } from './frameHosts.ts';
import css from './HtmlText.module.css';
import { sanitiseHtml } from './sanitiseHtml.ts';

type DrawNodes = (nodes: Iterable<Node>) => ReactNode;

/**
 * Draws an element in another way: `undefined` leaves it as it is, `null` leaves it out. The element's
 * class and neighbours tell what it is, and `draw` draws what is in it:
 *
 *     (element, draw) => element.matches('.quote') ? <Quote>{draw(element.childNodes)}</Quote> : undefined
 */
export type DrawElement = (element: Element, draw: DrawNodes) => ReactNode;

interface HtmlTextProps {
  readonly html: string;
  /** Unless given, links open outside the app. */
  readonly onLinkTap?: ((link: string) => void) | undefined;
  readonly drawElement?: DrawElement | undefined;
  readonly className?: string | undefined;
}

const attributes = { lang: 'lang', title: 'title', start: 'start' };
const cellAttributes = { ...attributes, colspan: 'colSpan', rowspan: 'rowSpan' };
const pictureAttributes = {
  ...attributes,
  alt: 'alt',
  src: 'src',
  width: 'width',
  height: 'height',
};

const propsOf = (element: Element, names: Readonly<Record<string, string>>) =>
  Object.fromEntries(
    Object.entries(names).flatMap(([name, prop]) => {
      const value = element.getAttribute(name);
      return value ? [[prop, value]] : [];
    }),
  );

function drawAsUsual(element: Element, draw: DrawNodes, onLinkTap: (link: string) => void) {
  const { localName } = element;
  const link = element.getAttribute('href');
  switch (localName) {
    case 'a':
      if (!link) return <span>{draw(element.childNodes)}</span>;
      return (
        <a
          href={link}
          target="_blank"
          rel="noreferrer"
          onClick={(event) => {
            event.preventDefault();
            onLinkTap(link);
          }}
        >
          {draw(element.childNodes)}
        </a>
      );
    case 'br':
    case 'hr':
    case 'wbr':
      return createElement(localName);
    case 'img':
      return <img alt="" loading="lazy" {...propsOf(element, pictureAttributes)} />;
    case 'iframe':
      return (
        <iframe
          title={new URL(element.getAttribute('src')!).host}
          sandbox={frameSandbox}
          allow="fullscreen; picture-in-picture"
          loading="lazy"
          {...propsOf(element, { src: 'src', title: 'title' })}
        />
      );
    case 'table':
      return (
        <div className={css.wide}>
          <table>{draw(element.childNodes)}</table>
        </div>
      );
    case 'td':
    case 'th':
      return createElement(localName, propsOf(element, cellAttributes), draw(element.childNodes));
    default:
      return createElement(localName, propsOf(element, attributes), draw(element.childNodes));
  }
}

/** Articles, terms and answers: HTML from outside, as text of the app. Nothing in it can run. */
export function HtmlText({
  html,
  onLinkTap = openExternalUrl,
  drawElement,
  className = '',
}: HtmlTextProps) {
  const content = useMemo(() => sanitiseHtml(html), [html]);
  const drawNode = (node: Node): ReactNode => {
    if (node instanceof Element) {
      const drawn = drawElement?.(node, draw);
      return drawn === undefined ? drawAsUsual(node, draw, onLinkTap) : drawn;
    }
    const isBetweenCells = node.parentElement?.matches('table, thead, tbody, tfoot, tr');
    return isBetweenCells ? null : node.textContent;
  };
  const draw: DrawNodes = (nodes) =>
    Array.from(nodes, (node, at) => <Fragment key={at}>{drawNode(node)}</Fragment>);
  return <div className={`${css.text} ${className}`}>{draw(content.childNodes)}</div>;
}
