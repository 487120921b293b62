/*
 * Contains the pages for the onboarding steps, apart from the one that adjusts the profile. Each
 * page fills an `OnboardingStepPage` and takes its navigation from the `OnboardingSteps` context.
 * Pages that save something call `goNext` through the `context` of their task or draft once the
 * save is done, so a failure keeps the member on the step with an error message. Skip moves on
 * without saving.
 */
import { Activity, Trophy, UserRoundSearch } from 'lucide';
import { use, useState } from 'react';
import { AppTextField } from '#design/fields/AppTextField.tsx';
import { useDraft } from '#design/hooks/useDraft.ts';
import { useTask } from '#design/hooks/useTask.ts';
import { CheckboxRow } from '#design/rows/CheckboxRow.tsx';
import { SectionHeading } from '#design/text/SectionHeading.tsx';
import { joinLeaderboard, reportLeaderboardChoice } from '#features/leaderboard/joinLeaderboard.ts';
import { changePermissions } from '#features/profile/changePermissions.ts';
import { problemOfLocation } from '#features/profile/problemOfLocation.ts';
import { reportAccountUpdate } from '#features/profile/reportAccountUpdate.ts';
import { saveProfile } from '#features/profile/saveProfile.ts';
import { hasUsername } from '#features/profile/username.ts';
import { commonTexts } from '#l10n/common.ts';
import { socialTexts } from '#l10n/social.ts';
import { selectFromStore, useFromStore } from '#store/appStore.ts';
import { selectSignedInMember, useMemberId } from '#store/member.ts';
import { FacebookFriendList, useFacebookAccess } from '../findFriends/FacebookFriends.tsx';
import { useUsernameField } from '../username/useUsernameField.ts';
import { OnboardingStepPage, StepIcon } from './OnboardingStepPage.tsx';
import { OnboardingSteps } from './OnboardingSteps.ts';
import { ShowcaseActivityCard } from './ShowcaseActivityCard.tsx';

/**
 * Has no Skip, since the button itself does nothing but go to the next step.
 */
export const OptIntoSocial = () => (
  <OnboardingStepPage
    title={socialTexts.getInspiredFollowFriends}
    description={socialTexts.shareYourProgress}
    illustration={<ShowcaseActivityCard activity={commonTexts.completedAWorkout} />}
    button={socialTexts.getStarted}
    onContinue={use(OnboardingSteps).goNext}
    canSkip={false}
  />
);

/**
 * Checking and saving the name is left to `useUsernameField`. This page only tells it where to go
 * afterwards.
 */
export function SetUsername() {
  const { goNext } = use(OnboardingSteps);
  const { field, submit } = useUsernameField((context) => context.go(goNext));
  return (
    <OnboardingStepPage
      title={socialTexts.setUsernameTitle}
      description={socialTexts.setUsernameDescription}
      button={commonTexts.continueText}
      onContinue={submit}
    >
      <AppTextField {...field} autofocus testKey="e2e:social-onboarding-username-input-field" />
    </OnboardingStepPage>
  );
}

export function SetLocation() {
  const { goNext } = use(OnboardingSteps);
  const memberId = useMemberId();
  const draft = useDraft({
    savedValue: useFromStore(selectSignedInMember)?.location ?? '', // keeps the value when the member comes back
    problemOf: problemOfLocation,
    // An unchanged location returns early but still counts as saved, so the member moves on
    // without a request or an event. With "Oslo" known, " Oslo " is trimmed to the same text and
    // sends nothing.
    save: async (typed, known) => {
      const location = typed.trim();
      if (location === known) return;
      await saveProfile(memberId, { location });
      // Read after the save rather than during rendering, so the report gets the member as the
      // store has them now, or is left out if nobody is signed in any more.
      const member = selectFromStore(selectSignedInMember);
      if (member) reportAccountUpdate(member, 'location', { location });
    },
    failure: [commonTexts.error, socialTexts.failedToSetLocation],
    onSaved: (context) => context.go(goNext),
  });
  // Blank text, including spaces alone, leaves no submit function. This disables the button and
  // the Enter key, so a member who won't give a location has to use Skip.
  const submit = draft.value.trim() === '' ? undefined : draft.submit;
  return (
    <OnboardingStepPage
      title={socialTexts.setLocationTitle}
      description={socialTexts.setLocationDescription}
      button={commonTexts.continueText}
      onContinue={submit}
    >
      <AppTextField
        autofocus
        semanticLabel={commonTexts.location}
        placeholder={socialTexts.locationHint}
        value={draft.value}
        onChange={draft.change}
        onSubmitted={submit}
        maxLength={30}
        autoCapitalize="words"
        enterKeyHint="go"
        trailingAction="clear"
        testKey="e2e:social-onboarding-location-text-field"
      />
    </OnboardingStepPage>
  );
}

