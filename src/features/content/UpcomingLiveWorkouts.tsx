/*
 * Shows a section with a card for each upcoming class and, below the cards, a button that opens
 * the schedule. Cards and button share the same analytics breadcrumbs, to which each card adds its
 * own place in the row.
 */
import { ChevronRight } from 'lucide';
import { Tappable } from '#design/buttons/Tappable.tsx';
import { ContentRow } from '#design/cards/ContentRow.tsx';
import { Icon } from '#design/images/Icon.tsx';
import { Section } from '#design/screen/Section.tsx';
import { commonTexts } from '#l10n/common.ts';
import { homeTexts } from '#l10n/home.ts';
import { goTo } from '#navigation/navigator.ts';
import { LiveClassCard } from './LiveClassCard.tsx';
import css from './UpcomingLiveWorkouts.module.css';
import { useUpcomingClasses } from './useUpcomingClasses.ts';

/** Shows the next live classes, with a link to the schedule. Hidden if there are none. */
export function UpcomingLiveWorkouts({ fromWherePage }: { readonly fromWherePage: string }) {
  const classes = useUpcomingClasses();
  // Must stay below the hook above, since React needs the same hooks in every render, also when
  // the list is empty.
  if (classes.length === 0) return undefined;
  const title = homeTexts.upcomingLiveWorkouts;
  // The schedule gets these unchanged. With three classes, the second card adds rank 2 and
  // `numDisplayed` 3.
  const breadcrumbs = {
    fromWhereTab: commonTexts.explore,
    fromWherePage,
    fromWhereRow: 'Upcoming Live Workouts',
  };
  return (
    <Section title={title}>
      <ContentRow>
        {classes.map((live, index) => (
          <LiveClassCard
            key={live.id}
            live={live}
            showDate
            fromWhere={title}
            breadcrumbs={{
              ...breadcrumbs,
              fromWhereRankWithinRow: index + 1,
              numDisplayed: classes.length,
            }}
          />
        ))}
      </ContentRow>
      <Tappable className={css.schedule} onTap={() => goTo('liveSchedule', { extra: breadcrumbs })}>
        {homeTexts.seeFullSchedule}
        <Icon of={ChevronRight} />
      </Tappable>
    </Section>
  );
}
