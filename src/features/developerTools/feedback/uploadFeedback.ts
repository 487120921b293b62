/*
 * Builds a chat message from the tester's text, the sender and facts about the app and device, and
 * posts it with the picture. Failures that the server answers with are returned as text and not
 * thrown, and undefined means success.
 */
import { endpoints } from '#api/endpoints.ts';
import { serviceUrl } from '#api/hosts.ts';
import { apiPost } from '#api/request/apiRequest.ts';
import { isSuccess } from '#api/request/response.ts';
import { appBuildInfo, deviceIdentity } from '#host/device.ts';
import { textAt } from '#models/kernel/json.ts';
import { selectFromStore } from '#store/appStore.ts';
import { selectSignedInMember } from '#store/member.ts';

/**
 * A member without a username appears as "null/" followed by the id, so the id keeps its place.
 */
function senderOf(): string {
  const member = selectFromStore(selectSignedInMember);
  return member ? `${member.username ?? null}/${member.id}` : 'anonymous';
}

const extraInfo = (): string =>
  Object.entries({
    version: appBuildInfo.version,
    buildNumber: appBuildInfo.buildNumber,
    'Wexal API domain': new URL(serviceUrl('wexal')).host,
    OS: `Android ${deviceIdentity().osVersion}`,
  })
    .map(([name, value]) => `${name}: ${value}\n`)
    .join('');

/**
 * Sends feedback to the developers' chat. Returns the error message if that fails. The server has
 * the token of the chat; the app doesn't need one.
 */
export async function uploadFeedback(text: string, picture: Blob): Promise<string | undefined> {
  const response = await apiPost(endpoints.developerFeedback, {
    files: { file: new File([picture], 'feedback.png', { type: 'image/png' }) },
    body: {
      channels: 'mobile-issues',
      content: text,
      title: 'feedback',
      filename: 'feedback.png',
      filetype: 'png',
      initial_comment: `New Feedback from: ${senderOf()}\n${text}\n\n*Extra Info*:\n${extraInfo()}`,
    },
  });
  // A message in the body counts as a failure even with a successful status, because the chat can
  // refuse with "ok": false in a normal reply. The status is only the last resort: a 403 without a
  // message gives "403".
  const problem = textAt(response.body, 'error') ?? textAt(response.body, 'message');
  return problem ?? (isSuccess(response) ? undefined : String(response.statusCode));
}
