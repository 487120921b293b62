import { endpoints } from '#api/endpoints.ts';
import { isSuccess } from '#api/request/answer.ts';
import { apiPost, apiRequest } from '#api/request/apiRequest.ts';
import { shopTexts } from '#l10n/shop.ts';
import type { ApiResponse } from '#models/api/messages.ts';
import { textAt } from '#models/kernel/json.ts';
import { selectFromStore } from '#store/appStore.ts';
import { selectSignedInMemberId } from '#store/member.ts';

/** What may be typed as an order's number, and as its zip code. */
export const withoutSpace = (text: string): string => text.replace(/\s+/g, '');
export const onlyDigits = (text: string): string => text.replace(/\D+/g, '');

/** Only a server knows the order: what the app answers itself without a connection says nothing of it. */
function problemIn(answer: ApiResponse): string | undefined {
  const { statusCode, isLocal, body } = answer;
  if (isSuccess(answer)) {
    const isOver = ['cancelled', 'refunded'].includes(textAt(body, 'status') ?? '');
    return isOver ? shopTexts.orderCancelled : undefined;
  }
  if (!isLocal && statusCode === 400) return shopTexts.userLimitReachedForOrder;
  if (!isLocal && statusCode === 404) return shopTexts.orderNotFound;
  return shopTexts.failedToLinkTheOrder;
}

/** Links the order of a trainer to the member, or gives the reason why not. */
export async function claimOrder(orderId: string, postalCode: string): Promise<string | undefined> {
  const answer = await apiPost(endpoints.claimOrder, { body: { orderId, postalCode } });
  const problem = problemIn(answer);
  const userId = selectFromStore(selectSignedInMemberId);
  if (problem === undefined && userId !== undefined)
    void apiRequest(endpoints.orders, { params: { userId } });
  return problem;
}
