import { endpoints } from '#api/endpoints.ts';
import { MinimumVersion } from '#models/account/app.ts';
import { answer, say } from './row.ts';

// What the app itself needs of the cloud, whoever uses it.
export const appServiceAnswers = [
  {
    ...answer(endpoints.minimumSupportedVersion, 'get', () =>
      say(MinimumVersion, MinimumVersion.make({ major: 0, minor: 0, patch: 0 })),
    ),
    open: true, // old versions are told before anybody signs in
  },
];
