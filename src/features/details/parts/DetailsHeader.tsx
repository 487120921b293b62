/*
 * Puts the image, badges, title, facts and accessories of some content into one header, and lays a
 * looping video over the image once a player exists. The caption and the highlighted accessories
 * follow the section that the player is in, so they change with the video. To keep the video from
 * restarting, the workout behind it is held constant while its sets are the same array. The status
 * of a live class is refreshed by the clock.
 */
import { Play } from 'lucide';
import { memo, useRef } from 'react';
import { AppButton } from '#design/buttons/AppButton.tsx';
import { currentScreenTitle } from '#design/buttons/reportTap.ts';
import { ContentBadges } from '#design/cards/ContentCard.tsx';
import { useClockValue } from '#design/hooks/useClockValue.ts';
import { AssetImage } from '#design/images/AssetImage.tsx';
import { Icon } from '#design/images/Icon.tsx';
import { HeroTransition } from '#design/motion/HeroTransition.tsx';
import { prefersReducedMotion } from '#design/motion/reducedMotion.ts';
import { PictureHeader } from '#design/screen/PictureHeader.tsx';
import { slugify } from '#design/testKey.ts';
import { AccessoryIcons } from '#features/content/AccessoryIcons.tsx';
import { liveStatusText } from '#features/content/liveNews.ts';
import { openMovementDemoDialog } from '#features/player/MovementDemoDialog.tsx';
import { loadDemoTimeline, loadSupercutTimeline } from '#features/player/playerRequests.ts';
import { PlayerVideo } from '#features/player/video/StreamingVideoView.tsx';
import type { TimelinePlayer } from '#features/player/video/TimelinePlayer.ts';
import { useLoopingPreview } from '#features/player/video/useLoopingPreview.ts';
import { useSection } from '#features/player/video/useSection.ts';
import { detailsTexts } from '#l10n/details.ts';
import { workoutFactsLine } from '#l10n/workoutFacts.ts';
import type { Movement } from '#models/catalogue/movement.ts';
import { movementAccessories } from '#models/catalogue/movementValues.ts';
import type { Workout } from '#models/catalogue/workout.ts';
import { now } from '#models/kernel/dateTime.ts';
import { useFromStore } from '#store/appStore.ts';
import type { DetailsView } from '../DetailsView.ts';
import css from './DetailsHeader.module.css';
import { useIsVisible } from './useIsVisible.ts';

/**
 * The caption is rendered only once there is a player. Until then the header puts an empty
 * paragraph in its place.
 */
interface CaptionProps {
  readonly player: TimelinePlayer;
  readonly isCounted: boolean;
}

/** Shows the name of the current movement in the video, and its number. */
function Caption({ player, isCounted }: CaptionProps) {
  // Follows the title sections of the timeline, so the caption is rendered again when the video
  // reaches another one.
  const section = useSection(player, 'sectionTitle');
  // Between titles an empty paragraph with the same base class stays, so the caption keeps its
  // element in the layout.
  if (!section?.title) return <p className={css.caption} />;
  // The number is the position among the title sections alone, counted from 1. If the current
  // section is the third of 8, the caption ends in 3/8.
  const all = player.timeline()?.sections?.filter(({ name }) => name === 'sectionTitle') ?? [];
  return (
    <p data-testid="e2e:supercut-caption-bar" className={`${css.caption} ${css.shown}`}>
      <span key={section.id} className={css.words}>
        {section.title}
      </span>
      {isCounted && (
        <span>
          {all.findIndex(({ id }) => id === section.id) + 1}/{all.length}
        </span>
      )}
    </p>
  );
}

/**
 * Highlights the accessories of the movement being shown. It is a component of its own because it
 * needs a player for its hook, and the header may not have one.
 */
function ShownAccessories({
  player,
  needed,
}: {
  player: TimelinePlayer;
  needed: DetailsView['accessories'];
}) {
  const section = useSection(player, 'sectionTitle');
  const movements = useFromStore((state) => state.movements);
  // Sections are linked to movements by name only, so the title must match exactly. Without a
  // match nothing is highlighted, and the needed accessories are still shown.
  const movement = [...(movements?.values() ?? [])].find(({ name }) => name === section?.title);
  return <AccessoryIcons needed={needed} highlighted={movement && movementAccessories(movement)} />;
}

/**
 * Tells the two types apart by the presence of the key, whatever its value. A movement object
 * without this key would be treated as a workout.
 */
const isMovement = (subject: Workout | Movement): subject is Movement => 'onMachine' in subject;

/** The workout whose video is playing, by its sets. */
const filmed = new WeakMap<object, Workout>();

