import { endpoints } from '#api/endpoints.ts';
import { isSuccess } from '#api/request/answer.ts';
import { apiPost, apiRequest } from '#api/request/apiRequest.ts';
import type { Here } from '#design/screen/here.ts';
import { openDynamicLink } from '#features/links/openDynamicLink.ts';
import { handleNotificationPayload } from '#features/notifications/taps.ts';
import type { JsonObject } from '#models/kernel/json.ts';
import { isJsonObject, parseJson } from '#models/kernel/json.ts';
import { goToAppHome } from '#navigation/navigator.ts';
import { selectFromStore } from '#store/appStore.ts';
import { selectSignedInMember } from '#store/member.ts';

/** Reloads the member. Returns true if they have verified their email address. */
export async function loadIsEmailVerified(): Promise<boolean> {
  const answer = await apiRequest(endpoints.userInfo);
  return isSuccess(answer) && selectFromStore(selectSignedInMember)?.emailVerified === true;
}

/**
 * Sends the verification email again. The status is 201 if it was sent, and 200 if the address is
 * already verified.
 */
export const resendVerificationEmail = (userId: string) =>
  apiPost(endpoints.resendEmailVerification, { params: { userId } });

function readPayload(text: string): JsonObject | undefined {
  try {
    const payload = parseJson(text);
    return isJsonObject(payload) ? payload : undefined;
  } catch {
    return undefined;
  }
}

/** The page that the member wanted to open before they had to verify their email address. */
interface Destination {
  /** Data of the tapped notification, as JSON. */
  readonly deepLinkPayload?: string | undefined;
  readonly dynamicLink?: string | undefined;
}

/** Opens the home page, and above it the page that the member wanted to open. */
export function continueTo({ deepLinkPayload, dynamicLink }: Destination): void {
  goToAppHome();
  const payload = deepLinkPayload === undefined ? undefined : readPayload(deepLinkPayload);
  if (payload) handleNotificationPayload(payload);
  else if (dynamicLink !== undefined) void openDynamicLink(dynamicLink);
}

/**
 * Continues after the last step of the sign-up: opens the app, or the email verification if it is
 * pending.
 */
export async function continueFromVerifyAccount(here: Here): Promise<void> {
  if (await here.load(loadIsEmailVerified)) here.go(goToAppHome);
  else here.goTo('emailVerification', {});
}
