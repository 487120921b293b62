import { UserFeatureGroup } from '#models/account/app.ts';
import {
  Capability,
  Strava,
  UserReminderSettings,
  UserSettings,
} from '#models/account/settings.ts';
import { PasswordDetails } from '#models/account/signUp.ts';
import { UserInfo } from '#models/account/userInfo.ts';
import { UserGoal } from '#models/catalogue/goals.ts';
import { list } from '#models/kernel/collections.ts';
import type { JsonObject } from '#models/kernel/json.ts';
import { isJsonObject, textAt } from '#models/kernel/json.ts';
import { change } from '#models/kernel/record.ts';
import { Permissions, SocialPermission, SocialSettings } from '#models/social/member.ts';
import { startMemberState } from '#store/changes/member.ts';
import { markStravaDisconnected } from '#store/changes/removals.ts';
import { selectSignedInMember } from '#store/member.ts';
import { endpoints } from '../endpoints.ts';
import { requireValue } from './parts.ts';
import { ifPresent, mapped, sparseList } from './readers.ts';
import type { ResponseReducer } from './rows.ts';
import { on, putUnder, replace } from './rows.ts';

const userInfo: ResponseReducer = (state, { response }) =>
  startMemberState(state, UserInfo.read(response.body));

/** Updates the member with the saved changes, in case the reload fails. */
const changedMember: ResponseReducer = (state, { request }) => {
  const member = selectSignedInMember(state);
  if (!member) return {};
  const known = UserInfo.write(member) as JsonObject;
  return startMemberState(state, UserInfo.read({ ...known, ...(request.body as JsonObject) }));
};

const changedGoals: ResponseReducer = (state, { request }) => {
  const member = selectSignedInMember(state);
  const goals = list(UserGoal).read(request.body);
  return member ? startMemberState(state, change(member, { goals })) : {};
};

/** Keeps the old token if the response has none. */
const deviceToken: ResponseReducer = (state, { response }) => {
  const token = textAt(response.body, 'token');
  return token === undefined
    ? {}
    : { secureStorage: change(state.secureStorage, { deviceToken: token }) };
};

/** The device that the server sends the member's notifications to. */
const notifiedDevice: ResponseReducer = (state, { request }) => ({
  secureStorage: change(state.secureStorage, { oneSignalUniqueId: request.params?.['deviceId'] }),
});

const stravaConnected: ResponseReducer = (_state, { response }) => ({
  strava: Strava.make({ userId: Strava.read(response.body).userId, isConnected: true }),
});

/**
 * Stores the cursor for the next page of Facebook friends. The friends themselves aren't stored.
 */
const facebookCursor: ResponseReducer = (_state, { response: { body } }) => {
  const paging = isJsonObject(body) ? body['paging'] : undefined;
  if (!isJsonObject(paging) || paging['next'] === undefined) return {};
  return { facebookFriendsAfterCursor: requireValue(textAt(paging['cursors'], 'after'), 'after') };
};

const permissions = mapped(sparseList(SocialPermission), (all) => new Set(all));

export const accountRows = [
  on(endpoints.userInfo, userInfo),
  on(endpoints.user, changedMember, 'patch'),
  on(endpoints.userGoals, changedGoals, 'put'),
  on(endpoints.deviceAuthenticate, deviceToken),
  on(endpoints.personalDevice, notifiedDevice, 'get'),
  on(endpoints.passwordDetails, replace('passwordDetails', PasswordDetails)),
  on(endpoints.passwordDetailsNoWexalAuth, replace('passwordDetails', PasswordDetails)),
  on(endpoints.userSettings, replace('userSettings', UserSettings)),
  on(endpoints.dailyReminderSettings, replace('userReminderSettings', UserReminderSettings)),
  on(
    endpoints.userFeatureGroups,
    replace('userFeatureGroups', sparseList(UserFeatureGroup)),
    'get',
  ),
  on(endpoints.capability, replace('capability', ifPresent(Capability))),
  on(endpoints.social, replace('socialSettings', SocialSettings)),
  on(endpoints.userPermissions, replace('userPermissions', Permissions)),
  on(endpoints.publicPermissions, putUnder('publicPermissions', 'userId', permissions)),
  on(endpoints.wexalStravaAuth, markStravaDisconnected, 'delete'),
  on(endpoints.wexalStravaAuth, stravaConnected),
  on(endpoints.facebookFriends, facebookCursor),
];
