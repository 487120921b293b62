/*
 * Loads the sections of one profile and renders those that the store has data for.
 * `ProfileContent` starts the requests, but takes only their progress from `useLoad`. The names of
 * the sections come from the store through `profileSections`, and `renderSection` turns each name
 * into a component that reads its own data by `userId`. A spinner stands in for the sections
 * during the first load, unless the store already held data of this profile when the component
 * mounted.
 */
import { ChevronRight } from 'lucide';
import type { ReactElement } from 'react';
import { useState } from 'react';
import { Tappable } from '#design/buttons/Tappable.tsx';
import { useLoad } from '#design/hooks/useLoad.ts';
import { Icon } from '#design/images/Icon.tsx';
import { PageSpinner } from '#design/screen/AsyncContent.tsx';
import { SectionHeading } from '#design/text/SectionHeading.tsx';
import { browseTexts } from '#l10n/browse.ts';
import { socialTexts } from '#l10n/social.ts';
import type { AppState } from '#models/AppState.ts';
import type { SocialPermission, User } from '#models/social/member.ts';
import { goTo } from '#navigation/navigator.ts';
import { selectFromStore, useFromStore } from '#store/appStore.ts';
import { useMemberId } from '#store/member.ts';
import { ActivityPost } from '../activity/ActivityPost.tsx';
import css from './ProfileContent.module.css';
import { loadProfileSections } from './profileRequests.ts';
import type { ProfileSection } from './profileSections.ts';
import { profileSections } from './profileSections.ts';
import {
  Achievements,
  LeaderboardStanding,
  ProgressTotal,
  StrengthScores,
  totalKinds,
  WeekStreak,
  WorkoutCalendar,
} from './sections.tsx';

interface ProfileContentProps {
  readonly user: User;
  readonly shown: ReadonlySet<SocialPermission>;
  /** The home tab that the member came from, for analytics. */
  readonly fromWhereTab: string | undefined;
}

function RecentActivity({ user: { userId }, fromWhereTab }: ProfileContentProps) {
  // Decides which of the two feed routes "see more" opens.
  const isMe = useMemberId() === userId;
  // Only the first entry is used. Without stored activities, the empty array leaves `latest`
  // undefined, and the heading appears without a post.
  const [latest] = useFromStore((state) => state.activities?.get(userId)) ?? [];
  const openAll = () => goTo(isMe ? 'myActivityFeed' : 'userActivityFeed', { userId });
  return (
    <>
      <SectionHeading
        text={socialTexts.recentActivity}
        action={
          <Tappable className={css.more} onTap={openAll}>
            {browseTexts.seeMore}
            <Icon of={ChevronRight} size={16} />
          </Tappable>
        }
      />
      {latest?.workoutPreview && (
        <ActivityPost
          activity={latest.workoutPreview}
          ownerId={userId}
          context="profile"
          breadcrumbs={{ fromWhereTab, fromWherePage: 'Public Profile' }}
        />
      )}
    </>
  );
}

function renderSection(section: ProfileSection, content: ProfileContentProps): ReactElement {
  const { shown } = content;
  const { userId } = content.user;
  // The cases cover the whole union. Under strict null checks, a new section without a case here
  // fails to compile, because the function could then return undefined.
  switch (section) {
    case 'recentActivity':
      return <RecentActivity {...content} />;
    case 'streak':
      // Either permission is enough for this section to appear, so each half checks its own. With
      // 'workoutCalendar' alone, `hasTotal` is true and the calendar shows the number of active
      // days as a large figure in place of the streak.
      return (
        <div data-testid="e2e:streak-calendar-social-profile-tile" className={css.streak}>
          {shown.has('streak') && <WeekStreak userId={userId} />}
          {shown.has('workoutCalendar') && (
            <WorkoutCalendar userId={userId} hasTotal={!shown.has('streak')} />
          )}
        </div>
      );
    case 'strengthScore':
      return <StrengthScores userId={userId} />;
    case 'achievements':
      return <Achievements userId={userId} />;
    case 'leaderboard':
      return (
        <div data-testid="e2e:leaderboard-social-profile-tile">
          <LeaderboardStanding userId={userId} />
        </div>
      );
    case 'totals':
      // One of the four permissions opens this section, so the tiles are filtered again. If only
      // 'volume' is shown, there is a single tile.
      return (
        <div className={css.totals}>
          {totalKinds
            .filter((kind) => shown.has(kind))
            .map((kind) => (
              <ProgressTotal key={kind} userId={userId} kind={kind} />
            ))}
        </div>
      );
  }
}

/**
 * True if the store contains data of this profile from an earlier visit. Ignores the data that the
 * home tab loads.
 */
const wasVisited =
  ({ user: { userId }, shown }: ProfileContentProps) =>
  ({ activities, statisticTotals }: AppState): boolean =>
    (shown.has('activity') ? activities : statisticTotals)?.has(userId) === true;

/** Shows the parts of a profile that are only visible to friends. */
export function ProfileContent(content: ProfileContentProps) {
  const { userId } = content.user;
  // Sorting gives the same list for the same permissions, whatever their order in the set.
  const load = useLoad(loadProfileSections, userId, [...content.shown].toSorted());
  // The initializer runs on the first render only, so data that arrives later doesn't count as an
  // earlier visit.
  const [wasSeen, setSeen] = useState(() => selectFromStore(wasVisited(content)));
  // Setting state during render makes React render again at once, and the `!wasSeen` check keeps
  // this from looping. The value never returns to false, so a later load leaves the sections on
  // the screen instead of the spinner.
  if (!load.busy && !wasSeen) setSeen(true);
  // `profileSections` builds a new array on every call, while a joined string such as
  // 'streak,totals' compares by value. An empty list splits into one empty name, which
  // `filter(Boolean)` drops below.
  const sections = useFromStore((state) => profileSections(state, userId).join());
  return (
    <>
      {load.busy && !wasSeen ? (
        <PageSpinner />
      ) : (
        sections
          .split(',')
          .filter(Boolean)
          .map((section) => (
            <section key={section} className={css.section}>
              {renderSection(section as ProfileSection, content)}
            </section>
          ))
      )}
    </>
  );
}
