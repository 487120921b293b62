/*
 * Opens pages by their route name in the rendered app, first with a connection and then without
 * one. `visitAddresses` deals the route names out to several test files and registers a test for
 * each name. Such a test looks up the member, the values and the final page in `visits`, renders
 * the app against a mock server, and keeps the text that `readPage` returns. That text is then the
 * measure for the second, offline opening in the same app, which can show what the first one
 * loaded.
 */
import { subMonths } from 'date-fns';
import { expect, test, vi } from 'vitest';
import { pushClient } from '#host/push.ts';
import { commonTexts } from '#l10n/common.ts';
import { DBNotificationSettings } from '#models/account/settings.ts';
import { BlockItemData } from '#models/builder/draft.ts';
import { Program } from '#models/catalogue/program.ts';
import { now } from '#models/kernel/dateTime.ts';
import { change } from '#models/kernel/record.ts';
import { UserAchievement } from '#models/progress/achievements.ts';
import { currentStack, setStack } from '#navigation/currentStack.ts';
import { goTo } from '#navigation/navigator.ts';
import { pageAt } from '#navigation/pages.ts';
import type { GivenArguments } from '#navigation/route.ts';
import type { RouteName } from '#navigation/routes.ts';
import { routes } from '#navigation/routes.ts';
import { storeActions } from '#store/appStore.ts';
import { goals } from '../../mock-server/data/catalogue/goals.ts';
import { createSampleDatabase } from '../../mock-server/data/database.ts';
import { isFilmed } from '../../mock-server/handlers/feedback.ts';
import { setActivitiesOf } from '../../mock-server/handlers/setActivities.ts';
import type { MockServer } from '../../mock-server/mockServer.ts';
import { renderScreen, waitUntil } from '../renderScreen.tsx';
import { unclearControls } from './spokenNames.ts';
import { findTestKeys } from './testKeys.ts';

/**
 * Only supplies ids and records for the table of visits. The pages run against the mock server
 * that `renderScreen` creates from the same function, so an id works there only if each call gives
 * the same ones.
 */
const db = createSampleDatabase();
const { catalogue, members } = db;
/**
 * A sample member or record that is missing here breaks the import of this module, at the latest
 * where one of its properties is read. Then no page is tested at all.
 */
const active = members.get('active-member')!;
const veteran = members.get('veteran-member')!;
const workoutId = catalogue.workouts[0]!.id!;
const programId = catalogue.programs[0]!.id!;
const movementId = catalogue.movements.find(({ name }) => name === 'Goblet Squat')!.id;
const articleId = 'gid://shopify/Article/610244296986';
const [primaryGoalId = '', secondaryGoalId = ''] = goals.map(({ id }) => id);
const done = active.history.find((one) => one.isInProgram)!;
/**
 * Taken from the same workout as `done`, because the visit to the feedback page passes the ids of
 * both together.
 */
const filmedSet = setActivitiesOf({ history: done, member: active }).find((set) =>
  isFilmed(set, db),
)!;
const firstDone = members.get('beginner-member')!.history.at(-1)!;
/**
 * Both year and month are read from this date, because in January it lies in the previous year: 15
 * January 2025 leads to 2024 and 11 + 1 = 12. On 31 March, date-fns returns the last day of
 * February instead of spilling over into March.
 */
const lastMonth = subMonths(new Date(), 1);
const ended = veteran.enrollments.find(({ status }) => status === 'completed')!;
const enrollment = active.enrollments.at(-1)!;
/**
 * Not part of the sample data: `prepare` adds it to the store as a draft, and the visit to
 * `programBuilder` finds it by its id.
 */
const ownProgram = Program.make({
  id: 'mine',
  name: 'Mine',
  description: '',
  workoutsPerWeek: 3,
  weeks: 2,
  publishState: 'draft',
  level: 'custom',
});

type Values<Name extends RouteName> = GivenArguments<(typeof routes)[Name]>;
/**
 * Without a member, the page opens signed out. Without `endsAt`, the page itself must open.
 */
type Visit<Name extends RouteName> = readonly [
  as: string | undefined,
  values: Values<Name>,
  /** The page that opens instead, if the member has no access. */
  endsAt?: RouteName,
];
/** The player has its own test, because it shows only a video, which can't load here. */
type Address = Exclude<RouteName, 'mobilePlayer'>;
/**
 * Names the pages with at least one required value. If all values are optional, `object` is
 * assignable to them, so the name becomes `never` and drops out of the union. `visits` must list
 * the remaining names, or it doesn't compile.
 */
type AddressWithValues = {
  [Name in Address]: object extends Values<Name> ? never : Name;
}[Address];

