import { endpoints } from '#api/endpoints.ts';
import { MinimumVersion } from '#models/account/app.ts';
import { answer, done, say } from './row.ts';

// What the app itself needs of the cloud, whoever uses it.
export const appServiceAnswers = [
  {
    ...answer(endpoints.minimumSupportedVersion, 'get', () =>
      say(MinimumVersion, MinimumVersion.make({ major: 0, minor: 0, patch: 0 })),
    ),
    open: true, // old versions are told before anybody signs in
  },
  // The trainer and the phone find each other here; this cloud has no trainer to offer.
  answer(endpoints.webSocketToken, 'post', ({ member }) => ({
    body: { accessToken: `socket-${member.userInfo.id}` },
  })),
  answer(endpoints.signalerConnect, 'post', () => done),
  answer(endpoints.signalerSend, 'post', () => done),
  answer(endpoints.signalerDisconnect, 'post', () => done),
];
