import { QrCode } from 'lucide';
import { endpoints } from '#api/endpoints.ts';
import { linkAddress } from '#api/hosts.ts';
import { isSuccess } from '#api/request/answer.ts';
import { apiRequest } from '#api/request/apiRequest.ts';
import { Icon } from '#design/images/Icon.tsx';
import { requestPermission } from '#design/layer/requestPermission.ts';
import { showAppModal, tell, withProgressOrBack } from '#design/layer/showAppModal.tsx';
import { permissionStatus } from '#host/permissions.ts';
import { accountTexts } from '#l10n/account.ts';
import { commonTexts } from '#l10n/common.ts';
import { decode } from '#navigation/location.ts';
import { openPage } from '#navigation/navigator.ts';
import { QrCameraPage } from './parts/QrCameraPage.tsx';
import css from './qrLogin.module.css';

/** The code in what a trainer shows: a sign-in link of ours, or any text that ends with "=CODE". */
export function parseQrLoginCode(text: string): string | undefined {
  const link = URL.parse(text);
  const isOurs = link?.origin === new URL(linkAddress('/')).origin;
  const [, inPath] = /^\/sign-in\/([^/]+)\/?$/.exec(isOurs ? link.pathname : '') ?? [];
  if (inPath !== undefined) return decode(inPath);
  const [, code, ...rest] = text.split('=');
  return rest.length === 0 ? code : undefined;
}

/** Vouches for the member, so that the trainer with this code signs them in. */
async function signInToTrainer(code: string | undefined): Promise<void> {
  if (!code) return tell(commonTexts.error, accountTexts.invalidQRCode);
  const answer = await withProgressOrBack(() =>
    apiRequest(endpoints.qrAuthenticate, { query: { code } }),
  );
  if (!answer) return undefined;
  return isSuccess(answer)
    ? tell(accountTexts.success, accountTexts.successfulTrainerLogin)
    : tell(commonTexts.error, accountTexts.unsuccessfulTrainerLogin);
}

async function typeCode(): Promise<void> {
  const typed = await showAppModal<string>({
    title: accountTexts.mobileSignIn,
    input: { label: accountTexts.trainerCode, autoCapitalize: 'none', autoComplete: 'off' },
    buttons: [{ label: accountTexts.logIn, action: (text) => text.trim() }],
  });
  if (typed !== undefined) await signInToTrainer(parseQrLoginCode(typed) ?? typed);
}

async function scanCode(): Promise<void> {
  const scan = await openPage(QrCameraPage, {}, { screenName: 'qrCamera', fullScreen: true });
  if (scan === 'type') await typeCode();
  else if (scan) await signInToTrainer(parseQrLoginCode(scan.text));
}

/** Signs the member in to the trainer before them, by the code that it shows. */
export async function startQrLogin(): Promise<void> {
  if ((await permissionStatus('camera')) === 'granted') return scanCode();
  const way = await showAppModal<'scan' | 'type'>({
    title: accountTexts.mobileSignIn,
    message: accountTexts.mobileSignInExplanation,
    body: <Icon of={QrCode} size={64} className={css.picture} />,
    buttons: [
      { label: accountTexts.allowAccess, action: () => 'scan' },
      { label: accountTexts.typeTrainerCode, action: () => 'type' },
    ],
  });
  if (way === 'type') return typeCode();
  if (way === 'scan' && (await requestPermission('camera'))) await scanCode();
}