/** The active member opens all other pages, without parameters. */
const visits: { readonly [Name in AddressWithValues]: Visit<Name> } & {
  /**
   * A page without required values needs an entry only if another member opens it, nobody is
   * signed in, or it leads elsewhere.
   */
  readonly [Name in Address]?: Visit<Name>;
} = {
  loginSplash: [undefined, {}],
  login: [undefined, {}],
  signUpEmail: [undefined, {}],
  signUpPassword: [undefined, {}, 'signUpEmail'],
  signUpName: [undefined, {}, 'signUpEmail'],
  signUpDoB: [undefined, {}, 'signUpEmail'],
  termsOfService: [undefined, {}],
  arWexal: [undefined, {}],
  signUpSecondaryGoal: ['new-member', { primaryGoalId }],
  signUpTertiaryGoal: ['new-member', { primaryGoalId, secondaryGoalId }],
  emailVerification: ['unverified-member', {}],
  systemMaintenance: ['active-member', {}, 'app'],
  confirmPassword: ['active-member', { type: 'email' }],
  editCredentials: ['active-member', { type: 'email' }],
  publicProfile: ['active-member', { userId: 'june' }],
  userActivityFeed: ['active-member', { userId: 'june' }],
  myActivityFeed: ['active-member', { userId: 'active-member' }],
  cvConsentPane: ['active-member', {}, 'computerVision'],
  newMemberChallengePrompt: ['new-member', {}],
  cvCamera: ['active-member', {}, 'computerVision'],
  socialOnboarding: ['guest-member', { flow: 'start' }],
  editMovement: [
    'active-member',
    { movementId, blockNumber: 0, numSets: 3, countReps: true, action: 'add' },
  ],
  movementPicker: ['active-member', { blockNumber: 1, numSets: 3 }],
  customWorkoutConfirmation: ['active-member', { workoutId: active.customWorkouts[0]!.id! }],
  wexalVisionSetFeedback: [
    'active-member',
    { workoutHistoryId: done.id, workoutSetActivityId: filmedSet.id },
  ],
  wexalVisionReviewFeedback: ['active-member', { workoutHistoryId: done.id }],
  workoutSummary: [
    'active-member',
    { workoutHistoryId: done.id, workoutId: done.workoutId, userId: 'active-member' },
  ],
  reactions: ['active-member', { workoutHistoryId: done.id }],
  firstWorkoutSummary: [
    'beginner-member',
    { workoutHistoryId: firstDone.id, userId: 'beginner-member' },
  ],
  baselineSummary: [
    'beginner-member',
    {
      workoutHistoryId: firstDone.id,
      workoutId: firstDone.workoutId,
      userId: 'beginner-member',
    },
  ],
  workoutDetails: ['active-member', { workoutId }],
  customWorkoutSharingRecord: ['active-member', { sharingRecordId: 'adas-favorite' }],
  reportIssue: ['active-member', { sharingRecordId: 'adas-favorite' }],
  communityStatsWorkoutDetails: ['active-member', { workoutId: done.workoutId }],
  scheduleWorkout: ['active-member', { workoutId }],
  programDetails: ['active-member', { programId }],
  programCoaches: ['active-member', { programId }],
  communityStatsProgramDetails: ['active-member', { programId: enrollment.programId }],
  programSummary: [
    'veteran-member',
    { programId: ended.programId, subscriptionId: ended.id, userId: 'veteran-member' },
  ],
  aboutMovement: ['active-member', { movementId }],
  movementTotalHistory: ['veteran-member', { movementId }],
  achievementDetails: ['veteran-member', {}, 'allAchievements'],
  workoutFeedback: ['active-member', { workoutActivityId: done.id }],
  coachProfile: ['active-member', { coachId: catalogue.coaches[0]!.id }],
  articleDetails: ['active-member', { articleId }],
  articleReactions: ['active-member', { articleId }],
  mediaAssetFocus: ['active-member', { articleId }],
  monthlyReview: [
    'active-member',
    { year: lastMonth.getFullYear(), month: lastMonth.getMonth() + 1 },
  ],
  movementSummary: ['active-member', { workoutHistoryId: done.id }],
  detailsWorkouts: ['active-member', { programId, index: 1 }],
  workoutCardOverflow: ['active-member', { overflowGroupId: 'picked-for-you' }],
  fullSchedule: ['active-member', { initialStartDate: now(), initialEndDate: now() }],
  articlesOverflow: ['active-member', { tileGroupId: 'saved_articles' }],
  sorvalePromo: ['active-member', { isPreOrderState: false }],
  cadence: ['active-member', { programEnrollmentId: enrollment.id }],
  cadenceLearnMore: ['active-member', { programEnrollmentId: enrollment.id }],
  yearInReview: ['veteran-member', {}],
  infoVidPlayer: ['active-member', {}, 'notFound'],
  infoVidContentGroups: ['active-member', { infoVidId: 'welcome' }],
  postProgramSurvey: ['veteran-member', {}],
  chatbotIntroduction: ['active-member', {}, 'chatbot'],
  mediaShare: ['active-member', {}, 'notFound'],
  movementReplacements: [
    'active-member',
    {
      extra: {
        blockNumber: 0,
        numSets: 3,
        item: BlockItemData.make({}),
        suggestions: { reasons: ['Same Muscles'], suggestions: [] },
      },
    },
  ],
  photoShare: [
    'veteran-member',
    {
      fileName: 'first.png',
      description: 'First',
      extra: {
        achievement: UserAchievement.make({ achievementId: 'first', name: 'First' }),
        sharedItem: 'Achievements',
      },
    },
  ],
  programBuilder: ['active-member', { programId: ownProgram.id }],
};

