/*
 * Shows the coaches of the catalogue in up to three sections: new ones, featured ones and the
 * rest. The tab loads the catalogue and passes the coaches on as an array, which is then filtered
 * and sorted for the sections. Each section has its own kind of card, and all of them show the
 * display name and mark guest coaches.
 */
import { Play } from 'lucide';
import { Tappable } from '#design/buttons/Tappable.tsx';
import { CoachAvatar, TappableCoachAvatar } from '#design/cards/CoachAvatar.tsx';
import { ContentRow } from '#design/cards/ContentRow.tsx';
import { TagChip } from '#design/figures/TagChip.tsx';
import { AssetImage } from '#design/images/AssetImage.tsx';
import { Icon } from '#design/images/Icon.tsx';
import { AsyncContent } from '#design/screen/AsyncContent.tsx';
import { Section } from '#design/screen/Section.tsx';
import { slugify } from '#design/testKey.ts';
import { useCatalogue } from '#features/catalogue/useCatalogue.ts';
import { NotFoundMessage } from '#features/content/NotFoundMessage.tsx';
import { previewCoachIntro } from '#features/content/previewIntro.ts';
import { browseTexts } from '#l10n/browse.ts';
import { commonTexts } from '#l10n/common.ts';
import type { Coach } from '#models/catalogue/coach.ts';
import { coachDisplayName, isGuestCoach } from '#models/catalogue/coach.ts';
import { goTo } from '#navigation/navigator.ts';
import css from './CoachesTab.module.css';

interface CoachProps {
  readonly coach: Coach;
}

const openCoach = ({ id }: Coach) => goTo('coachProfile', { coachId: id });

const Guest = () => <span className={css.guest}>{browseTexts.guest}</span>;

/** A card for a new coach. It opens the coach's page, and its button plays the intro video. */
const NewCoachCard = ({ coach }: CoachProps) => (
  <div className={css.newCoach}>
    <span className={css.portrait}>
      <AssetImage assetId={coach.liveAssetId} />
    </span>
    <Tappable label={coachDisplayName(coach)} className={css.cover} onTap={() => openCoach(coach)}>
      <span className={css.labels}>
        <TagChip text={commonTexts.newLabel} />
        {isGuestCoach(coach) && <TagChip text={browseTexts.guest} />}
      </span>
      <span className={css.name}>{coachDisplayName(coach)}</span>
      <span className={css.style}>{coach.trainingStyle}</span>
    </Tappable>
    {coach.infoVidId !== undefined && (
      <Tappable className={css.intro} onTap={() => previewCoachIntro(coach)}>
        <CoachAvatar coach={coach} size={40} />
        {browseTexts.watchIntro}
        <Icon of={Play} size={16} />
      </Tappable>
    )}
  </div>
);

/**
 * The whole card is a single button, unlike the card for a new coach, which has a second one for
 * the intro video.
 */
const FeaturedCoachCard = ({ coach }: CoachProps) => (
  <Tappable
    feedback="scale"
    label={coachDisplayName(coach)}
    className={css.featured}
    onTap={() => openCoach(coach)}
  >
    <span className={css.picture}>
      <AssetImage assetId={coach.liveAssetId} />
    </span>
    <span className={css.words}>
      <span className={css.name}>{coachDisplayName(coach)}</span>
      {isGuestCoach(coach) && <Guest />}
      <span className={css.style}>{coach.trainingStyle}</span>
    </span>
  </Tappable>
);

/**
 * These two objects are the same for all coaches, so they are created once and not for each item
 * or render.
 */
const breadcrumbs = { fromWhereTab: commonTexts.explore, fromWherePage: 'Explore - Coach Page' };
const place = { screenTitle: commonTexts.explore, screenTab: commonTexts.coaches };

/**
 * The name below the picture is hidden from screen readers. `replace` with a string changes only
 * the first match, so "A B C" becomes "A" and "B C" with a line break between them, and a name
 * without a space stays whole.
 */
const CoachGridItem = ({ coach }: CoachProps) => (
  <div data-testid={`e2e:coach-item-${slugify(coachDisplayName(coach))}`} className={css.coach}>
    <TappableCoachAvatar coach={coach} size={148} breadcrumbs={breadcrumbs} place={place} />
    <span aria-hidden className={css.nameBelow}>
      {coachDisplayName(coach).replace(' ', '\n')}
    </span>
    {isGuestCoach(coach) && <Guest />}
  </div>
);

/**
 * The operator `<` compares character codes and not by the rules of a language, so "Z" comes
 * before "a".
 */
const byName = (one: Coach, other: Coach) =>
  coachDisplayName(one) < coachDisplayName(other) ? -1 : 1;

/**
 * The new coaches are chosen independently of the other two sections. A coach who is both new and
 * active therefore appears twice, and a new one who isn't active yet appears only at the top. A
 * coach who is neither new nor active isn't shown.
 */
function Coaches({ coaches }: { readonly coaches: readonly Coach[] }) {
  const newOnes = coaches.filter(({ isNew }) => isNew);
  // Sorting once is enough, because the two filters below keep the order. The new coaches aren't
  // sorted and stay in the order of the catalogue.
  const active = coaches.filter((coach) => coach.active).toSorted(byName);
  // Together with `others` this splits the active coaches, so each is in exactly one of the two
  // lists. It also decides the title of the last section, which says "more" only if a featured
  // section precedes it.
  const featured = active.filter((coach) => coach.featured);
  const others = active.filter((coach) => !coach.featured);
  return (
    <>
      {newOnes.length > 0 && (
        <Section title={browseTexts.newCoaches}>
          <ContentRow>
            {newOnes.map((coach) => (
              <NewCoachCard key={coach.id} coach={coach} />
            ))}
          </ContentRow>
        </Section>
      )}
      {featured.length > 0 && (
        <Section title={browseTexts.coachesWithRecentReleases}>
          <div className={css.list}>
            {featured.map((coach) => (
              <FeaturedCoachCard key={coach.id} coach={coach} />
            ))}
          </div>
        </Section>
      )}
      <Section title={featured.length > 0 ? browseTexts.moreCoaches : browseTexts.allCoaches}>
        <div className={css.grid}>
          {others.map((coach) => (
            <CoachGridItem key={coach.id} coach={coach} />
          ))}
        </div>
      </Section>
    </>
  );
}

/**
 * The catalogue value is a keyed collection. Its values are spread into an array, since the
 * sections need `filter` and `toSorted`.
 */
export function CoachesTab() {
  const { load, value } = useCatalogue('coaches');
  return (
    <AsyncContent load={load} value={value} empty={<NotFoundMessage />}>
      {(known) => <Coaches coaches={[...known.values()]} />}
    </AsyncContent>
  );
}