/**
 * Has two states in one step. Until there is access, the button connects to Facebook and stays
 * here. With access, the page lists the friends and the button goes on.
 */
export function Facebook() {
  const { goNext } = use(OnboardingSteps);
  const { access, connect } = useFacebookAccess();
  // Undefined while no list is in the store, which differs from 0. Only 0 shows the texts for
  // having no friends here, and the heading needs a count above 0.
  const count = useFromStore((state) => state.facebookFriends?.length);
  if (!access.result)
    return (
      <OnboardingStepPage
        title={socialTexts.connectFacebookTitle}
        description={socialTexts.connectFacebookDescription}
        illustration={<StepIcon of={UserRoundSearch} />}
        button={commonTexts.connect}
        onContinue={connect}
      />
    );
  const { sorryNoFacebookFriends, followFacebookFriendsTitle } = socialTexts;
  const { noFacebookFriendsDescription, followFacebookFriendsDescription } = socialTexts;
  return (
    <OnboardingStepPage
      title={count === 0 ? sorryNoFacebookFriends : followFacebookFriendsTitle}
      description={count === 0 ? noFacebookFriendsDescription : followFacebookFriendsDescription}
      button={commonTexts.continueText}
      onContinue={goNext}
    >
      {Boolean(count) && <SectionHeading text={socialTexts.facebookFriendsOnWexal(count!)} />}
      <FacebookFriendList />
    </OnboardingStepPage>
  );
}

export function JoinActivityFeed() {
  const { goNext } = use(OnboardingSteps);
  const memberId = useMemberId();
  // The permission must be saved before `goNext`, so the member only leaves with a confirmed
  // choice or by tapping Skip.
  const [sharing, share] = useTask(async (context) => {
    await changePermissions(memberId, { activity: 'public' });
    context.go(goNext);
  }, socialTexts.socialPrivacySettingsError);
  return (
    <OnboardingStepPage
      title={socialTexts.joinActivityFeedTitle}
      description={socialTexts.joinActivityFeedDescription}
      illustration={<StepIcon of={Activity} />}
      button={socialTexts.yesIWillShare}
      onContinue={() => void share()}
      busy={sharing.busy}
    />
  );
}

/**
 * Reads the store at the moment of the call. A value from rendering would be out of date after the
 * `await` in `choose`, which is what changes it.
 */
const isRanked = () => selectFromStore((state) => state.optedIntoLeaderboard) ?? false;

export function JoinLeaderboard() {
  const { goNext } = use(OnboardingSteps);
  const userId = useMemberId();
  // Starts checked, so a member who just taps Continue joins the leaderboards.
  const [isChecked, setChecked] = useState(true);
  // There are three ways through: unchecked only reports the choice, checked with a username joins
  // right here, and checked without one opens the username page and waits for it.
  const [, choose] = useTask(async (context) => {
    if (!isChecked) reportLeaderboardChoice(false);
    else if (hasUsername()) await joinLeaderboard(context, userId);
    else await context.goTo('leaderboardPickUsername', { fullScreenDialog: true }); // this page also joins the leaderboards
    // Returning from the username page doesn't prove that the member joined. If they closed it
    // early, `isRanked` is still false and this step stays open, where they can try again, clear
    // the checkbox or skip.
    if (!isChecked || isRanked()) context.go(goNext);
  }, socialTexts.failedToJoinLeaderboard);
  return (
    <OnboardingStepPage
      title={socialTexts.joinLeaderboardTitle}
      description={socialTexts.joinLeaderboardDescription}
      illustration={<StepIcon of={Trophy} />}
      button={commonTexts.continueText}
      onContinue={() => void choose()}
    >
      <CheckboxRow
        label={socialTexts.joinLeaderboardCheckboxSubtitle}
        value={isChecked}
        onChange={setChecked}
      />
    </OnboardingStepPage>
  );
}

/**
 * The last step, so its button closes the onboarding instead of calling `goNext`.
 */
export const Completed = () => (
  <OnboardingStepPage
    title={socialTexts.completedSocialOnboardingTitle}
    description={socialTexts.completedSocialOnboardingDescription}
    button={commonTexts.done}
    onContinue={use(OnboardingSteps).close}
    canSkip={false}
  />
);
