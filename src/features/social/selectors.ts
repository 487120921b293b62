import type { AppState } from '#models/AppState.ts';

/**
 * True if the member's profile is public. Otherwise, they can't see the activities of others or
 * react to them.
 */
export const selectIsProfilePublic = ({ userPermissions }: AppState): boolean =>
  userPermissions?.publicProfile === 'public';
