import { endpoints } from '#api/endpoints.ts';
import { apiPost, apiRequest } from '#api/request/apiRequest.ts';
import { isClientError, isSuccess } from '#api/request/response.ts';
import { UserFacingError } from '#design/hooks/userFacingError.ts';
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

/**
 * Thrown if the server rejects an order. The member has to change the form before they can retry.
 */
export class OrderError extends UserFacingError {}

/** Responses that the app created itself contain no information about the order. */
function failureOf(response: ApiResponse): UserFacingError {
  if (!isClientError(response)) return new UserFacingError(shopTexts.failedToLinkTheOrder);
  if (response.statusCode === 400) return new OrderError(shopTexts.userLimitReachedForOrder);
  if (response.statusCode === 404) return new OrderError(shopTexts.orderNotFound);
  return new OrderError(shopTexts.failedToLinkTheOrder);
}

/** Links a trainer order to the member's account. */
export async function claimOrder({ orderId, zipCode }: OrderDraft): Promise<void> {
  const response = await apiPost(endpoints.claimOrder, { body: { orderId, postalCode: zipCode } });
  if (!isSuccess(response)) throw failureOf(response);
  if (['cancelled', 'refunded'].includes(textAt(response.body, 'status') ?? ''))
    throw new UserFacingError(shopTexts.orderCancelled);
  const userId = selectFromStore(selectSignedInMemberId) ?? '';
  void apiRequest(endpoints.orders, { params: { userId } });
}
