import { endpoints } from '#api/endpoints.ts';
import { apiRequest } from '#api/request/apiRequest.ts';
import { requestDeviceToken } from '#api/request/deviceToken.ts';
import { localResponse } from '#api/request/response.ts';
import type { ApiResponse } from '#models/api/messages.ts';

/**
 * Sends a request with the device token, which is required before sign-in. Returns a 401 if there
 * is no token.
 */
async function sendAsDevice(
  send: (headers: { readonly Authorization: string }) => Promise<ApiResponse>,
  options?: Parameters<typeof requestDeviceToken>[0],
): Promise<ApiResponse> {
  const token = await requestDeviceToken(options);
  if (token === undefined) return localResponse(401, 'Failed to get a device token');
  return send({ Authorization: `Bearer ${token}` });
}

/** Loads the rules for new passwords. Throws a `ClockSkewError` if the phone's clock is wrong. */
export const loadPasswordRules = () =>
  sendAsDevice((headers) => apiRequest(endpoints.passwordDetailsNoWexalAuth, { headers }), {
    checkClock: true,
  });

/** The server's codes for legal documents. */
type LegalDocumentType = 'terms-of-service' | 'privacy-policy' | 'create-account';

/** Loads the current versions of legal documents. Works without a signed-in member. */
export const loadLegalDocuments = (...code: readonly LegalDocumentType[]) =>
  sendAsDevice((headers) =>
    apiRequest(endpoints.termsOfServiceNoAuth, { headers, query: { code } }),
  );
