import type { AppState } from '#models/AppState.ts';
import { selectFromStore, useFromStore } from '#store/appStore.ts';
import { createSharedStore } from '#store/sharedState.ts';

/** The people whose workouts the activity tab shows. */
export const audiences = ['following', 'onlyYou'] as const;
export type ActivityAudience = (typeof audiences)[number];

interface Choice {
  readonly audience?: ActivityAudience | undefined;
  /**
   * Visibility of the profile at the time of the choice. The choice is reset when the visibility
   * changes. Undefined until it has loaded.
   */
  readonly profile?: string | undefined;
}

const choice = createSharedStore({} as Choice, {
  chosen: (_state, chosen: Choice) => chosen,
});

const selectProfile = ({ userPermissions }: AppState) => userPermissions?.publicProfile;

/** Selects whose workouts the activity tab shows: `chooseAudience('onlyYou')`. */
export const chooseAudience = (audience: ActivityAudience): void =>
  choice.actions.chosen({ audience, profile: selectFromStore(selectProfile) });

export function useAudience(): ActivityAudience {
  const profile = useFromStore(selectProfile);
  const chosen = choice.use((state) => state);
  const isCurrent = chosen.profile === undefined || chosen.profile === profile;
  if (chosen.audience && isCurrent) return chosen.audience;
  return profile === 'public' ? 'following' : 'onlyYou';
}
