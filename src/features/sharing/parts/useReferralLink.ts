/*
 * Loads the link once on mount and hands out a function that returns it on a tap. One ref keeps
 * the finished link, the other the running request, which the early load and a tap can share.
 * Errors of the early load are dropped, while those after a tap are logged and get a message.
 */
import { useEffect, useEffectEvent, useRef } from 'react';
import type { TaskContext } from '#design/hooks/taskContext.ts';
import { UserFacingError, withErrorMessage } from '#design/hooks/userFacingError.ts';
import { hasNetworkConnection } from '#host/connectivity.ts';
import { commonTexts } from '#l10n/common.ts';
import { sharingTexts } from '#l10n/sharing.ts';
import { logAnalyticsEvent } from '#telemetry/analytics.ts';
import { loadReferralLink } from '../referralRequests.ts';

/**
 * Returns a function that returns the member's referral link. The link loads when the page opens,
 * because browsers allow sharing and copying only right after a tap.
 */
export function useReferralLink(
  email: string | undefined,
): (context: TaskContext) => Promise<string> {
  const link = useRef<string>(undefined);
  const request = useRef<Promise<string>>(undefined);

  const load = async (): Promise<string> => {
    if (email === undefined)
      throw new Error('User email was null when tried to share a referral link');
    // A tap during the early load joins its request instead of sending a second one.
    request.current ??= loadReferralLink(email);
    try {
      link.current = await request.current;
      return link.current;
    } finally {
      // Needed after a failure too: otherwise the rejected promise would stay here and each later
      // tap would fail with it.
      request.current = undefined;
    }
  };
  const prepare = useEffectEvent(() => load().catch(() => {})); // the next tap retries
  useEffect(() => void prepare(), []);

  const loadForMember = () =>
    load().catch((error: unknown) => {
      logAnalyticsEvent('referAFriendFailure');
      return withErrorMessage([commonTexts.error, sharingTexts.friendbuyExceptionError])(error);
    });

  return async (context) => {
    // Checked first, so without a connection even a link that has already loaded is not returned.
    if (!hasNetworkConnection())
      throw new UserFacingError([
        commonTexts.noInternetConnection,
        sharingTexts.referDisconnectedBody,
      ]);
    return link.current ?? context.load(loadForMember);
  };
}
