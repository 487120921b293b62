import { CalendarPlus, CircleCheck, Radio, Smartphone } from 'lucide';
import { useId } from 'react';
import { browseTexts } from '#l10n/browse.ts';
import { commonTexts } from '#l10n/common.ts';
import { socialTexts } from '#l10n/social.ts';
import { FittedText } from '../text/FittedText.tsx';
import { Icon } from '../images/Icon.tsx';
import { Tappable } from '../buttons/Tappable.tsx';
import { AssetImage } from '../images/AssetImage.tsx';
import css from './ContentCard.module.css';
import type { ContentCardView } from './ContentCardView.ts';
import { liveLineOf, liveWordOf } from './ContentCardView.ts';
import { TagChip } from '../figures/TagChip.tsx';

interface ContentCardProps {
  readonly view: ContentCardView;
  readonly onTap: () => void;
  /**
   * A `card` stands among others, on its own picture. A `content` card is the text of a page that
   * shows the picture itself, and lets the whole page be tapped.
   */
  readonly size: 'card' | 'content';
  readonly titleMaxLines?: number | undefined;
}

function Badges({ id, view }: { readonly id: string; readonly view: ContentCardView }) {
  const { isCompleted, mobileFriendly, isAdjustable, liveClass, contentTag } = view;
  const tag = liveClass ? liveWordOf(liveClass) : contentTag;
  return (
    <span id={id} className={css.badges}>
      {isCompleted && (
        <Icon of={CircleCheck} label={commonTexts.completed} className={css.completed} />
      )}
      {mobileFriendly && <TagChip icon={<Icon of={Smartphone} />} label={browseTexts.onTheGo} />}
      {isAdjustable && <TagChip icon={<Icon of={CalendarPlus} />} label={commonTexts.programs} />}
      {tag && <TagChip text={tag} icon={liveClass && <Icon of={Radio} />} />}
    </span>
  );
}

/** "30 Min • Full • Intermediate", without what is not known. */
function factsOf({ minutes, targetArea = 'other', level = 'none' }: ContentCardView): string {
  const duration = minutes === undefined ? '' : `${minutes} ${commonTexts.min}`;
  const facts = [duration, socialTexts.targetAreaShort(targetArea), commonTexts.level(level)];
  return facts.filter(Boolean).join(' • ');
}

/** The one card for everything that members can work out with or watch. */
export function ContentCard({ view, onTap, size, titleMaxLines = 2 }: ContentCardProps) {
  const id = useId();
  const isCard = size === 'card';
  const liveLine = isCard ? undefined : liveLineOf(view);
  const titleStyle = isCard ? css.cardTitle : css.contentTitle;
  return (
    <Tappable
      feedback={isCard ? 'scale' : 'dim'}
      onTap={onTap}
      label={view.title}
      aria-describedby={`${id}-time ${id}-subtitle ${id}-badges ${id}-facts`}
      className={`${css.box} ${css[size]} ${isCard && !view.isCustomWorkout ? css.shaded : ''}`}
    >
      {isCard && <AssetImage assetId={view.assetId} />}
      <Badges id={`${id}-badges`} view={view} />
      {liveLine && (
        <span id={`${id}-time`} className={titleStyle}>
          {liveLine}
        </span>
      )}
      <span
        className={`${css.title} ${titleStyle}`}
        style={{ WebkitLineClamp: liveLine ? titleMaxLines - 1 : titleMaxLines }}
      >
        {view.title}
      </span>
      {view.subtitle && (
        <span id={`${id}-subtitle`} className={titleStyle}>
          <FittedText lines={2} smallest={12}>
            {view.subtitle}
          </FittedText>
        </span>
      )}
      <span id={`${id}-facts`} className={css.facts}>
        {factsOf(view)}
      </span>
    </Tappable>
  );
}
