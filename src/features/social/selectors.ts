import type { AppState } from '#models/AppState.ts';

/** Who hides their profile neither sees what others do nor reacts to it. */
export const selectIsProfilePublic = ({ userPermissions }: AppState): boolean =>
  userPermissions?.publicProfile === 'public';
