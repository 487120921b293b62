import { endpoints } from '#api/endpoints.ts';
import { isSuccess } from '#api/request/answer.ts';
import { apiPost } from '#api/request/apiRequest.ts';
import { isJsonObject } from '#models/kernel/json.ts';

/** 'unknown' when nobody could tell: that is never a yes. */
type Availability = 'free' | 'taken' | 'unknown';

/** Asks whether another member has this e-mail address or username. */
export async function checkAvailability(
  what: 'email' | 'username',
  text: string,
): Promise<Availability> {
  const answer = await apiPost(endpoints.checkAvailability, { body: { [what]: text } });
  if (!isSuccess(answer) || !isJsonObject(answer.body)) return 'unknown';
  return answer.body[`${what}Available`] === true ? 'free' : 'taken';
}
