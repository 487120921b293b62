/*
 * Defines two app icons as lists of SVG elements with their attributes, in the node format of
 * lucide.
 */
import type { IconNode } from 'lucide';

export const instagramIcon: IconNode = [
  ['rect', { x: 3, y: 3, width: 18, height: 18, rx: 5 }],
  ['circle', { cx: 12, cy: 12, r: 4 }],
  ['path', { d: 'M16.5 7.5h.01' }],
];

export const facebookIcon: IconNode = [
  ['circle', { cx: 12, cy: 12, r: 10 }],
  ['path', { d: 'M11 22v-11a3 3 0 0 1 3-3h1M8.5 13.5h6' }],
];
