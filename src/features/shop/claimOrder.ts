import { endpoints } from '#api/endpoints.ts';
import { isSuccess } from '#api/request/answer.ts';
import { apiPost, apiRequest } from '#api/request/apiRequest.ts';
import { Refusal } from '#design/screen/refusal.ts';
import { shopTexts } from '#l10n/shop.ts';
import type { ApiResponse } from '#models/api/messages.ts';
import { textAt } from '#models/kernel/json.ts';
import { selectFromStore } from '#store/appStore.ts';
import { selectSignedInMemberId } from '#store/member.ts';

/** Filters for the fields of the order number and the zip code. */
export const withoutSpace = (text: string): string => text.replace(/\s+/g, '');
export const onlyDigits = (text: string): string => text.replace(/\D+/g, '');

export interface OrderDraft {
  readonly orderId: string;
  readonly zipCode: string;
}

export const emptyOrder: OrderDraft = { orderId: '', zipCode: '' };

export const problemOfOrder = ({ orderId, zipCode }: OrderDraft): string | undefined =>
  orderId === '' || zipCode === '' ? shopTexts.fillInAllFields : undefined;

/** Thrown if an order can't be linked. The member has to change the form before they can retry. */
export class OrderRefusal extends Refusal {}

/**
 * Returns the error message. Responses that the app created itself get a general one, because they
 * contain no information about the order.
 */
function reasonIn({ statusCode, isLocal }: ApiResponse): string {
  if (!isLocal && statusCode === 400) return shopTexts.userLimitReachedForOrder;
  if (!isLocal && statusCode === 404) return shopTexts.orderNotFound;
  return shopTexts.failedToLinkTheOrder;
}

/** Links a trainer order to the member's account. */
export async function claimOrder({ orderId, zipCode }: OrderDraft): Promise<void> {
  const answer = await apiPost(endpoints.claimOrder, { body: { orderId, postalCode: zipCode } });
  if (!isSuccess(answer)) throw new OrderRefusal(reasonIn(answer));
  if (['cancelled', 'refunded'].includes(textAt(answer.body, 'status') ?? ''))
    throw new Refusal(shopTexts.orderCancelled);
  const userId = selectFromStore(selectSignedInMemberId) ?? '';
  void apiRequest(endpoints.orders, { params: { userId } });
}
