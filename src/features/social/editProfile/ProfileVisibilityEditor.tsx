/*
 * Lays out the member's own profile as cards, each with the content that others would see and a
 * toggle for its visibility. The caller supplies the toggles through `renderToggle`, so the editor
 * decides which items appear but neither reads nor saves their visibility. Which items appear
 * depends on the store and on whether the profile is hidden. Until there is something to show, the
 * status of the load takes the place of the cards.
 */
import type { ReactNode } from 'react';
import type { Load } from '#design/hooks/useLoad.ts';
import { LoadStatus } from '#design/screen/AsyncContent.tsx';
import { commonTexts } from '#l10n/common.ts';
import { homeTexts } from '#l10n/home.ts';
import { socialTexts } from '#l10n/social.ts';
import type { Permissions } from '#models/social/member.ts';
import { useFromStore } from '#store/appStore.ts';
import { useMemberId } from '#store/member.ts';
import {
  Achievements,
  LeaderboardStanding,
  ProgressTotal,
  StrengthScores,
  totalKinds,
  WeekStreak,
  WorkoutCalendar,
} from '../publicProfile/sections.tsx';
import css from './ProfileVisibilityEditor.module.css';

/** The parts of a profile that members can show or hide. */
export type ProfileItem = Exclude<keyof Permissions, 'userId' | 'publicProfile' | 'memberDate'>;

interface ProfileVisibilityEditorProps {
  /** The result of `useLoad(loadOwnProfile, …)`. */
  readonly load: Load<true>;
  /** Renders the toggle for an item. */
  readonly renderToggle: (item: ProfileItem, title: string) => ReactNode;
  /**
   * Limits the items to those that the leaderboards show. Other items of a hidden profile are never
   * visible.
   */
  readonly isProfileHidden?: boolean | undefined;
}

interface CardProps {
  readonly title: string;
  readonly toggle: ReactNode;
  readonly children: ReactNode;
}

/**
 * The label of the section is the title of the item, so the content has to bring its own visible
 * heading, if it needs one.
 */
const Card = ({ title, toggle, children }: CardProps) => (
  <section aria-label={title} className={css.card}>
    <div className={css.toggle}>{toggle}</div>
    {children}
  </section>
);

/**
 * Indexed by the entries of `totalKinds`, so a new kind needs a title here. The keys are also the
 * names of the permissions that the toggles change.
 */
const totalTitles = {
  volume: commonTexts.totalVolume,
  workouts: commonTexts.totalWorkouts('titleCase'),
  movements: homeTexts.completedMovements('titleCase'),
  programs: homeTexts.totalPrograms('titleCase'),
};

/** Shows the parts of the member's profile, with a toggle for the visibility of each. */
export function ProfileVisibilityEditor({
  load,
  renderToggle,
  isProfileHidden = false,
}: ProfileVisibilityEditorProps) {
  const userId = useMemberId();
  // Requires both a linked account and a known permission for the photo, because a toggle without
  // a permission would have no saved value to show.
  const hasFacebook = useFromStore(
    ({ socialSettings, userPermissions }) =>
      socialSettings?.facebookId !== undefined && userPermissions?.facebookPhoto !== undefined,
  );
  // A missing entry and an empty list both hide the achievements card.
  const hasAchievements = useFromStore((state) =>
    Boolean(state.userAchievements?.get(userId)?.length),
  );
  const isRanked = useFromStore((state) => state.optedIntoLeaderboard);
  const isKnown = useFromStore((state) => state.userPermissions !== undefined);
  // A finished load always shows the cards. Without a result, the status is shown while the load
  // is busy, and also after a failure if the store has no permissions. If the load failed but
  // permissions are known from before, the member can still edit them.
  if (!load.result && (load.busy || !isKnown)) return <LoadStatus load={load} />;

  // The items of the "about me" card, in display order. A hidden profile leaves out the full name
  // and the location, so gender and age remain, plus the Facebook picture if there is one. `as
  // const` keeps each conditional entry a pair of item and title, where TypeScript would otherwise
  // infer an array of strings.
  const facts: readonly (readonly [ProfileItem, string])[] = [
    ...(isProfileHidden ? [] : [['fullName', socialTexts.fullName] as const]),
    ['gender', commonTexts.gender],
    ['age', socialTexts.age],
    ...(isProfileHidden ? [] : [['location', commonTexts.location] as const]),
    ...(hasFacebook ? [['facebookPhoto', socialTexts.facebookProfilePicture] as const] : []),
  ];
  // Passes the same title to the card and its toggle, so the two can't differ. The totals below
  // use `Card` directly, because elements created in a loop need a key.
  const render = (item: ProfileItem, title: string, content: ReactNode) => (
    <Card title={title} toggle={renderToggle(item, title)}>
      {content}
    </Card>
  );
  // The first card is always shown. The others are left out for a hidden profile, and achievements
  // and leaderboard each have a further condition, so that members get no toggle for a part that
  // they don't have.
  return (
    <div className={css.cards}>
      <section aria-label={socialTexts.aboutMe} className={css.card}>
        {facts.map(([item, title]) => (
          <div key={item} className={css.fact}>
            {title}
            {renderToggle(item, title)}
          </div>
        ))}
      </section>
      {!isProfileHidden && (
        <>
          {render('streak', homeTexts.weekStreak, <WeekStreak userId={userId} />)}
          {render(
            'workoutCalendar',
            socialTexts.thirtyDayActivity,
            <WorkoutCalendar userId={userId} hasTotal />,
          )}
          {render('strengthScore', commonTexts.strengthScore, <StrengthScores userId={userId} />)}
          {hasAchievements &&
            render('achievements', commonTexts.achievements, <Achievements userId={userId} />)}
          {isRanked &&
            render('leaderboard', socialTexts.leaderboard, <LeaderboardStanding userId={userId} />)}
          <div className={css.totals}>
            {totalKinds.map((kind) => (
              <Card
                key={kind}
                title={totalTitles[kind]}
                toggle={renderToggle(kind, totalTitles[kind])}
              >
                <ProgressTotal userId={userId} kind={kind} />
              </Card>
            ))}
          </div>
        </>
      )}
    </div>
  );
}
