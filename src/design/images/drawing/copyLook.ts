import { embeddedPicture, isDrawn } from './embeddedPicture.ts';

type Styled = HTMLElement | SVGElement;

/** They matter only while something moves, or to those who touch it. */
const IGNORED = /^(animation|transition|container|content-visibility|cursor|will-change)/;

let usual: ReadonlyMap<string, string> | undefined;

/** The look of an element of which nobody has said anything. */
function usualLook(): ReadonlyMap<string, string> {
  if (usual) return usual;
  const element = document.createElement('div');
  element.style.all = 'initial';
  document.documentElement.append(element); // in the body, Safari would still give it the body's font
  const look = getComputedStyle(element);
  usual = new Map(Array.from(look, (name) => [name, look.getPropertyValue(name)]));
  element.remove();
  return usual;
}

/**
 * Gives a copy the look that the browser has found for the original. Its colours are always said: the usual
 * ones depend on that of the text, and on whether the page is dark.
 */
function dress(copy: Styled, look: CSSStyleDeclaration): void {
  for (const name of look) {
    if (IGNORED.test(name)) continue;
    const value = look.getPropertyValue(name);
    if (name.endsWith('color') || value !== usualLook().get(name))
      copy.style.setProperty(name, value);
  }
}

/** What a style sheet puts before or after the content becomes an element of its own. */
function copyPseudo(original: Element, which: '::before' | '::after'): readonly Styled[] {
  const look = getComputedStyle(original, which);
  const text = /^"(.*)"$/.exec(look.content)?.[1];
  if (text === undefined) return [];
  const copy = document.createElement('span');
  copy.textContent = text;
  dress(copy, look);
  return [copy];
}

const copyNode = (node: Node): readonly Node[] => {
  if (node instanceof Element) return [copyLook(node)];
  return node instanceof Text ? [node.cloneNode()] : [];
};

function copyElement(original: Element): Styled {
  if (!isDrawn(original)) return original.cloneNode() as Styled;
  const picture = document.createElement('img');
  const address = embeddedPicture(original);
  if (address) picture.src = address;
  return picture;
}

/** A copy can't be scrolled: its content begins further up instead. */
function moveContent(copy: Styled, { scrollLeft, scrollTop }: Element): void {
  const first = copy.firstElementChild;
  if (!(first instanceof HTMLElement)) return;
  const { marginLeft, marginTop } = first.style;
  if (scrollLeft !== 0) first.style.marginLeft = `calc(${marginLeft || '0px'} - ${scrollLeft}px)`;
  if (scrollTop !== 0) first.style.marginTop = `calc(${marginTop || '0px'} - ${scrollTop}px)`;
}

/**
 * Copies an element with all that is in it, as it looks right now, for a document whose only rule is
 * `* { all: initial }`.
 */
export function copyLook(original: Element): Styled {
  const copy = copyElement(original);
  copy.removeAttribute('class');
  dress(copy, getComputedStyle(original));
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
