import type { ReactNode } from 'react';
import { createElement, Fragment, useMemo } from 'react';
import { openExternalUrl } from '../buttons/openExternalUrl.ts';
import { frameSandbox } from './frameHosts.ts';
import css from './HtmlText.module.css';
import { sanitizeHtml } from './sanitizeHtml.ts';

type RenderNodes = (nodes: Iterable<Node>) => ReactNode;

/**
 * Renders an element in a special way. It can be recognized by its class and neighbors. Return
 * `undefined` to render it as usual, and `null` to leave it out. `render` renders its content:
 *
 *     (element, render) => element.matches('.quote') ? <Quote>{render(element.childNodes)}</Quote> : undefined
 */
export type RenderElement = (element: Element, render: RenderNodes) => ReactNode;

interface HtmlTextProps {
  readonly html: string;
  /** Called when a link is tapped. By default, links open outside the app. */
  readonly onLinkTap?: ((link: string) => void) | undefined;
  readonly renderElement?: RenderElement | undefined;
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

function renderByDefault(element: Element, render: RenderNodes, onLinkTap: (link: string) => void) {
  const { localName } = element;
  const link = element.getAttribute('href');
  switch (localName) {
    case 'a':
      if (!link) return <span>{render(element.childNodes)}</span>;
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
          {render(element.childNodes)}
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
          <table>{render(element.childNodes)}</table>
        </div>
      );
    case 'td':
    case 'th':
      return createElement(localName, propsOf(element, cellAttributes), render(element.childNodes));
    default:
      return createElement(localName, propsOf(element, attributes), render(element.childNodes));
  }
}

/**
 * Shows HTML from outside the app, such as articles and terms, in the app's text styles. Scripts
 * are removed.
 */
export function HtmlText({
  html,
  onLinkTap = openExternalUrl,
  renderElement,
  className = '',
}: HtmlTextProps) {
  const content = useMemo(() => sanitizeHtml(html), [html]);
  const renderNode = (node: Node): ReactNode => {
    if (node instanceof Element) {
      const rendered = renderElement?.(node, render);
      return rendered === undefined ? renderByDefault(node, render, onLinkTap) : rendered;
    }
    const isBetweenCells = node.parentElement?.matches('table, thead, tbody, tfoot, tr');
    return isBetweenCells ? null : node.textContent;
  };
  const render: RenderNodes = (nodes) =>
    Array.from(nodes, (node, index) => <Fragment key={index}>{renderNode(node)}</Fragment>);
  return <div className={`${css.text} ${className}`}>{render(content.childNodes)}</div>;
}
