import { endpoints } from '#api/endpoints.ts';
import { isSuccess } from '#api/request/answer.ts';
import { apiPost } from '#api/request/apiRequest.ts';
import { isJsonObject } from '#models/kernel/json.ts';

/** `unknown` if the check failed. Don't treat it as free. */
type Availability = 'free' | 'taken' | 'unknown';

/** Checks if an email address or username is available. */
export async function checkAvailability(
  what: 'email' | 'username',
  text: string,
): Promise<Availability> {
  const answer = await apiPost(endpoints.checkAvailability, { body: { [what]: text } });
  if (!isSuccess(answer) || !isJsonObject(answer.body)) return 'unknown';
  return answer.body[`${what}Available`] === true ? 'free' : 'taken';
}
