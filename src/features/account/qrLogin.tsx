/*
 * Signs a member in to a trainer with a code that is either scanned or typed. `startQrLogin` opens
 * the camera directly if it's already allowed, and otherwise asks which way the member prefers.
 * Both ways end in `signInToTrainer`, and the camera page can still switch to typing. Leaving a
 * dialog or the page at any step ends the flow without a request.
 */
import { QrCode } from 'lucide';
import { endpoints } from '#api/endpoints.ts';
import { appLinkUrl } from '#api/hosts.ts';
import { apiRequest } from '#api/request/apiRequest.ts';
import type { TaskContext } from '#design/hooks/taskContext.ts';
import { UserFacingError } from '#design/hooks/userFacingError.ts';
import { Icon } from '#design/images/Icon.tsx';
import { requestPermission } from '#design/layer/requestPermission.ts';
import { permissionStatus } from '#host/permissions.ts';
import { accountTexts } from '#l10n/account.ts';
import { commonTexts } from '#l10n/common.ts';
import { decode } from '#navigation/location.ts';
import { QrCameraPage } from './parts/QrCameraPage.tsx';
import css from './qrLogin.module.css';

/**
 * Returns the code in the text of a trainer's QR code. The text is one of our sign-in links, or
 * ends with "=CODE".
 */
export function parseQrLoginCode(text: string): string | undefined {
  // The `URL` constructor throws on text that isn't a URL, such as 'token=abc', hence the check
  // first.
  const link = URL.canParse(text) ? new URL(text) : undefined;
  const isOurs = link?.origin === new URL(appLinkUrl('/')).origin;
  // For text that isn't our link the pattern runs on an empty string and finds nothing. A slash at
  // the end is accepted, but not a further segment.
  const [, inPath] = /^\/sign-in\/([^/]+)\/?$/.exec(isOurs ? link.pathname : '') ?? [];
  // Returns even if decoding fails, so a broken link of ours is never read as "=CODE" below.
  if (inPath !== undefined) return decode(inPath);
  // 'token=abc' splits into 'token' and 'abc' with no rest, which gives 'abc'. 'a=b=c' leaves 'c'
  // over and is refused, and 'abc' has no second part.
  const [, code, ...rest] = text.split('=');
  return rest.length === 0 ? code : undefined;
}

/** Signs the member in to the trainer that shows this code. */
async function signInToTrainer(context: TaskContext, code: string | undefined): Promise<void> {
  // Also catches the empty code, which 'token=' or a blank input produces.
  if (!code) throw new UserFacingError([commonTexts.error, accountTexts.invalidQRCode]);
  await context.load(() => apiRequest(endpoints.qrAuthenticate, { query: { code } }));
  await context.showAlert(accountTexts.success, accountTexts.successfulTrainerLogin);
}

async function typeCode(context: TaskContext): Promise<void> {
  const typed = await context.showModal<string>({
    title: accountTexts.mobileSignIn,
    input: { label: accountTexts.trainerCode, autoCapitalize: 'none', autoComplete: 'off' },
    buttons: [{ label: accountTexts.logIn, action: (text) => text.trim() }],
  });
  // A plain 'abc' can't be parsed and is sent as typed, while a pasted link is reduced to its
  // code. `undefined` means that the dialog was dismissed.
  if (typed !== undefined) await signInToTrainer(context, parseQrLoginCode(typed) ?? typed);
}

async function scanCode(context: TaskContext): Promise<void> {
  const scan = await context.openPage(
    QrCameraPage,
    {},
    { screenName: 'qrCamera', fullScreen: true, result: { isNeeded: true } },
  );
  // Scanned text gets no such fallback as typed text: a QR code that can't be parsed is reported
  // as invalid.
  if (scan === 'type') await typeCode(context);
  else if (scan) await signInToTrainer(context, parseQrLoginCode(scan.text));
}

/** Signs the member in to a nearby trainer by the QR code on its screen. */
export async function startQrLogin(context: TaskContext): Promise<void> {
  if ((await permissionStatus('camera')) === 'granted') return scanCode(context);
  const method = await context.showModal<'scan' | 'type'>({
    title: accountTexts.mobileSignIn,
    message: accountTexts.mobileSignInExplanation,
    body: <Icon of={QrCode} size={64} className={css.picture} />,
    buttons: [
      { label: accountTexts.allowAccess, action: () => 'scan' },
      { label: accountTexts.typeTrainerCode, action: () => 'type' },
    ],
  });
  if (method === 'type') return typeCode(context);
  // The camera page opens only once the permission is granted.
  if (method === 'scan' && (await requestPermission('camera', context.signal)))
    await scanCode(context);
}
