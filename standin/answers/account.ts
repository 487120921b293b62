/*
 * Answers requests about a member's account: profile, settings, reminders, devices, permissions
 * and signed terms. The handlers keep their state on the `Member` objects, so a later read returns
 * what an earlier write stored. Partial changes are merged into the old value with `patched`,
 * stored, and in most cases sent back through the same model. Writes go to `member`, except that
 * the verification link changes `owner`.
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
import { terms } from '../worlds/catalogue/terms.ts';
import type { Member } from '../worlds/members/member.ts';
import { permissionsOf } from '../worlds/members/newMember.ts';
import type { Item } from './people.ts';
import { memberWith, shows } from './people.ts';
import type { AnswerRow, Call } from './row.ts';
import { answer, done, notFound, patched, refused, say, sayAll } from './row.ts';
import { settingNames } from './settingNames.ts';

/**
 * Returns the documents or signatures of the requested types, or all if the request names no type.
 */
const ofAskedTypes = <T extends { readonly termsType: string | undefined }>(
  { query }: Call,
  all: readonly T[],
): readonly T[] =>
  query.has('code') ? all.filter((one) => query.getAll('code').includes(one.termsType!)) : all;

/**
 * `updatedAt` comes last, so it wins over a value in the changes. The verification and deletion
 * rows set `userInfo` directly and leave `updatedAt` as it was.
 */
const changeInfo = (member: Member, changes: Json): void => {
  member.userInfo = { ...patched(UserInfo, member.userInfo, changes), updatedAt: now() };
};

function changeUser({ world, member, body }: Call) {
  const email = textAt(body, 'email');
  // Without an address there is nothing to look up. A member who sends their own address again
  // isn't refused, because the owner found is the member.
  const owner = email && memberWith(world, 'email', email);
  if (owner && owner !== member) return refused('Another member has this email address.');
  const isNewAddress = email !== undefined && email !== member.userInfo.email;
  member.password = textAt(body, 'password') ?? member.password;
  changeInfo(member, body);
  // Runs after `changeInfo`, so a new address ends up unverified even if the body says otherwise.
  // An unchanged address keeps its state.
  if (isNewAddress) member.userInfo = { ...member.userInfo, emailVerified: false };
  return say(UserInfo, member.userInfo);
}

function changeSettings({ member, body }: Call) {
  const sent = Object.entries(isJsonObject(body) ? body : {});
  // Names that aren't in `settingNames` are dropped without an error, and the rest is still
  // applied. A body that isn't an object counts as one without settings.
  const known = Object.fromEntries(sent.filter(([name]) => settingNames.has(name)));
  member.settings = patched(UserSettings, member.settings, known);
  return say(UserSettings, member.settings);
}

function sign({ member, body }: Call) {
  // A request can name terms by one id, by a list of ids or by type codes. `flat` puts them all
  // into one list, which is then compared with both the id and the type of each document.
  const wanted = isJsonObject(body)
    ? [body['termsId'], body['termsIds'], body['codes']].flat()
    : [];
  // One body can sign several documents: each match gets its own record with the other fields of
  // the body. The id and type are set last, so that they come from the matched document and not
  // from the request.
  const signed = terms
    .filter(({ id, termsType }) => wanted.includes(id) || wanted.includes(termsType!))
    .map(({ id, termsType }) => ({ ...TermsOfServiceRecord.read(body), termsId: id, termsType }));
  // Stops before anything is stored, so the earlier signatures stay as they are.
  if (signed.length === 0) return refused('Unknown terms');
  const types = signed.map(({ termsType }) => termsType);
  // A new signature replaces earlier ones of the same type. If types A and B are signed and B is
  // signed again, A stays and B gets the new record.
  const others = member.signedTerms.filter(({ termsType }) => !types.includes(termsType));
  member.signedTerms = [...others, ...signed];
  return sayAll(TermsOfServiceRecord, signed);
}

/**
 * Verifies the email address of a member:
 * `http://localhost:5173/cloud/outside/verify/unverified-member`
 */
const verificationLink: AnswerRow = {
  path: '/outside/verify/{userId}',
  method: 'get',
  open: true,
  answer: ({ owner }) => {
    if (!owner) return notFound;
    owner.userInfo = { ...owner.userInfo, emailVerified: true };
    return { file: { type: 'text/plain', content: 'Your email address is verified.' } };
  },
};

