import { endpoints } from '#api/endpoints.ts';
import { appleMusicKey } from '#api/hosts.ts';
import { apiPost, apiRequest } from '#api/request/apiRequest.ts';
import { ApiStatusError, assertSuccess, isNotFound, isSuccess } from '#api/request/response.ts';
import { UserFacingError } from '#design/hooks/userFacingError.ts';
import { connectAppleMusic } from '#host/appleMusic.ts';
import { unavailable } from '#host/channel.ts';
import { settingsTexts } from '#l10n/settings.ts';
import type { ApiResponse } from '#models/api/messages.ts';
import { textAt } from '#models/kernel/json.ts';

const NONCE_BYTES = 12;

const bytesOf = (base64: string): Uint8Array<ArrayBuffer> =>
  Uint8Array.from(atob(base64), (character) => character.charCodeAt(0));

/**
 * Decrypts a token. It starts with a nonce of 12 bytes, and ends with an authentication tag of 16
 * bytes.
 */
export async function decryptAppleMusicDeveloperToken(token: string, key: string): Promise<string> {
  const bytes = bytesOf(token);
  const aes = await crypto.subtle.importKey('raw', bytesOf(key), 'AES-GCM', false, ['decrypt']);
  const algorithm = { name: 'AES-GCM', iv: bytes.slice(0, NONCE_BYTES) };
  const plain = await crypto.subtle.decrypt(algorithm, aes, bytes.slice(NONCE_BYTES));
  return new TextDecoder().decode(plain);
}

/**
 * Throws if the request failed. Analytics group failures by this message, so don't change the
 * messages.
 */
function assertSuccessWithMessage(response: ApiResponse, message: string): ApiResponse {
  if (isSuccess(response)) return response;
  throw new ApiStatusError(response, `${message} (${response.statusCode}).`);
}

/** Loads the token that identifies the app to Apple. */
export async function loadDeveloperToken(): Promise<string> {
  const response = await apiRequest(endpoints.appleMusicDevToken);
  const token = textAt(
    assertSuccessWithMessage(response, 'Failed to fetch Apple Music dev token').body,
    'token',
  );
  if (token === undefined) throw new Error('Apple Music dev token is null');
  const key = appleMusicKey();
  return key === undefined ? token : decryptAppleMusicDeveloperToken(token, key);
}

/**
 * Loads the token with which the trainer plays the member's music. Undefined if Apple Music isn't
 * linked.
 */
export async function loadMusicToken(userId: string): Promise<string | undefined> {
  const response = await apiRequest(endpoints.appleMusicUserToken, { params: { userId } });
  return isNotFound(response) ? undefined : textAt(assertSuccess(response).body, 'userToken');
}

/** Analytics message if the phone returns neither a token nor an error. */
export const NO_REASON = 'AppleMusic connect is unsuccessful, but error message is null';

/** Links the member's Apple Music account. Throws the error of the phone, Apple or the server. */
export async function linkAppleMusicAccount(userId: string, developerToken: string): Promise<void> {
  const userToken = await connectAppleMusic(developerToken);
  if (userToken === unavailable) throw new UserFacingError(settingsTexts.appleMusicUnsupported);
  if (!userToken) throw new Error(NO_REASON);
  const body = { userToken };
  const response = await apiPost(endpoints.appleMusicUserToken, { params: { userId }, body });
  assertSuccessWithMessage(response, 'Failed to save user token');
}
