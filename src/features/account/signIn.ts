/*
 * Exchanges an email address and password for tokens, stores them, and loads the member with them.
 * The order is fixed: the tokens must be in the store before the user info is requested, and the
 * member's ID is needed for what follows. Until the member is known, a failure or an abort puts
 * the earlier `secureStorage` back. After that the sign-in counts as done, and the further data
 * gets a limited time to arrive.
 */
import { endpoints } from '#api/endpoints.ts';
import { identityClientId, identityDomain } from '#api/hosts.ts';
import { apiPost, apiRequest } from '#api/request/apiRequest.ts';
import { reportNonServerError } from '#api/request/reportFailure.ts';
import { isClientError, isSuccess } from '#api/request/response.ts';
import { loadBlocked } from '#features/social/members/memberRequests.ts';
import { deviceId } from '#host/device.ts';
import { sleep } from '#host/timeouts.ts';
import { accountTexts } from '#l10n/account.ts';
import type { ApiResponse } from '#models/api/messages.ts';
import { ageInYears } from '#models/kernel/calendarDay.ts';
import { textAt } from '#models/kernel/json.ts';
import { change } from '#models/kernel/record.ts';
import { randomUuid } from '#models/kernel/uuid.ts';
import { selectFromStore, storeActions } from '#store/appStore.ts';
import { selectSignedInMember } from '#store/member.ts';
import { currentSession } from '#store/session.ts';
import { logAnalyticsEvent } from '#telemetry/analytics.ts';
import { CredentialsError, LoginError } from './LoginError.ts';
import { notePasswordProof } from './passwordProof.ts';

/**
 * `refreshToken` is undefined if the response contains none; that alone doesn't make the sign-in
 * fail.
 */
interface Tokens {
  readonly token: string;
  readonly refreshToken: string | undefined;
}

/** Requests tokens from the identity provider with the member's password. */
export const sendPasswordGrant = (email: string, password: string): Promise<ApiResponse> =>
  apiPost(endpoints.token, {
    body: {
      username: email,
      password,
      client_id: identityClientId(),
      grant_type: 'password',
      scope: 'offline_access',
    },
  });

/** Exchanges an email address and a password for tokens. */
export async function requestPasswordGrant(email: string, password: string): Promise<Tokens> {
  const response = await sendPasswordGrant(email, password);
  const { body } = response;
  const token = textAt(body, 'id_token');
  // A successful response without an `id_token` is no success here. It goes on to the end and
  // becomes a plain `LoginError`.
  if (isSuccess(response) && token !== undefined)
    return { token, refreshToken: textAt(body, 'refresh_token') };
  // A password that the identity provider couldn't check isn't wrong.
  if (response.isLocal || response.statusCode === 401 || response.statusCode >= 500)
    throw new LoginError(accountTexts.networkIssueLoginMessage, accountTexts.cannotReachTheServer);
  const message = textAt(body, 'error_description') ?? accountTexts.errorLogin;
  // Only a client error blames what the member typed. A 401 never gets here, because the condition
  // above treats it like a failed connection.
  throw isClientError(response) ? new CredentialsError(message) : new LoginError(message);
}

/** Timeout in milliseconds for data that the first page doesn't need. */
const MAX_WAIT_MS = 4_000;

/** Signs the member in. If it fails or is aborted, restores the previous state of the device. */
export async function signInWithPassword(
  email: string,
  password: string,
  signal?: AbortSignal,
): Promise<void> {
  const tokens = await requestPasswordGrant(email, password);
  // Nothing has been stored yet, so leaving at this point needs no clean-up.
  signal?.throwIfAborted();
  // Must be read before the tokens are stored, since it's what a failed attempt returns to.
  const before = selectFromStore((state) => state.secureStorage);
  storeActions().setSecureStorage(change(before, { ...tokens, auth0Domain: identityDomain() }));
  // The response itself isn't examined. Whether it worked shows in the store: without a member
  // there, the sign-in has failed.
  await apiRequest(endpoints.userInfo);
  const member = selectFromStore(selectSignedInMember);
  if (!member || signal?.aborted) {
    // Start a new session, as after log-out, because the tokens may already be saved.
    storeActions().setSecureStorage(change(before, { launchDarklyUniqueId: randomUuid() }));
    // Comes before the `LoginError`, so that a member who left gets the abort and not a message
    // about a failure.
    signal?.throwIfAborted();
    throw new LoginError(accountTexts.errorUserInfo);
  }
  // Waits until the member is known, because the proof applies to the signed-in member. An attempt
  // that was undone above leaves none.
  notePasswordProof();
  const params = { userId: member.id };
  // These requests start together. A failure to load the blocked members is caught on its own, so
  // it can't reject the whole group and with it the sign-in.
  const furtherData = Promise.all([
    apiRequest(endpoints.social, { params }),
    apiRequest(endpoints.userPermissions, { params }),
    apiRequest(endpoints.userSettings, { params, cache: 'renew' }),
    apiRequest(endpoints.publicPermissions, { params }),
    apiRequest(endpoints.userFeatureGroups, { params }),
    apiRequest(endpoints.goals),
    loadBlocked(member.id).catch(reportNonServerError),
  ]);
  // Goes on when everything has arrived or after 4 seconds, whichever comes first. Losing the race
  // doesn't cancel the requests, so slow data can still arrive later.
  await Promise.race([furtherData, sleep(MAX_WAIT_MS, currentSession())]);
  logAnalyticsEvent('signIn', {
    email,
    userName: member.username,
    QRLogin: 'false',
    isGuestAccount: 'false',
    isDemoAccount: 'false',
    isMobileUser: 'true',
    userAge: ageInYears(member.dateOfBirth)?.toString(),
    mobileDeviceID: deviceId(),
    mobileDeviceOS: 'android',
  });
}
