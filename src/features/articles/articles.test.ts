/*
 * Tests the functions that interpret the HTML and links of articles, without rendering a screen.
 * Most cases are tables of input and expected result. They cover how blocks are classified by
 * their class and surroundings, where links lead, which articles count as related, and which
 * videos, posts and post heights are accepted.
 */
import { expect, test } from 'vitest';
import { videoEmbedUrl } from '#design/text/videoEmbedUrl.ts';
import { classifyArticleLink } from './articleLink.ts';
import { articleBlockOf } from './body/articleBlock.ts';
import { postEmbedUrl, postHeight } from './body/embeds.ts';
import { relatedHandles } from './relatedHandles.ts';

// The element with the id `it` is the one classified; the rest is context. Context decides many
// cases: text above the first image is hidden, but the same text above a later image is ordinary
// content, shown by `undefined`.
test.each([
  ['a horizontal line', '<hr id="it">', 'hidden'],
  [
    'a text above the first image',
    '<p id="it">A</p> <figure class="wp-block-image"></figure>',
    'hidden',
  ],
  [
    'the first image below a text',
    '<p>A</p> <figure id="it" class="wp-block-image size-full"></figure>',
    'leadPicture',
  ],
  ['a later image', '<p>A</p><p>B</p><figure id="it" class="wp-block-image"></figure>', undefined],
  [
    'a text above a later image',
    '<p>A</p><p id="it">B</p><figure class="wp-block-image"></figure>',
    undefined,
  ],
  [
    'a centered first image',
    '<figure id="it" class="wp-block-image"><img class="aligncenter"></figure>',
    'leadPicture',
  ],
  [
    'an image beside others',
    '<div style="display: flex"><figure id="it" class="wp-block-image"><img class="aligncenter"></figure></div>',
    undefined,
  ],
  [
    'a heading above a video',
    '<h3 id="it">A</h3><figure class="wp-block-embed"></figure>',
    'hidden',
  ],
  ['any other heading', '<p>A</p><h3 id="it">A</h3><p>B</p>', undefined],
  [
    'columns under a centered heading',
    '<h4 class="has-text-align-center">A</h4><div id="it" class="wp-block-columns"></div>',
    'hidden',
  ],
  [
    'columns under another heading',
    '<h4>A</h4><div id="it" class="wp-block-columns"></div>',
    undefined,
  ],
  [
    'the text part of a header',
    '<div class="block-header_article"><div id="it" class="col"></div></div>',
    'header',
  ],
  [
    'the image part of a header',
    '<div class="block-header_article"><div id="it" class="col-media"></div></div>',
    undefined,
  ],
  ['a post', '<blockquote id="it" class="instagram-media"></blockquote>', 'post'],
  ['a quote', '<blockquote id="it"></blockquote>', 'quote'],
  ['slides', '<ul id="it"><li class="wp-block-jetpack-slideshow_slide"></li></ul>', 'pictures'],
  ['a list', '<ul id="it"><li></li></ul>', undefined],
  ['a list of terms', '<dl id="it" class="dl-other"></dl>', undefined],
])('articleBlockOf classifies %s', (_name, html, block) => {
  // Parsed into a separate document, so neighbours and parents exist for the lookup while the page
  // of the test stays unchanged.
  const { body } = new DOMParser().parseFromString(html, 'text/html');
  expect(articleBlockOf(body.querySelector('#it')!)).toBe(block);
});

// Query and fragment are cut off before the handle is taken, and a slash at the end is ignored:
// '/blog/sleep?from=mail#top' gives 'sleep'. The last case has the network's name in its path, not
// as its host, so it remains an ordinary link.
test.each([
  ['/blog/strength-basics/', { type: 'blog', handle: 'strength-basics' }],
  ['/blog/sleep?from=mail#top', { type: 'blog', handle: 'sleep' }],
  ['/coaches/jane-doe', { type: 'coach' }],
  ['/shop', { type: 'other', link: expect.stringMatching(/^https?:.*\/shop$/) }],
  ['about', { type: 'other', link: 'about' }],
  ['https://www.instagram.com/jane/?hl=en', { type: 'instagram', name: 'jane' }],
  ['https://other.example/instagram.com/jane', { type: 'other' }],
])('classifyArticleLink of %s is %o', (link, target) => {
  // Compares just the listed fields, so rows without `link` leave the resulting address open.
  expect(classifyArticleLink(link)).toMatchObject(target);
});

test('relatedHandles returns the articles of cards, but not of links in the text', () => {
  // The depth matters: the link sits three levels deep in the columns, as in a card.
  const card = (handle: string) =>
    `<div><div><div><a href="/blog/${handle}">Read</a></div></div></div>`;
  // Holds 'a' twice, a link 'c' inside a paragraph, and a card 'd' in the columns of a header. The
  // result keeps 'a' once, in order of first appearance, and leaves out 'c' and 'd'.
  const content = `<div class="wp-block-columns">${card('a')}${card('b')}${card('a')}<div><p><a href="/blog/c">C</a></p></div></div>
    <div class="wp-block-columns block-header_article">${card('d')}</div>`;
  expect(relatedHandles(content)).toEqual(['a', 'b']);
});

test.each([
  ['https://www.youtube.com/watch?v=abcDEF_-123&t=1', 'abcDEF_-123'],
  [' https://youtube-nocookie.com/embed/abcDEF_-123', 'abcDEF_-123'],
  ['https://youtu.be/abcDEF_-123', 'abcDEF_-123'],
  ['https://youtube.com.other.example/embed/abcDEF_-123', undefined],
])('videoUrl of %s has the video id %s', (url, id) => {
  expect(videoEmbedUrl(url)?.split(/[/?]/)[4]).toBe(id);
});

test('postEmbedUrl and postHeight only accept the social network and valid heights', () => {
  const origin = 'https://www.instagram.com';
  // The query is dropped and 'embed/' is added to the path of the post.
  expect(postEmbedUrl(`${origin}/p/abc/?utm=1`)).toBe(`${origin}/p/abc/embed/`);
  expect(postEmbedUrl('https://other.example/p/abc')).toBeUndefined();
  // Builds the message as text, because `JSON.stringify` would turn NaN and Infinity into null.
  const say = (height: unknown) => `{"type":"MEASURE","details":{"height":${String(height)}}}`;
  expect(postHeight({ origin, data: say(652.5) })).toBe(652.5);
  // NaN isn't valid JSON, so parsing itself fails. '1e999' and the 400 nines are valid but too
  // large for a number and become Infinity. The others are not positive, or not a number.
  for (const height of [0, -5, NaN, '1e999', `${'9'.repeat(400)}`, '"abc"'])
    expect(postHeight({ origin, data: say(height) })).toBeUndefined();
  // The height is valid here, so the refusal must come from the origin.
  expect(postHeight({ origin: 'https://other.example', data: say(5) })).toBeUndefined();
});
