import { endpoints } from '#api/endpoints.ts';
import { MinimumVersion } from '#models/account/app.ts';
import { handler, jsonResponse } from './row.ts';

// Endpoints for the app itself, independent of the member.
export const appServiceAnswers = [
  {
    ...handler(endpoints.minimumSupportedVersion, 'get', () =>
      jsonResponse(MinimumVersion, MinimumVersion.make({ major: 0, minor: 0, patch: 0 })),
    ),
    open: true, // the version is checked before sign-in
  },
];
