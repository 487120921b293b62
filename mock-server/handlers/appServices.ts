import { endpoints } from '#api/endpoints.ts';
import { MinimumVersion } from '#models/account/app.ts';
import { handler, jsonResponse } from './handler.ts';

// Endpoints for the app itself, independent of the member.
export const appServiceHandlers = [
  {
    ...handler(endpoints.minimumSupportedVersion, 'get', () =>
      jsonResponse(MinimumVersion, MinimumVersion.make({ major: 0, minor: 0, patch: 0 })),
    ),
    open: true, // the version is checked before sign-in
  },
];
