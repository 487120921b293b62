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

/** Asks whether the member has followed the link in their e-mail by now. */
export async function loadIsEmailVerified(): Promise<boolean> {
  const answer = await apiRequest(endpoints.userInfo);
  return isSuccess(answer) && selectFromStore(selectSignedInMember)?.emailVerified === true;
}

/** Answers 201 when the e-mail is on its way, and 200 when it is no longer needed. */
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

/** Where a member was going when they had to verify their address first. */
interface Destination {
  /** What a tapped notification carried, as JSON. */
  readonly deepLinkPayload?: string | undefined;
  readonly dynamicLink?: string | undefined;
}

/** Opens the app, and over its home tab what the member wanted to see. */
export function continueTo({ deepLinkPayload, dynamicLink }: Destination): void {
  goToAppHome();
  const payload = deepLinkPayload === undefined ? undefined : readPayload(deepLinkPayload);
  if (payload) handleNotificationPayload(payload);
  else if (dynamicLink !== undefined) void openDynamicLink(dynamicLink);
}

/** The last step of a sign-up: on into the app, or to the page that waits for the address. */
export async function continueFromVerifyAccount(here: Here): Promise<void> {
  if (await here.load(loadIsEmailVerified)) here.go(goToAppHome);
  else here.goTo('emailVerification', {});
}
