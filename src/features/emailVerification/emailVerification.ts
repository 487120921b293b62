import { endpoints } from '#api/endpoints.ts';
import { apiPost, apiRequest } from '#api/request/apiRequest.ts';
import { isSuccess } from '#api/request/response.ts';
import type { TaskContext } from '#design/hooks/taskContext.ts';
import { openDynamicLink } from '#features/links/openDynamicLink.ts';
import { handleNotificationPayload } from '#features/notifications/taps.ts';
import type { JsonObject } from '#models/kernel/json.ts';
import { isJsonObject, parseJson } from '#models/kernel/json.ts';
import { goToAppHome } from '#navigation/navigator.ts';
import { selectFromStore } from '#store/appStore.ts';
import { selectSignedInMember } from '#store/member.ts';

/** Reloads the member. Returns true if they have verified their email address. */
export async function loadIsEmailVerified(): Promise<boolean> {
  const response = await apiRequest(endpoints.userInfo);
  return isSuccess(response) && selectFromStore(selectSignedInMember)?.emailVerified === true;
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

/** Opens the home tab, and above it the page that the member wanted to open. */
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
export async function continueFromVerifyAccount(context: TaskContext): Promise<void> {
  if (await context.load(loadIsEmailVerified)) context.go(goToAppHome);
  else context.goTo('emailVerification', {});
}
