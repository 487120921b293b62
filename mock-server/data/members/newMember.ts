/*
 * Creates complete member records with defaults, so that callers only state what is different.
 * `newMember` first builds the user info, then derives the membership from it, and finally lays
 * the caller's fields over everything. Dates are relative to the current day, so the number of
 * days since joining determines the account's age, the start of the subscription and its current
 * billing period.
 */
import { Subscriber, Subscription, SubscriptionPlan } from '#models/account/membership.ts';
import { Capability, UserSettings } from '#models/account/settings.ts';
import { TermsOfServiceRecord } from '#models/account/terms.ts';
import { requiredTerms } from '#models/account/termsValues.ts';
import { UserInfo } from '#models/account/userInfo.ts';
import { now } from '#models/kernel/dateTime.ts';
import { Permissions, SocialSettings, UserPermissionStatus } from '#models/social/member.ts';
import { terms } from '../catalogue/terms.ts';
import { momentAt } from '../days.ts';
import type { Member } from './member.ts';

export const SAMPLE_PASSWORD = 'wexal-sample';

/**
 * Keys that `permissionsOf` sets to the same status, in addition to age, gender and location. They
 * pass through `Object.fromEntries`, which loses their names in the type, so the compiler doesn't
 * notice a misspelled one.
 */
const visibleItems = [
  'memberDate',
  'streak',
  'workoutCalendar',
  'strengthScore',
  'achievements',
  'leaderboard',
  'volume',
  'workouts',
  'movements',
  'programs',
  'activity',
  'publicProfile',
  'fullName',
] as const;

/** Returns permissions that show or hide all data of a member. */
export const permissionsOf = (userId: string, status: UserPermissionStatus): Permissions =>
  Permissions.make({
    userId,
    age: status,
    gender: status,
    location: status,
    facebookPhoto: 'private',
    ...Object.fromEntries(visibleItems.map((item) => [item, status])),
  });

function membershipOf(
  { id, email }: UserInfo,
  daysAgo: number,
  more: Partial<Subscription> = {},
): Pick<Member, 'subscriber' | 'subscriptions'> {
  const startDate = momentAt(-daysAgo);
  const subscriber = Subscriber.make({
    id: `subscriber-${id}`,
    userId: id,
    email: email!,
    emailVerified: true,
    receiveInvoices: true,
    hasPaymentMethod: true,
    createdAt: startDate,
  });
  const plan = SubscriptionPlan.make({
    id: 'plan-monthly',
    name: 'Monthly Membership',
    billingInterval: 'month',
    billingPeriod: 1,
    pricePerUnit: 59.95,
    prepaid: false,
    planTypeId: 'standard',
    paymentMethodRequired: true,
  });
  // The current period has 30 days and contains today. For a member who joined 100 days ago, 100 %
  // 30 = 10, so it began 10 days ago and ends in 20. `more` comes last and can replace any of
  // these fields.
  const subscription = Subscription.make({
    id: `6f2b81c4-${id}`,
    subscriberID: subscriber.id,
    state: 'active',
    startDate,
    currentStartDate: momentAt(-(daysAgo % 30)),
    currentEndDate: momentAt(30 - (daysAgo % 30)),
    plan,
    ...more,
  });
  return { subscriber, subscriptions: [subscription] };
}

/**
 * Zero for `joinedDaysAgo` means that the member has joined just now. `userInfo` and
 * `subscription` override single fields of the generated objects.
 */
interface About {
  readonly firstName: string;
  readonly lastName: string;
  readonly joinedDaysAgo: number;
  readonly userInfo?: Partial<UserInfo>;
  readonly subscription?: Partial<Subscription>;
}

/**
 * Settings of a member who has already seen all announcements. Otherwise they would cover the home
 * tab.
 */
export const allAnnouncementsSeen = UserSettings.make({
  hasSeenYearInReviewPromo: true,
  hasSeenKestrunePromo: true,
  hasSeenKestrunePreOrderPromo: true,
  hasSeenChatbotAnnouncementModal: true,
  hasDismissedChatbotTooltip: true,
});

/**
 * Creates a member with a membership, a public profile and no activities. `more` overrides the
 * defaults.
 */
export function newMember(
  id: string,
  { firstName, lastName, joinedDaysAgo, userInfo = {}, subscription }: About,
  more: Partial<Member> = {},
): Member {
  // The username consists of the first name, one letter and the days: Delphine Roux-Marchetti, who
  // joined 120 days ago, is "DelphineR120". Someone who joined today gets the current time,
  // because 8 o'clock may still be ahead. `userInfo` must not contain a different id: the
  // membership uses the id from `info`, but permissions, social settings and capability use the
  // parameter.
  const info = UserInfo.make({
    id,
    email: `${id}@wexal.test`,
    emailVerified: true,
    firstName,
    lastName,
    username: `${firstName}${lastName.replace(/\W/g, '').slice(0, 1)}${joinedDaysAgo}`,
    createdAt: joinedDaysAgo === 0 ? now() : momentAt(-joinedDaysAgo, 8),
    wexalStatus: 'installed',
    primaryDeviceType: 'mk2',
    purpose: 'residential',
    mobileWorkoutsEnabled: true,
    ...userInfo,
  });
  // `more` replaces whole fields and doesn't merge them. Even an explicit undefined in it removes
  // a default. Maps and sets are created for each member because they are changed in place. The
  // `settings` object, however, is shared by the members, so a change has to assign a new object.
  return {
    password: SAMPLE_PASSWORD,
    userInfo: info,
    // Give about half of the members a photo.
    hasPhoto: id.length % 2 === 0,
    settings: allAnnouncementsSeen,
    permissions: permissionsOf(id, 'public'),
    social: SocialSettings.make({ userId: id }),
    capability: Capability.make({
      userId: id,
      deviceType: 'Mk2',
      accessories: ['handles', 'bar', 'rope', 'bench', 'mat', 'roller'],
      expansionPackIds: [],
      featureGroupIds: [],
      allowAllContent: true,
    }),
    featureGroups: [],
    reminders: undefined,
    devices: new Map(),
    signedTerms: terms
      .filter(({ termsType }) => requiredTerms.some((type) => type === termsType))
      .map(({ id: termsId, termsType }) => TermsOfServiceRecord.make({ termsId, termsType })),
    ...membershipOf(info, joinedDaysAgo, subscription),
    orders: [],
    strength: 1,
    history: [],
    recordings: new Map(),
    heartRates: new Map(),
    externalActivities: [],
    achievements: [],
    enrollments: [],
    plans: [],
    customWorkouts: [],
    generatorWishes: new Map(),
    dailyLift: undefined,
    joinProgramInvited: true,
    favorites: [],
    favoriteArticles: new Set(),
    watchedInfoVids: new Set(),
    followings: new Set(),
    blocked: new Set(),
    onLeaderboards: true,
    challengeSince: undefined,
    chat: undefined,
    bodyScans: [],
    deletedClips: new Set(),
    selfies: [],
    hasStrava: false,
    musicToken: undefined,
    ...more,
  };
}
