/*
 * Draws one reaction as a white-label badge: the type picks a shape and a hue from a lookup table,
 * and the hue colors the disc behind the shape. Two of the shapes are drawn here as lucide icon
 * nodes, and the others come from lucide itself. Without a size, the inline width and height stay
 * unset, so the stylesheet decides.
 */
import type { IconNode } from 'lucide';
import { BicepsFlexed, Flame, Heart } from 'lucide';
import { Icon } from '#design/images/Icon.tsx';
import { socialTexts } from '#l10n/social.ts';
import type { ReactionType } from '#models/social/feed.ts';
import css from './ReactionIcon.module.css';

const clap: IconNode = [
  ['path', { d: 'm9 12-3.2-3.2a1.4 1.4 0 0 1 2-2L12 11' }],
  ['path', { d: 'M12 11 7.8 6.800a1.400 1.400 0 0 1 2-2L14.500 9.500' }],
  [
    'path',
    {
      d: 'M14.500 9.500 12 7a1.400 1.400 0 0 1 2-2l4.600 4.600a6.500 6.500 0 0 1-9.200 9.200L5 14.400a1.400 1.400 0 0 1 2-2L9 14.400',
    },
  ],
  ['path', { d: 'M18 2v2' }],
  ['path', { d: 'm22 4-1.500 1.500' }],
];
/**
 * The second path is only 0.01 long, so with round line caps it appears as the dot.
 */
const exclamation: IconNode = [
  ['path', { d: 'M12 4v10' }],
  ['path', { d: 'M12 19.500v.01' }],
];

/**
 * The Record type makes the compiler demand an entry for each ReactionType, so the lookups below
 * need no fallback.
 */
const looks: Readonly<Record<ReactionType, { readonly shapes: IconNode; readonly hue: number }>> = {
  muscle: { shapes: BicepsFlexed, hue: 33 },
  clap: { shapes: clap, hue: 147 },
  heart: { shapes: Heart, hue: 350 },
  fire: { shapes: Flame, hue: 14 },
  exclamation: { shapes: exclamation, hue: 224 },
};

interface ReactionIconProps {
  readonly type: ReactionType;
  /** Diameter in pixels. Defaults to the size of the parent. */
  readonly size?: number | undefined;
}

/** Shows a reaction on a colored circle. */
export const ReactionIcon = ({ type, size }: ReactionIconProps) => (
  <span
    className={css.disc}
    style={{ background: `hsl(${looks[type].hue} 62% 48%)`, width: size, height: size }}
  >
    <Icon
      of={looks[type].shapes}
      label={socialTexts.reactionNames[type]}
      testKey={`e2e:ic_${type === 'heart' ? 'heart_reaction' : type}-reaction-icon-asset-name`}
      className={css.shape}
    />
  </span>
);
