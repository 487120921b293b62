import { endpoints } from '#api/endpoints.ts';
import { apiRequest } from '#api/request/apiRequest.ts';
import { isSuccess } from '#api/request/response.ts';
import { notePasswordProof } from '#features/account/passwordProof.ts';
import { sendPasswordGrant } from '#features/account/signIn.ts';
import type { ApiResponse } from '#models/api/messages.ts';
import { textAt } from '#models/kernel/json.ts';
import type { ProtectedFieldType } from '#models/navigation/choices.ts';
import { selectFromStore } from '#store/appStore.ts';
import { selectSignedInMember } from '#store/member.ts';

/** `unchecked` if the identity provider couldn't be reached or failed. */
type PasswordVerdict = 'right' | 'wrong' | 'unchecked';

function verdictOf(response: ApiResponse): PasswordVerdict {
  const { statusCode, body, isLocal = false } = response;
  if (isSuccess(response) && textAt(body, 'id_token') !== undefined) return 'right';
  return !isLocal && (statusCode === 400 || statusCode === 403) ? 'wrong' : 'unchecked';
}

/**
 * Checks the member's password with the identity provider. The returned tokens are discarded.
 * Before a change of the password, also loads the rules for the new one.
 */
export async function confirmCurrentPassword(
  type: ProtectedFieldType,
  password: string,
): Promise<PasswordVerdict> {
  const email = selectFromStore(selectSignedInMember)?.email ?? '';
  const [grant] = await Promise.all([
    sendPasswordGrant(email, password),
    type === 'password' && apiRequest(endpoints.passwordDetails),
  ]);
  const verdict = verdictOf(grant);
  if (verdict === 'right') notePasswordProof();
  return verdict;
}
