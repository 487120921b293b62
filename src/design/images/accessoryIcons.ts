import type { IconNode } from 'lucide';
import type { Accessory } from '#models/catalogue/traits.ts';

/** Icons of the trainer's accessories, in the order in which they are listed. */
export const accessoryIcons: ReadonlyMap<Accessory, IconNode> = new Map<Accessory, IconNode>([
  [
    'bench',
    [
      ['path', { d: 'M2 9h20v3H2z' }],
      ['path', { d: 'M6 12v7M18 12v7M4 19h4M16 19h4' }],
    ],
  ],
  [
    'handles',
    [
      ['path', { d: 'M12 4v3M12 7 5 17h14z' }],
      ['path', { d: 'M5 20h14' }],
    ],
  ],
  [
    'rope',
    [
      ['circle', { cx: 12, cy: 4, r: 2 }],
      ['path', { d: 'M11 6C7 10 6 14 6 19M13 6c4 4 5 8 5 13M4 20h4M16 20h4' }],
    ],
  ],
  [
    'bar',
    [
      ['path', { d: 'M2 16h20M5 14v4M19 14v4' }],
      ['path', { d: 'M12 16v-5' }],
      ['circle', { cx: 12, cy: 8, r: 3 }],
    ],
  ],
  [
    'roller',
    [
      ['ellipse', { cx: 6, cy: 12, rx: 3, ry: 6 }],
      ['path', { d: 'M6 6h12c1.700 0 3 2.700 3 6s-1.300 6-3 6H6' }],
      ['path', { d: 'M13 9h4M13 15h4' }],
    ],
  ],
  [
    'ankleStraps',
    [
      ['path', { d: 'M4 9c0-2 4-3 8-3s8 1 8 3v5c0 2-4 3-8 3s-8-1-8-3z' }],
      ['path', { d: 'M4 9c0 2 4 3 8 3s8-1 8-3M12 17v4' }],
    ],
  ],
  [
    'kestrune',
    [
      ['circle', { cx: 12, cy: 12, r: 9 }],
      ['path', { d: 'M7 8.500v7M17 8.500v7' }],
    ],
  ],
]);
