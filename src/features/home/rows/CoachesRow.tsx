/*
 * Shows the first active coaches as avatars, followed by a tile that opens the full list on the
 * explore page if some didn't fit.
 */
import { TappableCoachAvatar } from '#design/cards/CoachAvatar.tsx';
import { ContentRow } from '#design/cards/ContentRow.tsx';
import { SeeMoreTile } from '#design/cards/SeeMoreTile.tsx';
import { Section } from '#design/screen/Section.tsx';
import { openExplore } from '#features/browse/openExplore.ts';
import { homeTexts } from '#l10n/home.ts';
import type { Coach } from '#models/catalogue/coach.ts';
import { activeCoachesByName, coachDisplayName } from '#models/catalogue/coach.ts';
import { useFromStore } from '#store/appStore.ts';
import { HomeValue } from '../tiles/HomeValue.tsx';
import css from './CoachesRow.module.css';

/**
 * With 12 coaches, 8 get a cell and the last tile counts the other 4. With 8 or fewer, there is no
 * such tile.
 */
const MAX_SHOWN = 8;
/**
 * Used for both the avatar and the width of an item, so that they match.
 */
const SIZE = 129;

/**
 * Only the first space becomes a line break, so a name of three words has two on its second line.
 */
const CoachCell = ({ coach }: { readonly coach: Coach }) => (
  <div className={css.coach}>
    <TappableCoachAvatar
      coach={coach}
      size={SIZE}
      place={{ screenTitle: 'Home' }}
      breadcrumbs={{ fromWhereTab: 'Home', fromWherePage: 'Explore - Coaches' }}
    />
    <span aria-hidden className={css.name}>
      {coachDisplayName(coach).replace(' ', '\n')}
    </span>
  </div>
);

/** A row with some coaches, and a link to all of them. */
export function CoachesRow() {
  const coaches = useFromStore((state) => activeCoachesByName(state.coaches));
  const cells = coaches
    .slice(0, MAX_SHOWN)
    .map((coach) => <CoachCell key={coach.id} coach={coach} />);
  const hidden = coaches.length - cells.length;
  const seeMore = (
    <SeeMoreTile
      key="more"
      about={homeTexts.meetYourCoaches}
      count={hidden}
      onTap={() => openExplore('coaches')}
    />
  );
  // An empty list is passed on as undefined, as if there were no value, so the row itself is never
  // built without cells.
  return (
    <Section title={homeTexts.meetYourCoaches}>
      <HomeValue value={cells.length > 0 ? cells : undefined}>
        {(known) => (
          <ContentRow itemWidth={SIZE} testKey="e2e:meet-your-coaches-row-home-screen">
            {hidden > 0 ? [...known, seeMore] : known}
          </ContentRow>
        )}
      </HomeValue>
    </Section>
  );
}
