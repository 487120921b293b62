/*
 * Answers requests about a member's account: profile, settings, reminders, devices, permissions
 * and signed terms. The state lives on the `Member` objects, whose properties are replaced by each
 * change, so that later requests see the result. Changes go to `member`, except for the
 * verification link, which changes `owner`; most reads use `owner`. Partial updates pass through
 * `applyPatch` with the old value, and checks that can reject a request come before the first
 * write.
 */
import { endpoints } from '#api/endpoints.ts';
import { UserFeatureGroup } from '#models/account/app.ts';
import {
  Capability,
  DBNotificationSettings,
  UserReminderSettings,
  UserSettings,
} from '#models/account/settings.ts';
import { TermsOfService, TermsOfServiceRecord } from '#models/account/terms.ts';
import { AccountDeletionRequest, UserInfo } from '#models/account/userInfo.ts';
import { list } from '#models/kernel/collections.ts';
import { now } from '#models/kernel/dateTime.ts';
import type { Json } from '#models/kernel/json.ts';
import { isJsonObject, textAt } from '#models/kernel/json.ts';
import { Permissions, SocialPermission, SocialSettings } from '#models/social/member.ts';
import { terms } from '../data/catalogue/terms.ts';
import type { Member } from '../data/members/member.ts';
import { permissionsOf } from '../data/members/newMember.ts';
import type { MockHandler, MockRequest } from './handler.ts';
import {
  applyPatch,
  errorResponse,
  handler,
  jsonListResponse,
  jsonResponse,
  noContent,
  notFound,
} from './handler.ts';
import type { Item } from './people.ts';
import { memberWith, shows } from './people.ts';
import { settingNames } from './settingNames.ts';

/**
 * Returns the documents or signatures of the requested types, or all if the request names no type.
 */
const ofAskedTypes = <T extends { readonly termsType: string | undefined }>(
  { query }: MockRequest,
  all: readonly T[],
): readonly T[] =>
  query.has('code') ? all.filter((one) => query.getAll('code').includes(one.termsType!)) : all;

const changeInfo = (member: Member, changes: Json): void => {
  // The time is set after the patch, so a value of `updatedAt` in the request can't replace it.
  member.userInfo = { ...applyPatch(UserInfo, member.userInfo, changes), updatedAt: now() };
};

/**
 * Changes the profile, the password or both. A conflicting address is rejected before anything is
 * written, so a failed request leaves the old password in place as well.
 */
function changeUser({ db, member, body }: MockRequest) {
  const email = textAt(body, 'email');
  // Without an email in the request there is nothing to look up, and the check below is skipped.
  const owner = email && memberWith(db, 'email', email);
  // Compares the objects themselves, so members may send their own current address again.
  if (owner && owner !== member) return errorResponse('Another member has this email address.');
  // Must be determined before `changeInfo`, which stores the new address and would make both sides
  // equal.
  const isNewAddress = email !== undefined && email !== member.userInfo.email;
  // The password is kept beside `userInfo`, which is what the response contains. It stays the same
  // if the request has none.
  member.password = textAt(body, 'password') ?? member.password;
  changeInfo(member, body);
  // Comes after the patch so that it has the last word: a new address is unverified until the
  // verification link is opened.
  if (isNewAddress) member.userInfo = { ...member.userInfo, emailVerified: false };
  return jsonResponse(UserInfo, member.userInfo);
}

function changeSettings({ member, body }: MockRequest) {
  // A body that isn't an object counts as one without settings, so the response shows the current
  // ones.
  const sent = Object.entries(isJsonObject(body) ? body : {});
  // Names that aren't in `settingNames` are dropped silently; the rest of the request still
  // applies.
  const known = Object.fromEntries(sent.filter(([name]) => settingNames.has(name)));
  member.settings = applyPatch(UserSettings, member.settings, known);
  return jsonResponse(UserSettings, member.settings);
}

function sign({ member, body }: MockRequest) {
  // The terms can be named by one id, a list of ids or a list of types. Flattening puts all three
  // forms in one list, whether a value is single or an array.
  const wanted = isJsonObject(body)
    ? [body['termsId'], body['termsIds'], body['codes']].flat()
    : [];
  // Each matching document gets its own signature. The other details come from the body, but the
  // id and type are written last, so they are those of the document.
  const signed = terms
    .filter(({ id, termsType }) => wanted.includes(id) || wanted.includes(termsType!))
    .map(({ id, termsType }) => ({ ...TermsOfServiceRecord.read(body), termsId: id, termsType }));
  if (signed.length === 0) return errorResponse('Unknown terms');
  const types = signed.map(({ termsType }) => termsType);
  // A new signature replaces earlier ones of the same type. Someone who has signed B and C and now
  // signs A and B ends up with C, A and B.
  const others = member.signedTerms.filter(({ termsType }) => !types.includes(termsType));
  member.signedTerms = [...others, ...signed];
  return jsonListResponse(TermsOfServiceRecord, signed);
}

/**
 * Verifies the email address of a member:
 * `http://localhost:5173/cloud/outside/verify/unverified-member`
 */
const verificationLink: MockHandler = {
  path: '/outside/verify/{userId}',
  method: 'get',
  open: true,
  respond: ({ owner }) => {
    if (!owner) return notFound;
    // Opening the link again does no harm, since the result is the same.
    owner.userInfo = { ...owner.userInfo, emailVerified: true };
    return { file: { type: 'text/plain', content: 'Your email address is verified.' } };
  },
};

