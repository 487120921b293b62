/*
 * Decides how much of a person's profile the member may see, and lays out the page to match.
 * `loadProfile` fills the store, and the screen reads the profile, the permissions and the
 * relation back from there. `profileAccess` turns them into 'all', 'invitation' or 'private'.
 * Until `access` is known, the page shows a spinner or an error below the header. After that,
 * 'all' adds the sections, 'invitation' offers to follow, and 'private' leads to a notice or to
 * the promo for creating a profile.
 */
import { Lock, Pencil } from 'lucide';
import { HeaderAction } from '#design/buttons/HeaderAction.tsx';
import { UtilityMenuAction } from '#design/buttons/UtilityMenuAction.tsx';
import { hasNotFoundError } from '#design/hooks/hasNotFoundError.ts';
import { useEffectWhen } from '#design/hooks/useEffectWhen.ts';
import { useLoad } from '#design/hooks/useLoad.ts';
import { Icon } from '#design/images/Icon.tsx';
import { PageSpinner } from '#design/screen/AsyncContent.tsx';
import { LoadErrorPanel } from '#design/screen/LoadErrorPanel.tsx';
import { PageScaffold } from '#design/screen/PageScaffold.tsx';
import { socialTexts } from '#l10n/social.ts';
import type { NamedMember } from '#models/navigation/extras.ts';
import type { Profile, SocialPermission } from '#models/social/member.ts';
import { User } from '#models/social/member.ts';
import { goTo } from '#navigation/navigator.ts';
import type { PageProps } from '#navigation/routes.ts';
import { useFromStore } from '#store/appStore.ts';
import { selectSignedInMember, useMemberId } from '#store/member.ts';
import { logAnalyticsEvent } from '#telemetry/analytics.ts';
import { CreateProfilePromo } from '../CreateProfilePromo.tsx';
import { selectRelation, useRelation } from '../members/useRelation.ts';
import { selectIsProfilePublic } from '../selectors.ts';
import { AboutLine } from './AboutLine.tsx';
import { ProfileContent } from './ProfileContent.tsx';
import { ProfileHeader } from './ProfileHeader.tsx';
import { ProfileRelation } from './ProfileRelation.tsx';
import { loadProfile } from './profileRequests.ts';
import type { ProfileAccess } from './profileSections.ts';
import { profileAccess } from './profileSections.ts';
import css from './PublicProfileScreen.module.css';

/**
 * Combines the profile with the data from the previous list. Private profiles don't contain a name.
 */
function userOf(userId: string, profile: Profile | undefined, named: NamedMember = {}): User {
  // The two sources are never mixed. Once there is a profile, all name fields come from it, even
  // those that it lacks.
  const { username = '', firstName, lastName, facebookId } = profile ?? named;
  // The list entry says nothing about the relation here, so without a profile `following` is
  // false.
  const { following = false, approved } = profile ?? {};
  return User.make({ userId, username, firstName, lastName, facebookId, following, approved });
}

function BlockMenu({ user }: { readonly user: User }) {
  const [relation, choose] = useRelation(user);
  const isBlocked = relation === 'blocked';
  const label = isBlocked ? socialTexts.unblockUser : socialTexts.blockUser;
  const change = () => {
    // Logged before the change, with the label that the member tapped.
    logAnalyticsEvent('buttonTapped', { buttonText: label, screenTitle: 'Public Profile' });
    // Unblocking ends in 'notFollowing', so the member has to follow the person again to see
    // everything.
    void choose(isBlocked ? 'notFollowing' : 'blocked');
  };
  return <UtilityMenuAction items={[{ label, action: change, isDestructive: !isBlocked }]} />;
}

const PrivacyNotice = () => (
  <div className={css.notice}>
    <span className={css.lock}>
      <Icon of={Lock} size={20} />
    </span>
    {socialTexts.privateProfile}
  </div>
);

/** True if there are facts to show besides the name. */
const hasFacts = (shown: ReadonlySet<SocialPermission>): boolean =>
  shown.has('location') || shown.has('gender') || shown.has('age');

