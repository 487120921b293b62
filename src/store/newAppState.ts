import type { AppState } from '#models/AppState.ts';
import { AppDetails } from '#models/account/app.ts';
import { SecureStorage } from '#models/account/session.ts';

/**
 * The state of a device that knows nobody. `AppState.make` would say the same, but with all the
 * records of the state: too much to load before the sign-in form.
 */
export const newAppState = (known: Partial<AppState> = {}): AppState =>
  ({
    secureStorage: SecureStorage.make({}),
    appDetails: AppDetails.make({}),
    workoutHistoryDetails: new Map(),
    programSubscriptionStatistics: new Map(),
    programsWithMovement: new Map(),
    workoutsWithMovement: new Map(),
    relationshipStats: new Map(),
    programSummaries: new Map(),
    articleAuthorNameById: new Map(),
    enabledAppleWatch: false,
    hasRequestedNotificationsPermission: false,
    feedbackBySetActivityId: new Map(),
    formFeedbackRatings: new Map(),
    ...known,
  }) as AppState;
