import { endpoints } from '#api/endpoints.ts';
import { isSuccess } from '#api/request/answer.ts';
import { apiPost, apiRequest } from '#api/request/apiRequest.ts';
import { Refusal } from '#design/screen/refusal.ts';
import { shopTexts } from '#l10n/shop.ts';
import type { ApiResponse } from '#models/api/messages.ts';
import { textAt } from '#models/kernel/json.ts';
import { selectFromStore } from '#store/appStore.ts';
import { selectSignedInMemberId } from '#store/member.ts';

/** What may be typed as an order's number, and as its zip code. */
export const withoutSpace = (text: string): string => text.replace(/\s+/g, '');
export const onlyDigits = (text: string): string => text.replace(/\D+/g, '');

export interface OrderDraft {
  readonly orderId: string;
  readonly zipCode: string;
}

export const emptyOrder: OrderDraft = { orderId: '', zipCode: '' };

export const problemOfOrder = ({ orderId, zipCode }: OrderDraft): string | undefined =>
  orderId === '' || zipCode === '' ? shopTexts.fillInAllFields : undefined;

/** There is no use in trying again with the same order. */
export class OrderRefusal extends Refusal {}

/** Only a server knows the order: what the app answers itself without a connection says nothing of it. */
function reasonIn({ statusCode, isLocal }: ApiResponse): string {
  if (!isLocal && statusCode === 400) return shopTexts.userLimitReachedForOrder;
  if (!isLocal && statusCode === 404) return shopTexts.orderNotFound;
  return shopTexts.failedToLinkTheOrder;
}

/** Links the order of a trainer to the member. */
export async function claimOrder({ orderId, zipCode }: OrderDraft): Promise<void> {
  const answer = await apiPost(endpoints.claimOrder, { body: { orderId, postalCode: zipCode } });
  if (!isSuccess(answer)) throw new OrderRefusal(reasonIn(answer));
  if (['cancelled', 'refunded'].includes(textAt(answer.body, 'status') ?? ''))
    throw new Refusal(shopTexts.orderCancelled);
  const userId = selectFromStore(selectSignedInMemberId) ?? '';
  void apiRequest(endpoints.orders, { params: { userId } });
}
