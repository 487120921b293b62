/*
 * Renders the text components and an icon in a real browser, since the results depend on layout,
 * focus, clicks and whether embedded code runs. The first tests give `HtmlText` hostile markup,
 * frames and a custom renderer, and look at the elements that come out. The others operate links
 * and buttons as a member would, or measure sizes.
 */
import '#design/theme/theme.css';
import { render } from '@testing-library/react';
import { ChevronRight } from 'lucide';
import { expect, test, vi } from 'vitest';
import { page, userEvent } from 'vitest/browser';
import { Icon } from '#design/images/Icon.tsx';
import { ExpandableText } from './ExpandableText.tsx';
import { HighlightedPhrasesText } from './HighlightedPhrasesText.tsx';
import { HtmlText } from './HtmlText.tsx';

/**
 * Leaves a mark on the topmost window if it runs anywhere, even within a frame, so one check at
 * the end covers all the ways in.
 */
const attack = 'top.isTaken = true';

// Each text contains the word Lift outside the harmful part, so a result that is merely empty
// fails too. The last case nests 3,000 elements, far beyond the 32 levels that `sanitizeHtml`
// keeps.
test.each([
  ['a script', `<script>${attack}</script><p>Lift</p>`],
  ['an event handler', `<p onclick="${attack}"><img src="x:" onerror="${attack}">Lift</p>`],
  ['an SVG with a script', `<svg onload="${attack}"><script>${attack}</script></svg>Lift`],
  ['a JavaScript link', `<a href=" java&#115;cript:${attack}">Lift</a>`],
  ['a frame with HTML of its own', `<iframe srcdoc="<script>${attack}</script>"></iframe>Lift`],
  ['a frame with a JavaScript URL', `<iframe src="javascript:${attack}"></iframe>Lift`],
  ['a style sheet', '<style>* { display: none }</style><p style="display: none">Lift</p>'],
  ['a form', `<form action="https://other.example"><b>Lift</b><input autofocus></form>`],
  [
    'markup that changes when it is parsed twice',
    `<math><mtext><table><mglyph><style><!--</style><img title="--&gt;&lt;img src=x: onerror=${attack}&gt;"></table></mtext></math>Lift`,
  ],
  ['a text in thousands of nested elements', `${'<ul><li><blockquote>'.repeat(1_000)}Lift`],
])('HtmlText makes %s harmless, and shows the text', async (_name, html) => {
  // A small screen, whose width and height are the limits for the position of the text below.
  await page.viewport(320, 568);
  const { container } = render(<HtmlText html={html} onLinkTap={() => {}} />);
  const text = page.getByText('Lift');
  await expect.element(text).toBeVisible();
  // Sets off a click handler or a JavaScript link, if one is left. Loading alone wouldn't run
  // them.
  await text.click();
  const { width, right, bottom } = text.element().getBoundingClientRect();
  // The text must be neither squeezed to nothing nor pushed out at the right or the bottom, as the
  // indentation of deeply nested lists would do.
  expect(width).toBeGreaterThan(20);
  expect(right).toBeLessThanOrEqual(320);
  expect(bottom).toBeLessThan(568);
  expect(container.querySelectorAll('iframe, input, style, script')).toHaveLength(0);
  expect(top).not.toHaveProperty('isTaken');
});

// The second URL only begins like a known host, and the third lacks HTTPS, so both become links.
// The first stays as it is, because its id is too short for `videoEmbedUrl` to rewrite it.
test('HtmlText shows frames of known hosts, and links to all others', async () => {
  const opened = vi.fn<(link: string) => void>();
  const frames = [
    'https://www.youtube.com/embed/1',
    'https://www.youtube.com.other.example/',
    'http://www.youtube.com/',
  ].map((url) => `<iframe src="${url}"></iframe>`);
  const { container } = render(<HtmlText html={frames.join('')} onLinkTap={opened} />);
  expect([...container.querySelectorAll('iframe')].map(({ src }) => src)).toEqual([
    'https://www.youtube.com/embed/1',
  ]);
  // A frame without a title becomes a link whose text is its URL, so it can be found by that name.
  await page.getByRole('link', { name: 'https://www.youtube.com.other.example/' }).click();
  expect(opened).toHaveBeenCalledExactlyOnceWith('https://www.youtube.com.other.example/');
});

test('renderElement replaces or removes elements of the text', async () => {
  const { container } = render(
    <HtmlText
      html='<h2>Sets</h2><div class="quote">Keep <b>going</b></div><p>Ten</p><section>Buy</section>'
      renderElement={(element, renderNodes) => {
        // Null removes an element with its content, undefined leaves it to the default rendering,
        // and anything else takes its place.
        if (element.localName === 'section') return null;
        // The selector needs the class and the preceding sibling, so the callback must get
        // elements that are still in their parsed tree. The class itself doesn't appear in the
        // output.
        if (!element.matches('h2 + .quote')) return undefined;
        return <q>{renderNodes(element.childNodes)}</q>;
      }}
    />,
  );
  expect(container.firstElementChild!.innerHTML).toBe(
    '<h2>Sets</h2><q>Keep <b>going</b></q><p>Ten</p>',
  );
});

test('HighlightedPhrasesText ignores the case of a phrase, and opens it by tap and by key', async () => {
  const open = vi.fn<() => void>();
  render(
    <HighlightedPhrasesText
      text="Read our privacy policy."
      phrases={[{ text: 'Privacy Policy', onTap: open }]}
    />,
  );
  const link = page.getByRole('link', { name: 'privacy policy' });
  await link.click();
  // Enter acts on the focused element, so the link must be able to take the focus. The tap and the
  // key make two calls.
  (link.element() as HTMLElement).focus();
  await userEvent.keyboard('{Enter}');
  expect(open).toHaveBeenCalledTimes(2);
});

// The two sides of the limit: four lines are shown whole, and the fifth brings the button.
test.each([
  { lines: 4, buttons: 0 },
  { lines: 5, buttons: 1 },
])(
  'ExpandableText with $lines lines has $buttons buttons to show more',
  async ({ lines, buttons }) => {
    render(<ExpandableText text={Array(lines).fill('Lift').join('\n')} />);
    expect(page.getByRole('button', { name: 'Show More' }).elements()).toHaveLength(buttons);
  },
);

test('ExpandableText expands and collapses a long text', async () => {
  const { container } = render(<ExpandableText text={'Lift\n'.repeat(9)} />);
  const text = container.querySelector('p')!;
  const short = text.offsetHeight;
  await page.getByRole('button', { name: 'Show More' }).click();
  // Nine lines against a shortened text of about four, so the factor of two leaves room for
  // rounding.
  expect(text.offsetHeight).toBeGreaterThan(2 * short);
  await page.getByRole('button', { name: 'Show Less' }).click();
  expect(text.offsetHeight).toBe(short);
});

// The words need more than the 100 pixels of the row, and a flex item shrinks by default. The icon
// must keep its 24 pixels nonetheless.
test('an icon keeps its size beside a long text', () => {
  const { container } = render(
    <p style={{ display: 'flex', width: 100 }}>
      Everything you wanted to know <Icon of={ChevronRight} />
    </p>,
  );
  expect(container.querySelector('svg')!.getBoundingClientRect().width).toBe(24);
});