export const accountAnswers = [
  answer(endpoints.userInfo, 'get', ({ member }) => say(UserInfo, member.userInfo)),
  answer(endpoints.user, 'patch', changeUser),
  answer(endpoints.userGoals, 'put', ({ member, body }) => {
    // The request spells the key `goalId`, but the profile stores `goalID`. A body that isn't a
    // list gives an empty list of goals.
    const goals = Array.isArray(body)
      ? body.map((goal) => ({ goalID: textAt(goal, 'goalId'), tier: goal['tier'] }))
      : [];
    // Going through `changeInfo` also renews `updatedAt`.
    changeInfo(member, { goals });
    return say(UserInfo, member.userInfo);
  }),
  answer(endpoints.resendEmailVerification, 'post', ({ member }) => ({
    status: member.userInfo.emailVerified ? 200 : 201,
  })),
  verificationLink,
  answer(endpoints.accountDeletionRequest, 'post', ({ member }) => {
    // The request is only noted in the profile; the member and their data stay. Asking again gives
    // the same case.
    const request = AccountDeletionRequest.make({ caseId: 'case-1', caseNumber: '00012345' });
    member.userInfo = { ...member.userInfo, accountDeletionRequest: request };
    return say(AccountDeletionRequest, request);
  }),

  answer(endpoints.userSettings, 'get', ({ owner }) => say(UserSettings, owner.settings)),
  answer(endpoints.userSettings, 'post', changeSettings),
  answer(endpoints.userFeatureGroups, 'get', ({ owner }) =>
    sayAll(UserFeatureGroup, owner.featureGroups),
  ),
  answer(endpoints.capability, 'get', ({ owner }) => say(Capability, owner.capability)),
  answer(endpoints.dailyReminderSettings, 'get', ({ owner }) =>
    owner.reminders ? say(UserReminderSettings, owner.reminders) : notFound,
  ),
  answer(endpoints.dailyReminderSettings, 'patch', ({ member, body }) => {
    const time = textAt(body, 'dailyReminderTime');
    // A patch without a time skips this check, so other reminder settings can change alone. Hours
    // below ten have no leading zero: "7:30" passes, "07:30" is refused.
    if (time !== undefined && !/^(1?\d|2\d):\d\d$/.test(time))
      return refused('Invalid time of day');
    // The first patch starts from the defaults of the model. Until then, the get row answers
    // `notFound`.
    const old = member.reminders ?? UserReminderSettings.make({});
    member.reminders = patched(UserReminderSettings, old, body);
    return say(UserReminderSettings, member.reminders);
  }),
  answer(endpoints.personalDevices, 'post', ({ member, body }) => {
    const id = textAt(body, 'deviceId') ?? '';
    // A device that isn't known yet starts with every notification on. A first request with only
    // `blogNotifs: false` therefore leaves the other five on.
    const old = member.devices.get(id) ?? everyNotification;
    member.devices.set(id, patched(DBNotificationSettings, old, body));
    return done;
  }),
  answer(endpoints.personalDevice, 'get', ({ owner, params }) => {
    // Reading doesn't register a device: an unknown id stays unknown until it is posted.
    const settings = owner.devices.get(params['deviceId']!);
    return settings ? say(DBNotificationSettings, settings) : notFound;
  }),

  answer(endpoints.userPermissions, 'get', ({ owner }) =>
    owner.permissions ? say(Permissions, owner.permissions) : notFound,
  ),
  ...(['post', 'put'] as const).flatMap((method) => [
    answer(endpoints.userPermissions, method, ({ member, body }) => {
      // Members without stored permissions start from the private ones. Both methods merge the
      // body into the old value, even `put`.
      const old = member.permissions ?? permissionsOf(member.userInfo.id, 'private');
      member.permissions = patched(Permissions, old, body);
      return say(Permissions, member.permissions);
    }),
    answer(endpoints.social, method, ({ member, body }) => {
      // Unlike the permissions above, the social settings are replaced as a whole. The old value
      // isn't consulted, so a client has to send every field that it wants to keep.
      member.social = SocialSettings.read(body);
      return say(SocialSettings, member.social);
    }),
  ]),
  answer(endpoints.publicPermissions, 'get', ({ member, owner }) =>
    say(
      list(SocialPermission),
      SocialPermission.values.filter((item) => shows(owner, item as Item, member)),
    ),
  ),
  answer(endpoints.social, 'get', ({ owner }) => say(SocialSettings, owner.social)),

  answer(endpoints.termsOfServiceNoAuth, 'get', (call) =>
    sayAll(TermsOfService, ofAskedTypes(call, terms)),
  ),
  answer(endpoints.userTermsOfService, 'get', (call) =>
    sayAll(TermsOfServiceRecord, ofAskedTypes(call, call.owner.signedTerms)),
  ),
  answer(endpoints.userTermsOfService, 'post', sign),
];

/**
 * This constant stands below the rows that use it. That works because the handler reads it when a
 * request arrives, after the module has loaded; using it while the list of rows is built would
 * throw.
 */
const everyNotification = DBNotificationSettings.make({
  postWorkoutNotifs: true,
  reminderNotifs: true,
  productUpdateNotifs: true,
  socialNotifs: true,
  blogNotifs: true,
  chatbotNotifs: true,
});