/** Turns on notifications, marks hints as seen, and adds a reaction to a workout of the member. */
function prepare({ db }: MockServer): void {
  // Must be the same id as that of the device that each member gets below.
  vi.spyOn(pushClient, 'subscriptionId').mockResolvedValue('this-phone');
  const settings = DBNotificationSettings.make({
    postWorkoutNotifs: true,
    reminderNotifs: true,
    productUpdateNotifs: true,
    socialNotifs: true,
  });
  // `renderScreen` calls this function after signing in and before it navigates, so the draft is
  // in the store when the page opens.
  storeActions().addDraftUserProgram(ownProgram);
  // This `db` belongs to the mock server and hides the one at the top of the module, while `done`
  // still comes from that one.
  db.reactions.set(done.id, new Map([['june', 'clap']]));
  // Covers all members, because the visits sign in different ones.
  for (const member of db.members.values()) {
    member.devices.set('this-phone', settings);
    member.settings = change(member.settings, { hasSeenCoachingCuesPopup: true });
  }
}

/**
 * True for a visible spinner, except at the end of a list or over a video, which can't load here.
 */
const isWaiting = (sign: Element): boolean =>
  !sign.closest('[inert], [aria-busy=false]') && !sign.parentElement!.querySelector('video');

/** Returns the text of the page, or of the dialog above it, when everything has loaded. */
export const readPage = (name: RouteName): Promise<string> =>
  waitUntil(() => {
    // Comes first, so that a redirect is awaited before anything is read. Each failure below, even
    // a page that isn't drawn yet and is still `null`, makes `waitUntil` try again.
    expect(currentStack().pages.at(-1)!.name).toBe(name);
    const dialog = document.querySelector('dialog[open]');
    const page = dialog ?? document.querySelector(`[data-page=${name}][aria-hidden=false]`)!;
    // A `progress` element without a value is a spinner; one with a value shows real progress and
    // may stay.
    expect(Array.from(page.querySelectorAll('progress:not([value])')).filter(isWaiting)).toEqual(
      [],
    );
    // A page that shows only a picture has no text, but counts as loaded, too.
    expect(page.textContent || page.querySelector('img')).toBeTruthy();
    return page.textContent;
  });

/**
 * Joined without a space, because `textContent` puts the texts of neighbouring elements directly
 * together.
 */
export const FAILED = commonTexts.apiCallFailed + commonTexts.tryAgain;

async function visit(name: Address): Promise<void> {
  // A page that isn't listed is opened by the active member without values and has to end at
  // itself. `systemMaintenance`, on the other hand, is listed with `app` as its end.
  const [as, values, endsAt = name] = (visits as Partial<Record<Address, Visit<Address>>>)[
    name
  ] ?? ['active-member', {}];
  const app = await renderScreen(name, values as never, {
    prepare,
    ...(as !== undefined && { as }),
  });
  // Kept as the measure for the offline visit below.
  const seen = await readPage(endsAt);
  expect(seen).not.toContain(FAILED);
  expect(unclearControls(document.body)).toEqual([]);
  await findTestKeys(endsAt);

  // Leaves the page but keeps the tabs. Waiting for the empty page makes sure that the text read
  // later comes from a new opening and not from the page that was still there.
  setStack({ ...currentStack(), pages: [pageAt('/not-found')] });
  await readPage('notFound');
  // Only now do requests start to fail. The app isn't rendered again, so it keeps what it has
  // loaded.
  app.setOnline(false);
  void goTo(name, values as never);
  // Offline, some parts may be missing, but a third of the text must be there. If 900 characters
  // were seen before, 300 are needed now. The failure message is removed first, so that it doesn't
  // count as content.
  await waitUntil(async () => {
    const known = (await readPage(endsAt)).replace(FAILED, '');
    expect(known.length).toBeGreaterThanOrEqual(seen.length / 3);
  });
  // Covers both visits, as the list is emptied only when `renderScreen` starts.
  expect(app.reports).toEqual([]);
}

/** Tests a share of all pages. Several files run in parallel, because this takes long. */
export function visitAddresses({
  part,
  of: parts,
}: {
  /**
   * Counts from 1 up to `of`. The files together must use each number once, or pages are left out
   * or tested twice.
   */
  readonly part: number;
  readonly of: number;
}) {
  // The filter matches the type `Address`, which `Object.keys` can't express.
  const addresses = Object.keys(routes).filter((name) => name !== 'mobilePlayer') as Address[];
  // Deals the names out in turn: with four parts, part 2 gets the indexes 1, 5, 9 and so on. A new
  // route therefore joins one of the parts by itself.
  const own = addresses.filter((_, index) => index % parts === part - 1);
  test.each(own)('%s opens by its URL, and later without a connection', visit);
}