/**
 * Names for analytics only. An invitation is reported as 'Private Profile', and a private one as
 * 'Hidden Profile'.
 */
const titles: Readonly<Record<ProfileAccess, string>> = {
  all: 'Public Profile',
  invitation: 'Private Profile',
  private: 'Hidden Profile',
};

/** Logs once which type of profile the member has opened. */
function useProfileReport(access: ProfileAccess | undefined, isMe: boolean): void {
  // `access` is undefined during the load, and reporting then would have no title to send.
  const isKnown = access !== undefined;
  useEffectWhen(isKnown, () =>
    logAnalyticsEvent('screenViewed', { screenTitle: isMe ? 'My Profile' : titles[access!] }),
  );
}

/** Shows the public profile of a person. */
export function PublicProfileScreen({ userId, extra }: PageProps<'publicProfile'>) {
  const memberId = useMemberId();
  const isMe = userId === memberId;
  const load = useLoad(loadProfile, memberId, userId);
  const profile = useFromStore((state) => state.userProfiles?.get(userId));
  const shown = useFromStore((state) => state.publicPermissions?.get(userId));
  const me = useFromStore(selectSignedInMember);
  // On their own page, the signed-in member's data takes the place of the list entry as the
  // fallback.
  const user = userOf(userId, profile, isMe ? me : extra?.member);
  const relation = useFromStore(selectRelation(userId));
  // Stays undefined until the store has the permissions of this person.
  const known = shown && profileAccess({ shown, isMe, relation });
  // "Not found" is an answer from the server, so stored data must not hide it. Other errors count
  // as unreachable.
  const isUnreachable = load.error !== undefined && !hasNotFoundError(load);
  // Show the member's own profile from the store while it loads. Do the same for friends without a
  // connection. For other people, the relation may have changed.
  const isStored = profile && known === 'all' && (isMe || isUnreachable);
  // On a second visit to a friend, this is undefined while the load runs. It becomes 'all' if the
  // load succeeds, or if it fails with an error such as 500. After a successful load it follows
  // the store, so a new relation turns 'invitation' into 'all' without another load.
  const access = load.result || isStored ? known : undefined;
  useProfileReport(access, isMe);
  // Describes the signed-in member, not the person on the page.
  const hasProfile = useFromStore(
    (state) => selectIsProfilePublic(state) || Boolean(state.optedIntoLeaderboard),
  );
  // Members without a public profile or leaderboard rank must create one before they can see
  // others.
  const isInvited = access === 'private' && !hasProfile;

  // A blocked person also has the access 'private', but keeps the menu, as it is the way to
  // unblock them. Other private profiles have no menu.
  const action = isMe
    ? hasProfile && (
        <HeaderAction label={socialTexts.editProfile} onTap={() => goTo('editProfile', {})}>
          <Icon of={Pencil} size={20} />
        </HeaderAction>
      )
    : (relation === 'blocked' || access !== 'private') && <BlockMenu user={user} />;
  // A profile that wasn't found gets a message without a retry.
  const failure = hasNotFoundError(load) ? (
    <LoadErrorPanel message={socialTexts.profileUnavailableDescription} />
  ) : (
    <LoadErrorPanel onRetry={load.reload} />
  );
  // `access` can only be set if `known` is, which requires `shown`. The assertions on `shown`
  // below rely on this.
  return (
    <PageScaffold
      title={user.username}
      header={<ProfileHeader user={user} />}
      dark="header"
      rightActions={access && action}
    >
      {!access && (load.error === undefined ? <PageSpinner /> : failure)}
      {isInvited && <CreateProfilePromo />}
      {access && !isInvited && (access === 'all' || hasFacts(shown!)) && (
        <AboutLine profile={profile} named={extra?.member} shown={shown!} />
      )}
      {access === 'private' && hasProfile && !isMe && <PrivacyNotice />}
      {access && access !== 'private' && (
        <ProfileRelation user={user} isFriend={access === 'all'} />
      )}
      {access === 'all' && (
        <ProfileContent
          user={user}
          shown={shown!}
          fromWhereTab={extra?.breadcrumbs?.fromWhereTab}
        />
      )}
    </PageScaffold>
  );
}
