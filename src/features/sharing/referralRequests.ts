import { endpoints } from '#api/endpoints.ts';
import { referralCampaignId } from '#api/hosts.ts';
import { apiPost, apiRequest } from '#api/request/apiRequest.ts';
import { assertSuccess } from '#api/request/response.ts';
import { formatDateTime, now } from '#models/kernel/dateTime.ts';
import { textAt } from '#models/kernel/json.ts';

/** Returns the header for a request to the referral service. Each request needs a new token. */
async function authorization() {
  const { body } = assertSuccess(await apiRequest(endpoints.friendbuyToken));
  return { Authorization: `Bearer ${textAt(body, 'token')}` };
}

/** Loads the member's referral link. */
export async function loadReferralLink(email: string): Promise<string> {
  const { body } = assertSuccess(
    await apiPost(endpoints.friendbuyReferral, {
      headers: await authorization(),
      body: { email, campaignId: referralCampaignId() },
    }),
  );
  const link = textAt(body, 'link');
  if (link === undefined)
    throw new Error(`Failed to obtain pURL. Friendbuy response:\n${JSON.stringify(body)}`);
  return link;
}

/** Loads the friends who have used the referral link. */
export async function loadReferrals(email: string | undefined) {
  if (email === undefined) return undefined;
  return apiRequest(endpoints.friendbuyRewards, {
    headers: await authorization(),
    query: {
      fromDate: '2018-01-01T00:00:00.000',
      toDate: formatDateTime(now()),
      advocateEmail: email,
    },
  });
}
