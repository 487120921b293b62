/*
 * Wraps the requests for the subscriber, the orders and the invoices, and filters orders by
 * status. The functions leave failures to their callers, except that a subscriber who isn't found
 * becomes undefined.
 */
import { endpoints } from '#api/endpoints.ts';
import { apiPost, apiPut, apiRequest } from '#api/request/apiRequest.ts';
import { isNotFound } from '#api/request/response.ts';
import type { Order, Subscriber } from '#models/account/membership.ts';

/** Loads the subscriber and their subscription. Undefined for guests, who have none. */
export async function loadSubscriber() {
  const response = await apiRequest(endpoints.subscriberInfo);
  // Not found is the normal answer for a guest. As undefined it ends the load without an error,
  // and the membership screen shows an inactive membership.
  return isNotFound(response) ? undefined : response;
}

export const loadOrders = (userId: string) => apiRequest(endpoints.orders, { params: { userId } });

/** Returns the orders that weren't canceled or refunded. */
export const activeOrders = (orders: readonly Order[]): readonly Order[] =>
  orders.filter(({ status }) => status !== 'cancelled' && status !== 'refunded');

export const saveReceiveInvoices = ({ id: subscriberId }: Subscriber, value: boolean) =>
  apiPut(endpoints.receiveInvoice, { params: { subscriberId }, body: { value } });

/**
 * Sends the subscriber's own billing email along, so the caller only chooses the number of
 * invoices.
 */
export const sendInvoicesByEmail = ({ id: subscriberId, email }: Subscriber, count: number) =>
  apiPost(endpoints.emailPayments, { params: { subscriberId }, query: { email, count } });