export const accountHandlers = [
  handler(endpoints.userInfo, 'get', ({ member }) => jsonResponse(UserInfo, member.userInfo)),
  handler(endpoints.user, 'patch', changeUser),
  handler(endpoints.userGoals, 'put', ({ member, body }) => {
    // The request spells the key `goalId`, but the profile stores `goalID`. A body that isn't an
    // array counts as an empty list.
    const goals = Array.isArray(body)
      ? body.map((goal) => ({ goalID: textAt(goal, 'goalId'), tier: goal['tier'] }))
      : [];
    changeInfo(member, { goals });
    return jsonResponse(UserInfo, member.userInfo);
  }),
  handler(endpoints.resendEmailVerification, 'post', ({ member }) => ({
    status: member.userInfo.emailVerified ? 200 : 201,
  })),
  verificationLink,
  handler(endpoints.accountDeletionRequest, 'post', ({ member }) => {
    const request = AccountDeletionRequest.make({ caseId: 'case-1', caseNumber: '00012345' });
    // Stored in the profile too, so the next request for the user info includes it. This bypasses
    // `changeInfo`, so `updatedAt` doesn't change.
    member.userInfo = { ...member.userInfo, accountDeletionRequest: request };
    return jsonResponse(AccountDeletionRequest, request);
  }),

  handler(endpoints.userSettings, 'get', ({ owner }) => jsonResponse(UserSettings, owner.settings)),
  handler(endpoints.userSettings, 'post', changeSettings),
  handler(endpoints.userFeatureGroups, 'get', ({ owner }) =>
    jsonListResponse(UserFeatureGroup, owner.featureGroups),
  ),
  handler(endpoints.capability, 'get', ({ owner }) => jsonResponse(Capability, owner.capability)),
  handler(endpoints.dailyReminderSettings, 'get', ({ owner }) =>
    owner.reminders ? jsonResponse(UserReminderSettings, owner.reminders) : notFound,
  ),
  handler(endpoints.dailyReminderSettings, 'patch', ({ member, body }) => {
    // The time is optional, since a patch may change other reminder settings alone. An invalid one
    // is rejected before anything is stored.
    const time = textAt(body, 'dailyReminderTime');
    if (time !== undefined && !/^(1?\d|2\d):\d\d$/.test(time))
      return errorResponse('Invalid time of day');
    // Until the first patch a member may have no reminder settings, and reading them gives "not
    // found". The patch then starts from an empty set.
    const old = member.reminders ?? UserReminderSettings.make({});
    member.reminders = applyPatch(UserReminderSettings, old, body);
    return jsonResponse(UserReminderSettings, member.reminders);
  }),
  handler(endpoints.personalDevices, 'post', ({ member, body }) => {
    const id = textAt(body, 'deviceId') ?? '';
    // A device that is new to the member starts with all notifications on. Sending only
    // `chatbotNotifs: false` turns off that one and leaves the other five on.
    const old = member.devices.get(id) ?? everyNotification;
    member.devices.set(id, applyPatch(DBNotificationSettings, old, body));
    return noContent;
  }),
  handler(endpoints.personalDevice, 'get', ({ owner, params }) => {
    // Reading doesn't register a device: an unknown id is "not found" until a post has stored its
    // settings.
    const settings = owner.devices.get(params['deviceId']!);
    return settings ? jsonResponse(DBNotificationSettings, settings) : notFound;
  }),

  handler(endpoints.userPermissions, 'get', ({ owner }) =>
    owner.permissions ? jsonResponse(Permissions, owner.permissions) : notFound,
  ),
  ...(['post', 'put'] as const).flatMap((method) => [
    handler(endpoints.userPermissions, method, ({ member, body }) => {
      // Members without stored permissions start from the private ones, so a partial body can't
      // leave the others undefined.
      const old = member.permissions ?? permissionsOf(member.userInfo.id, 'private');
      member.permissions = applyPatch(Permissions, old, body);
      return jsonResponse(Permissions, member.permissions);
    }),
    handler(endpoints.social, method, ({ member, body }) => {
      // Unlike the permissions, these are read afresh from the body instead of being patched, so
      // earlier values aren't carried over.
      member.social = SocialSettings.read(body);
      return jsonResponse(SocialSettings, member.social);
    }),
  ]),
  handler(endpoints.publicPermissions, 'get', ({ member, owner }) =>
    jsonResponse(
      list(SocialPermission),
      SocialPermission.values.filter((item) => shows(owner, item as Item, member)),
    ),
  ),
  handler(endpoints.social, 'get', ({ owner }) => jsonResponse(SocialSettings, owner.social)),

  handler(endpoints.termsOfServiceNoAuth, 'get', (call) =>
    jsonListResponse(TermsOfService, ofAskedTypes(call, terms)),
  ),
  handler(endpoints.userTermsOfService, 'get', (call) =>
    jsonListResponse(TermsOfServiceRecord, ofAskedTypes(call, call.owner.signedTerms)),
  ),
  handler(endpoints.userTermsOfService, 'post', sign),
];

/**
 * Declared below the handlers that use it, which works because they read it only when a request
 * arrives, after the module has loaded.
 */
const everyNotification = DBNotificationSettings.make({
  postWorkoutNotifs: true,
  reminderNotifs: true,
  productUpdateNotifs: true,
  socialNotifs: true,
  blogNotifs: true,
  chatbotNotifs: true,
});
