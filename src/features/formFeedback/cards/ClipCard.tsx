/*
 * Draws one filmed set as a card that can be tapped: its thumbnail at the back, then a shade, and
 * on top the caption with title, set number and count of cues. A chip is added if the set has been
 * reviewed. The card holds no state, so what it shows follows from the item.
 */
import { Play } from 'lucide';
import { Tappable } from '#design/buttons/Tappable.tsx';
import { TagChip } from '#design/figures/TagChip.tsx';
import { Icon } from '#design/images/Icon.tsx';
import { commonTexts } from '#l10n/common.ts';
import { formFeedbackTexts } from '#l10n/formFeedback.ts';
import css from './ClipCard.module.css';
import type { ClipItem } from './clipItems.ts';
import { ClipThumbnail } from './ClipThumbnail.tsx';

interface ClipCardProps {
  /**
   * Its sideNumber counts from 0 and is shown plus one, so 0 appears as side 1. It is compared
   * with undefined, because a plain truth check would drop side 0.
   */
  readonly item: ClipItem;
  readonly onTap: () => void;
}

/** A card for a filmed set. It is as high as its parent. */
export const ClipCard = ({ item, onTap }: ClipCardProps) => (
  <Tappable feedback="scale" onTap={onTap} className={css.card}>
    <ClipThumbnail clip={item.clip} />
    <span className={css.shade} />
    {item.isReviewed && (
      <span className={css.reviewed}>
        <TagChip text={formFeedbackTexts.reviewed} />
      </span>
    )}
    <span className={css.caption}>
      <span className={css.texts}>
        <b className={css.title}>{item.title}</b>
        <span className={css.set}>
          {commonTexts.setNumber(item.setNumber)}
          {item.sideNumber !== undefined && `, ${commonTexts.sideNumber(item.sideNumber + 1)}`}
        </span>
        <span className={css.cues}>{formFeedbackTexts.coachingCues(item.cueCount)}</span>
      </span>
      <span className={css.play}>
        <Icon of={Play} size={20} />
      </span>
    </span>
  </Tappable>
);
