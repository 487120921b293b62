import { embeddedPicture, isDrawn } from './embeddedPicture.ts';

type Styled = HTMLElement | SVGElement;

/** Properties that don't affect a static image. */
const IGNORED = /^(animation|transition|container|content-visibility|cursor|will-change)/;

let usual: ReadonlyMap<string, string> | undefined;

/** Returns the default styles of an element without any rules. */
function usualLook(): ReadonlyMap<string, string> {
  if (usual) return usual;
  const element = document.createElement('div');
  element.style.all = 'initial';
  document.documentElement.append(element); // inside the body, Safari would apply the font of the body
  const style = getComputedStyle(element);
  usual = new Map(Array.from(style, (name) => [name, style.getPropertyValue(name)]));
  element.remove();
  return usual;
}

/**
 * Copies the computed styles of the original, except for defaults. Colors are always copied,
 * because their defaults depend on the text color and the theme.
 */
function applyStyles(copy: Styled, style: CSSStyleDeclaration): void {
  for (const name of style) {
    if (IGNORED.test(name)) continue;
    const value = style.getPropertyValue(name);
    if (name.endsWith('color') || value !== usualLook().get(name))
      copy.style.setProperty(name, value);
  }
}

/** Copies a pseudo-element with text as a normal element. */
function copyPseudo(original: Element, which: '::before' | '::after'): readonly Styled[] {
  const style = getComputedStyle(original, which);
  const text = /^"(.*)"$/.exec(style.content)?.[1];
  if (text === undefined) return [];
  const copy = document.createElement('span');
  copy.textContent = text;
  applyStyles(copy, style);
  return [copy];
}

const copyNode = (node: Node): readonly Node[] => {
  if (node instanceof Element) return [cloneWithStyles(node)];
  return node instanceof Text ? [node.cloneNode()] : [];
};

function copyElement(original: Element): Styled {
  if (!isDrawn(original)) return original.cloneNode() as Styled;
  const picture = document.createElement('img');
  const url = embeddedPicture(original);
  if (url) picture.src = url;
  return picture;
}

/** Shifts the content instead of scrolling it, because the copy can't be scrolled. */
function moveContent(copy: Styled, { scrollLeft, scrollTop }: Element): void {
  const first = copy.firstElementChild;
  if (!(first instanceof HTMLElement)) return;
  const { marginLeft, marginTop } = first.style;
  if (scrollLeft !== 0) first.style.marginLeft = `calc(${marginLeft || '0px'} - ${scrollLeft}px)`;
  if (scrollTop !== 0) first.style.marginTop = `calc(${marginTop || '0px'} - ${scrollTop}px)`;
}

/**
 * Returns a copy of an element and its content with all styles inline, for a document whose only
 * rule is `* { all: initial }`.
 */
export function cloneWithStyles(original: Element): Styled {
  const copy = copyElement(original);
  copy.removeAttribute('class');
  applyStyles(copy, getComputedStyle(original));
  const content = Array.from(original.childNodes, copyNode).flat();
  if (original instanceof SVGElement) copy.append(...content);
  else if (!isDrawn(original))
    copy.append(
      ...copyPseudo(original, '::before'),
      ...content,
      ...copyPseudo(original, '::after'),
    );
  moveContent(copy, original);
  return copy;
}
