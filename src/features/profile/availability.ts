import { endpoints } from '#api/endpoints.ts';
import { apiPost } from '#api/request/apiRequest.ts';
import { isSuccess } from '#api/request/response.ts';
import { isJsonObject } from '#models/kernel/json.ts';

/** `unknown` if the check failed. Don't treat it as free. */
type Availability = 'free' | 'taken' | 'unknown';

/** Checks if an email address or username is available. */
export async function checkAvailability(
  field: 'email' | 'username',
  text: string,
): Promise<Availability> {
  const response = await apiPost(endpoints.checkAvailability, { body: { [field]: text } });
  if (!isSuccess(response) || !isJsonObject(response.body)) return 'unknown';
  return response.body[`${field}Available`] === true ? 'free' : 'taken';
}
