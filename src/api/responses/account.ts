import { UserInfo } from '#models/account/session.ts';
import { UserFeatureGroup } from '#models/account/app.ts';
import { UserSettings } from '#models/account/settings.ts';
import { list, set } from '#models/kernel/collections.ts';
import { change } from '#models/kernel/record.ts';
import { Permissions, SocialPermission, SocialSettings } from '#models/social/member.ts';
import { endpoints } from '../endpoints.ts';
import type { AnswerReducer } from './rows.ts';
import { on, putUnder, replace } from './rows.ts';

const keepUserInfo: AnswerReducer = (state, { response }) => ({
  secureStorage: change(state.secureStorage, { userInfo: UserInfo.read(response.body) }),
});

export const accountRows = [
  on(endpoints.userInfo, keepUserInfo),
  on(endpoints.social, replace('socialSettings', SocialSettings)),
  on(endpoints.userPermissions, replace('userPermissions', Permissions)),
  on(endpoints.publicPermissions, putUnder('publicPermissions', 'userId', set(SocialPermission))),
  on(endpoints.userSettings, replace('userSettings', UserSettings)),
  on(endpoints.userFeatureGroups, replace('userFeatureGroups', list(UserFeatureGroup))),
];
