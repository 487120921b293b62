/*
 * Finds friends by name, by e-mail address and by Facebook id, with all three searches going to
 * the same endpoint of our server. Callers get page loaders or a promise without a value, and the
 * screens read the members from the store. For Facebook, each batch of ids is followed by its
 * pages of members and then by the next batch, so a caller just follows one sequence of pages.
 */
import { endpoints } from '#api/endpoints.ts';
import { apiRequest } from '#api/request/apiRequest.ts';
import { concatPaginations, cursorPages } from '#api/request/pagination.ts';
import { assertSuccess, isClientError, readBody } from '#api/request/response.ts';
import { selectFacebookToken } from '#features/connectedApps/facebook.ts';
import type { LoadPage } from '#models/api/LoadPage.ts';
import {
  FacebookFriendsResponse,
  FacebookPermissionsResponse,
  hasFriendsPermission,
} from '#models/social/facebook.ts';
import { selectFromStore, storeActions } from '#store/appStore.ts';

const CHUNK = 1_000;

export const searchPages = (userId: string, searchText: string): LoadPage =>
  cursorPages((headers) =>
    apiRequest(endpoints.findFriends, { params: { userId }, query: { searchText }, headers }),
  );

/** Finds the members among the contacts. Throws if one of the requests fails. */
export async function findContacts(userId: string, emails: readonly string[]): Promise<void> {
  // Without addresses the loop sends nothing, so old results have to be cleared here.
  if (emails.length === 0) storeActions().clearFindFriendsByContactsResults();
  // 1,500 addresses give chunk 0 with indexes 0 to 999 and chunk 1 with 1,000 to 1,499; chunk 2
  // would start at 2,000, past the end. The chunks go one after another, and a failure stops those
  // that follow.
  for (let chunk = 0; chunk * CHUNK < emails.length; chunk++) {
    const email = emails.slice(chunk * CHUNK, (chunk + 1) * CHUNK);
    assertSuccess(
      await apiRequest(endpoints.findFriends, {
        params: { userId },
        query: { email, chunk },
        headers: { 'pg-cursor-limit': String(CHUNK) },
      }),
    );
  }
}

const facebookId = (): string => selectFromStore((state) => state.socialSettings?.facebookId) ?? '';

/** True if the app may load the member's friends from Facebook. False if the token has expired. */
export async function maySeeFacebookFriends(access_token: string | undefined): Promise<boolean> {
  if (access_token === undefined || !facebookId()) return false;
  const response = await apiRequest(endpoints.facebookPermissions, {
    params: { id: facebookId() },
    query: { access_token },
  });
  // A client error counts as having no access, not as a failed load, so the screen can offer to
  // connect again.
  return (
    !isClientError(response) &&
    hasFriendsPermission(readBody(response, FacebookPermissionsResponse))
  );
}

/**
 * Loads a batch of friends from Facebook, and then the members among them from our server, page by
 * page.
 */
const facebookPage =
  (userId: string, query: Readonly<Record<string, string>>, isFirst: boolean): LoadPage =>
  async () => {
    const params = { id: facebookId() };
    const response = await apiRequest(endpoints.facebookFriends, { params, query });
    const { data, paging } = readBody(response, FacebookFriendsResponse);
    // Holds one loader or none, so that it can be spread into `concatPaginations`. Only the query
    // of the next address is kept, and it replaces the query of this batch.
    const next =
      paging?.next === undefined
        ? []
        : [facebookPage(userId, Object.fromEntries(new URL(paging.next).searchParams), false)];
    // Without friends there are no ids to send, so this goes straight to the next batch, if there
    // is one. Only an empty first batch clears the results: a later one must not remove members
    // already found.
    if (data.length === 0) {
      if (isFirst) storeActions().clearFindFriendsFacebookResults();
      return next[0];
    }
    // Fixed for the whole batch: each page of `members` sends the same ids, and only the headers
    // differ.
    const ids = data.map(({ id }) => id);
    const members = cursorPages((headers) =>
      apiRequest(endpoints.findFriends, {
        params: { userId },
        query: { facebookId: ids, isFetchingNextFacebookPage: isFirst ? undefined : true },
        headers,
      }),
    );
    return concatPaginations(members, ...next)();
  };

/**
 * The token is read when the loader is created, but the Facebook id when a page loads.
 */
export const facebookFriendPages = (userId: string): LoadPage =>
  facebookPage(
    userId,
    { access_token: selectFromStore(selectFacebookToken) ?? '', limit: '50' },
    true,
  );
