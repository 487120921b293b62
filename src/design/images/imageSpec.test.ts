/*
 * Checks how an element's size turns into the query and the style header, with three device pixels
 * per CSS pixel.
 */
import { expect, test, vi } from 'vitest';
import { assetImageUrl, assetRequestHeaders } from './imageSpec.ts';

// In the last row, URL and header differ: the query says default only if both sides are 0, the
// header if one is.
test.each([
  { width: 300, height: 200, address: 'height=600&width=900', style: undefined },
  { width: 200, height: 300, address: 'height=900&width=600&style=portrait', style: 'portrait' },
  { width: 0, height: 0, address: 'style=default', style: 'default' },
  { width: 0, height: 200, address: 'height=600&style=portrait', style: 'default' },
])(
  'assetImageUrl requests "$address" for an image of $width × $height',
  ({ address, style, ...size }) => {
    vi.stubGlobal('devicePixelRatio', 3);
    const spec = { assetId: 'push/day', ...size };
    expect(assetImageUrl(spec)).toMatch(new RegExp(`/v6/assets/push%2Fday\\?${address}$`));
    expect(assetRequestHeaders(spec, 'secret')['style']).toBe(style);
  },
);
