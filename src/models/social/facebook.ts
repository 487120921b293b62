/*
 * Models Facebook's answers about friends and permissions, and tells from the permissions whether
 * the friends can be read. Both answers wrap their entries in `data`, but only the friends come
 * with paging.
 */
import { text } from '../kernel/codecs.ts';
import { list } from '../kernel/collections.ts';
import type { Shape } from '../kernel/record.ts';
import { optional, record } from '../kernel/record.ts';

/**
 * Facebook leaves out `next` on the last page and `previous` on the first, so undefined is the
 * normal end of the list.
 */
const facebookPagingFields = {
  previous: optional(text),
  next: optional(text),
};
export interface FacebookPaging extends Shape<typeof facebookPagingFields> {}
export const FacebookPaging = record<FacebookPaging>('FacebookPaging', facebookPagingFields);

const facebookUserFields = {
  id: text,
};
export interface FacebookUser extends Shape<typeof facebookUserFields> {}
export const FacebookUser = record<FacebookUser>('FacebookUser', facebookUserFields);

const facebookFriendsResponseFields = {
  data: list(FacebookUser),
  paging: optional(FacebookPaging),
};
export interface FacebookFriendsResponse extends Shape<typeof facebookFriendsResponseFields> {}
export const FacebookFriendsResponse = record<FacebookFriendsResponse>(
  'FacebookFriendsResponse',
  facebookFriendsResponseFields,
);

/**
 * `status` is plain text and not an enum, so a value such as "declined" still reads and simply
 * doesn't count as granted in `hasFriendsPermission`.
 */
const facebookPermissionFields = {
  permission: text,
  status: text,
};
export interface FacebookPermission extends Shape<typeof facebookPermissionFields> {}
export const FacebookPermission = record<FacebookPermission>(
  'FacebookPermission',
  facebookPermissionFields,
);

/**
 * Unlike in the friends response, `data` can be missing here. `hasFriendsPermission` then uses an
 * empty list and returns false.
 */
const facebookPermissionsResponseFields = {
  data: optional(list(FacebookPermission)),
};
export interface FacebookPermissionsResponse extends Shape<
  typeof facebookPermissionsResponseFields
> {}
export const FacebookPermissionsResponse = record<FacebookPermissionsResponse>(
  'FacebookPermissionsResponse',
  facebookPermissionsResponseFields,
);

/** True if the member allows the app to find their friends on Facebook. */
export const hasFriendsPermission = ({ data = [] }: FacebookPermissionsResponse): boolean =>
  data.some(({ permission, status }) => permission === 'user_friends' && status === 'granted');
