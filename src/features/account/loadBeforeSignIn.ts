import { endpoints } from '#api/endpoints.ts';
import { localAnswer } from '#api/request/answer.ts';
import { apiRequest } from '#api/request/apiRequest.ts';
import { requestDeviceToken } from '#api/request/deviceToken.ts';
import type { ApiResponse } from '#models/api/messages.ts';

/** Sends a request that only a known device may make. Without its token nothing is sent. */
async function sendAsDevice(
  send: (headers: { readonly Authorization: string }) => Promise<ApiResponse>,
  options?: Parameters<typeof requestDeviceToken>[0],
): Promise<ApiResponse> {
  const token = await requestDeviceToken(options);
  if (token === undefined) return localAnswer(401, 'The device is not known');
  return send({ Authorization: `Bearer ${token}` });
}

/** What a new password needs. Throws a `ClockSkewError` if the member has to set the phone's clock. */
export const loadPasswordRules = () =>
  sendAsDevice((headers) => apiRequest(endpoints.passwordDetailsNoWexalAuth, { headers }), {
    checkClock: true,
  });

/** By its type: what the cloud files it under. */
type LegalDocumentType = 'terms-of-service' | 'privacy-policy' | 'create-account';

/** The documents as they are now, for anybody. */
export const loadLegalDocuments = (...code: readonly LegalDocumentType[]) =>
  sendAsDevice((headers) =>
    apiRequest(endpoints.termsOfServiceNoAuth, { headers, query: { code } }),
  );
