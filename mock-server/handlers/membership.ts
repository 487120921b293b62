/*
 * Answers requests about a member's subscriber data, subscriptions and orders, which are all kept
 * on the member. Orders are added through `claim`, where the order id alone decides between an
 * error, a special status and a normal delivery.
 */
import { endpoints } from '#api/endpoints.ts';
import { Order, Subscriber, Subscription } from '#models/account/membership.ts';
import { isJsonObject, textAt } from '#models/kernel/json.ts';
import type { MockRequest } from './handler.ts';
import {
  errorResponse,
  handler,
  jsonListResponse,
  jsonResponse,
  noContent,
  notFound,
} from './handler.ts';

/** Order ids that result in a certain order status, for testing. */
const outcomes: Readonly<Record<string, string>> = { '1001': 'cancelled', '1002': 'refunded' };
const UNKNOWN_ORDER = '404';
const FULL_ORDER = '400';

function claim({ member, body }: MockRequest) {
  // A missing id becomes an empty text and is handled like any other. The two ids that cause
  // errors return before an order is made.
  const orderId = textAt(body, 'orderId') ?? '';
  if (orderId === UNKNOWN_ORDER) return notFound;
  if (orderId === FULL_ORDER)
    return errorResponse('This trainer has the maximum number of members');
  const status = outcomes[orderId] ?? 'delivered';
  const order = Order.make({
    id: `order-${orderId}`,
    orderId,
    status,
    postalCode: textAt(body, 'postalCode') ?? '',
  });
  // Claiming the same id again replaces the earlier order. Orders with an outcome from the table,
  // such as "1001", are returned but not stored, so the list of orders doesn't contain them.
  const others = member.orders.filter(({ id }) => id !== order.id);
  if (!(orderId in outcomes)) member.orders = [...others, order];
  return jsonResponse(Order, order);
}

export const membershipHandlers = [
  handler(endpoints.subscriberInfo, 'get', ({ member: { subscriber } }) =>
    subscriber ? jsonResponse(Subscriber, subscriber) : notFound,
  ),
  handler(endpoints.subscriptions, 'get', ({ member }) =>
    jsonListResponse(Subscription, member.subscriptions),
  ),
  handler(endpoints.receiveInvoice, 'put', ({ member, body }) => {
    if (!member.subscriber) return notFound;
    // Only the JSON value `true` turns invoices on. Anything else, even the text "true", turns
    // them off.
    const receiveInvoices = isJsonObject(body) && body['value'] === true;
    member.subscriber = { ...member.subscriber, receiveInvoices };
    return jsonResponse(Subscriber, member.subscriber);
  }),
  handler(endpoints.emailPayments, 'post', ({ query }) =>
    query.get('email') ? noContent : errorResponse('The email address is missing'),
  ),
  handler(endpoints.orders, 'get', ({ owner }) => jsonListResponse(Order, owner.orders)),
  handler(endpoints.claimOrder, 'post', claim),
];
