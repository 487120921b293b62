import { endpoints } from '#api/endpoints.ts';
import { referralCampaignId } from '#api/hosts.ts';
import { succeeded } from '#api/request/answer.ts';
import { apiPost, apiRequest } from '#api/request/apiRequest.ts';
import { formatDateTime, now } from '#models/kernel/dateTime.ts';
import { textAt } from '#models/kernel/json.ts';

/** The referral provider is another service, which takes a token of its own for each request. */
async function authorization() {
  const { body } = succeeded(await apiRequest(endpoints.friendbuyToken));
  return { Authorization: `Bearer ${textAt(body, 'token')}` };
}

/** The link by which the member's friends are known as theirs. */
export async function loadReferralLink(email: string): Promise<string> {
  const { body } = succeeded(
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

/** Who has come by it. */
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
