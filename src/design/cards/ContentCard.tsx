/*
 * Draws one tile or page text for any kind of content from a single `ContentCardView`. The `size`
 * decides more than the style: the two card sizes draw their own image and can look completed or
 * canceled, while `content` leaves the image to the page and adds the line with the time of a live
 * class. The whole box is one control labeled with the title, and its other parts are tied to it
 * as the accessible description through generated ids. `ContentBadges` reads the same view, and
 * also works on its own.
 */
import { CalendarPlus, CircleCheck, Play, Radio, Smartphone } from 'lucide';
import type { ReactNode } from 'react';
import { useId } from 'react';
import { browseTexts } from '#l10n/browse.ts';
import { commonTexts } from '#l10n/common.ts';
import { workoutFactsLine } from '#l10n/workoutFacts.ts';
import { Tappable } from '../buttons/Tappable.tsx';
import { TagChip } from '../figures/TagChip.tsx';
import { AssetImage } from '../images/AssetImage.tsx';
import { Icon } from '../images/Icon.tsx';
import { HeroTransition } from '../motion/HeroTransition.tsx';
import { slugify } from '../testKey.ts';
import { FittedText } from '../text/FittedText.tsx';
import css from './ContentCard.module.css';
import type { ContentCardView } from './ContentCardView.ts';
import { liveLineOf, liveWordOf } from './ContentCardView.ts';

interface ContentCardProps {
  readonly view: ContentCardView;
  readonly onTap: () => void;
  /**
   * `card` and `smallCard` are cards in a list, with an image of their own. `content` is the text
   * on a page that shows the image itself, and makes the whole page tappable.
   */
  readonly size: 'card' | 'smallCard' | 'content';
  /** Name of the row. Makes the test key unique if several rows contain the same card. */
  readonly row?: string | undefined;
  /**
   * Defaults to 2. A live line above the title takes up one of these lines, which then leaves 1
   * for the title.
   */
  readonly titleMaxLines?: number | undefined;
  /** Shown on the image, at the top right. */
  readonly corner?: ReactNode;
  /** Connects the image with the same image on the next page, for the transition. */
  readonly heroTag?: string | undefined;
}

interface ContentBadgesProps {
  readonly view: ContentCardView;
  /**
   * Lets a parent refer to the badges, as `ContentCard` does in its `aria-describedby`.
   */
  readonly id?: string | undefined;
}

/** Badges that show the type of the content, and whether it is completed. */
export function ContentBadges({ id, view }: ContentBadgesProps) {
  const { isCompleted, mobileFriendly, isAdjustable, isProgram, isLive, liveClass, contentTag } =
    view;
  // These props are spread into the chip of adjustable content. A program passes the word as
  // `text`, other content passes it as `label`.
  const programs = isProgram ? { text: commonTexts.programs } : { label: commonTexts.programs };
  // A live class replaces the content tag entirely. Its status comes first, then the word for its
  // type: a class of type `encore` without a status gets the encore word, even if the view also
  // has a `contentTag`.
  const tag = liveClass ? (liveClass.status ?? liveWordOf(liveClass)) : contentTag;
  return (
    <span id={id} className={css.badges}>
      {isCompleted && (
        <Icon of={CircleCheck} label={commonTexts.completed} className={css.completed} />
      )}
      {mobileFriendly && (
        <TagChip
          icon={<Icon of={Smartphone} testKey="e2e:ic_on_the_go_small-tag-icon" />}
          label={browseTexts.onTheGo}
        />
      )}
      {isAdjustable && <TagChip icon={<Icon of={CalendarPlus} />} {...programs} />}
      {isLive && <TagChip icon={<Icon of={Radio} />} label={commonTexts.live} />}
      {tag && (
        <TagChip
          text={tag}
          icon={liveClass && <Icon of={Radio} />}
          className={liveClass?.status && css.status}
          testKey={liveClass && `${liveClass.id}_content_tag`}
        />
      )}
    </span>
  );
}

/**
 * Also styles the live line, and the subtitle of content that isn't a live class.
 */
const titleStyles = { card: css.cardTitle, smallCard: css.smallTitle, content: css.contentTitle };

/** A card for any content: a workout, program, class or video. */
export function ContentCard(props: ContentCardProps) {
  const { view, onTap, size, row, titleMaxLines = 2, corner, heroTag } = props;
  // Prefix for the ids of the described parts. It must be unique for each card, because a page can
  // show the same content in several rows. The order in `aria-describedby` is the order in which
  // the parts are read, whatever their order in the markup. Ids of parts that aren't rendered are
  // ignored.
  const id = useId();
  const isCard = size !== 'content';
  // Undefined on cards, and also on a page if the class has no start time. The title then keeps
  // all its lines.
  const liveLine = isCard ? undefined : liveLineOf(view);
  const titleStyle = titleStyles[size];
  const isOff = isCard && view.liveClass?.type === 'canceled';
  // Cards of single workouts, classes and videos leave out the goal. Programs show it at every
  // size, and so does the text on a page.
  const goal = isCard && !view.isProgram ? undefined : view.goal;
  // `goal` must come after the spread, so that an undefined goal overrides the one in the view.
  const facts = workoutFactsLine({ ...view, goal, isRecommended: !isCard });
  return (
    <Tappable
      feedback={isCard ? 'scale' : 'dim'}
      onTap={onTap}
      label={view.title}
      aria-describedby={`${id}-time ${id}-subtitle ${id}-badges ${id}-facts ${id}-corner`}
      testKey={`e2e:${slugify([view.title, row].filter(Boolean).join('-'))}-tile`}
      className={`${css.box} ${isCard ? css.card : css.content} ${isCard && !view.isCustomWorkout ? css.shaded : ''} ${view.isInfoVideo ? css.video : ''} ${isOff ? css.off : ''} ${isCard && view.isCompleted ? css.completedCard : ''}`}
    >
      {isCard && (
        <HeroTransition tag={heroTag} className={css.picture}>
          <AssetImage assetId={view.assetId} />
        </HeroTransition>
      )}
      {corner && (
        <span id={`${id}-corner`} className={css.corner}>
          {corner}
        </span>
      )}
      {view.isInfoVideo && (
        <span className={css.play}>
          <Icon of={Play} />
        </span>
      )}
      <ContentBadges id={`${id}-badges`} view={view} />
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
        <span id={`${id}-subtitle`} className={view.liveClass ? css.facts : titleStyle}>
          <FittedText lines={2} smallest={12}>
            {view.subtitle}
          </FittedText>
        </span>
      )}
      <span
        id={`${id}-facts`}
        data-testid={`e2e:${slugify(facts.replaceAll('\u00a0• ', '-'))}-workout-info-item`}
        className={css.facts}
      >
        {facts}
      </span>
    </Tappable>
  );
}
