import { endpoints } from '#api/endpoints.ts';
import { apiPost } from '#api/request/apiRequest.ts';
import { assertSuccess } from '#api/request/response.ts';
import { COACH_TERMS } from '#models/account/termsValues.ts';
import type { UserInfo } from '#models/account/userInfo.ts';
import type { ApiResponse } from '#models/api/messages.ts';
import type { DateTime } from '#models/kernel/dateTime.ts';
import { toDate } from '#models/kernel/dateTime.ts';
import { selectFromStore } from '#store/appStore.ts';
import { selectSignedInMember } from '#store/member.ts';

type Signer = Pick<UserInfo, 'firstName' | 'lastName' | 'email'>;

/** The documents to sign: the current versions by type, or specific versions by id. */
type Terms =
  | { readonly codes: readonly string[] }
  | { readonly termsId: string }
  | { readonly termsIds: readonly string[] };

/** Saves on the server that the member has accepted documents. */
export const signTerms = (
  userId: string,
  { firstName, lastName, email }: Signer,
  terms: Terms,
  signedAt: DateTime | undefined,
): Promise<ApiResponse> =>
  apiPost(endpoints.userTermsOfService, {
    params: { userId },
    body: {
      ...terms,
      ...(signedAt !== undefined && { signedDate: toDate(signedAt).toISOString() }),
      signedFirstName: firstName,
      signedLastName: lastName,
      signedEmail: email,
    },
  });

/** Signs the terms of the AI coach. Throws if the member has no full name or email address. */
export async function signCoachTerms(signedAt: DateTime): Promise<void> {
  const { id, firstName, lastName, email } = selectFromStore(selectSignedInMember) ?? {};
  if (id === undefined || !firstName || !lastName || !email)
    throw new Error('The member has no full name or email address');
  const signer = { firstName, lastName, email };
  assertSuccess(await signTerms(id, signer, { termsId: COACH_TERMS }, signedAt));
}