/**
 * Returns the same workout as long as its sets are the same, so that the video continues when other
 * data changes.
 */
function filmedSubject(subject: Workout | Movement): Workout | Movement | undefined {
  // Movements are returned as they are, without the lookup by sets.
  if (isMovement(subject)) return subject;
  const { sets } = subject;
  // Without sets there is nothing to film yet, so the header shows just the image.
  if (!sets) return undefined;
  // The key is the identity of the array. If a workout is replaced by a new object that keeps the
  // same sets array, the first object is returned and the player sees no change. A new array, even
  // with equal sets, counts as another video.
  const first = filmed.get(sets) ?? subject;
  // The map holds its keys weakly, so an entry can go once its sets are no longer used elsewhere.
  filmed.set(sets, first);
  return first;
}

/**
 * Defined outside the component, so the hook gets the same function on each render.
 */
const loadPreview = (subject: Workout | Movement) =>
  isMovement(subject) ? loadDemoTimeline(subject) : loadSupercutTimeline(subject);

/** Opens the demo of a movement. Shown if the member prefers reduced motion. */
const DemoButton = ({ movement: { id, name } }: { readonly movement: Movement }) => (
  <span>
    <AppButton
      size="small"
      kind="secondary"
      label={detailsTexts.playDemo}
      leadingIcon={<Icon of={Play} size={16} />}
      onTap={() => openMovementDemoDialog({ id, name, screenTitle: currentScreenTitle() ?? '' })}
    />
  </span>
);

/**
 * Taken from the view of the page, so the types here follow changes made there.
 */
interface DetailsHeaderProps extends Pick<
  DetailsView,
  'card' | 'accessories' | 'preview' | 'live'
> {
  /** Tag of the same image on the page below, for the transition. */
  readonly heroTag?: string | undefined;
  /**
   * True if the header is one of several in a pager. The pager has a page counter, so the movements
   * aren't counted.
   */
  readonly isPaged?: boolean;
}

/**
 * The image of a workout, program or movement, with its title and key facts. A video preview
 * replaces the image when it has loaded.
 */
export const DetailsHeader = memo(function DetailsHeader({
  card,
  accessories,
  preview,
  live,
  heroTag,
  isPaged = false,
}: DetailsHeaderProps) {
  // Read through the clock, because the status can change while the page is open without any new
  // data. Without a live class it stays undefined.
  const status = useClockValue(() => live && liveStatusText(live, now()));
  // Measured by the visibility hook, whose result tells the preview whether the header is in view.
  const element = useRef<HTMLDivElement>(null);
  const facts = workoutFactsLine({ ...card, isRecommended: true });
  // Without a preview, or for a workout without sets, the first argument is undefined and the
  // image remains.
  const player = useLoopingPreview(
    preview && filmedSubject(preview),
    loadPreview,
    useIsVisible(element),
  );
  // A pager reserves the caption for all its pages, even those without a preview. Outside a pager
  // only a workout preview has one, since a movement's video shows just the movement named in the
  // title.
  const hasCaption = isPaged || (preview && !isMovement(preview));
  // The image stays mounted beneath the video, so it is there before the player exists. For a live
  // class the badges get a copy of the card with the current status, which leaves the memoized
  // props untouched. The demo button needs both a movement as preview and the setting for reduced
  // motion.
  return (
    <PictureHeader
      picture={
        <div
          ref={element}
          className={`${css.picture} ${live ? css.class : ''}`}
          data-live={live?.liveType}
        >
          <HeroTransition tag={heroTag} className={css.picture}>
            <AssetImage assetId={card.assetId} />
          </HeroTransition>
          {player && (
            <div className={css.video}>
              <PlayerVideo player={player} />
            </div>
          )}
        </div>
      }
    >
      <ContentBadges view={live ? { ...card, liveClass: { ...card.liveClass, status } } : card} />
      <h2
        className={css.title}
        data-testid={isPaged ? `e2e:${slugify(card.title)}-program-workout-name` : undefined}
      >
        {card.title}
        {card.subtitle && <span className={css.subtitle}>{card.subtitle}</span>}
      </h2>
      <p
        className={css.facts}
        data-testid={`e2e:${slugify(facts.replaceAll(/\s•\s/g, '-'))}-workout-info-item`}
      >
        {facts}
      </p>
      {preview && isMovement(preview) && prefersReducedMotion() && (
        <DemoButton movement={preview} />
      )}
      {player ? (
        <ShownAccessories player={player} needed={accessories} />
      ) : (
        <AccessoryIcons needed={accessories} />
      )}
      {hasCaption &&
        (player ? <Caption player={player} isCounted={!isPaged} /> : <p className={css.caption} />)}
    </PictureHeader>
  );
});
