/*
 * Answers requests about a member's subscription, invoices and trainer orders. Reads and changes
 * work directly on the member object, so a claimed order or a new invoice setting appears in the
 * next request. Certain order ids lead to fixed outcomes instead of a normal delivery.
 */
import { endpoints } from '#api/endpoints.ts';
import { Order, Subscriber, Subscription } from '#models/account/membership.ts';
import { isJsonObject, textAt } from '#models/kernel/json.ts';
import type { Call } from './row.ts';
import { answer, done, notFound, refused, say, sayAll } from './row.ts';

/** Order ids that result in a certain order status, for testing. */
const outcomes: Readonly<Record<string, string>> = { '1001': 'cancelled', '1002': 'refunded' };
const UNKNOWN_ORDER = '404';
const FULL_ORDER = '400';

function claim({ member, body }: Call) {
  const orderId = textAt(body, 'orderId') ?? '';
  if (orderId === UNKNOWN_ORDER) return notFound;
  if (orderId === FULL_ORDER) return refused('This trainer has the maximum number of members');
  const status = outcomes[orderId] ?? 'delivered';
  const order = Order.make({
    id: `order-${orderId}`,
    orderId,
    status,
    postalCode: textAt(body, 'postalCode') ?? '',
  });
  // Claiming the same order id again replaces the earlier entry, for example with a new postal
  // code, instead of adding a second one.
  const others = member.orders.filter(({ id }) => id !== order.id);
  // Orders with a preset status are returned but not stored, so they don't appear in the list of
  // orders.
  if (!(orderId in outcomes)) member.orders = [...others, order];
  return say(Order, order);
}

export const membershipAnswers = [
  answer(endpoints.subscriberInfo, 'get', ({ member: { subscriber } }) =>
    subscriber ? say(Subscriber, subscriber) : notFound,
  ),
  answer(endpoints.subscriptions, 'get', ({ member }) =>
    sayAll(Subscription, member.subscriptions),
  ),
  answer(endpoints.receiveInvoice, 'put', ({ member, body }) => {
    if (!member.subscriber) return notFound;
    // Only the JSON value true turns invoices on. The text "true", a missing value or a body that
    // isn't an object turns them off.
    const receiveInvoices = isJsonObject(body) && body['value'] === true;
    member.subscriber = { ...member.subscriber, receiveInvoices };
    return say(Subscriber, member.subscriber);
  }),
  answer(endpoints.emailPayments, 'post', ({ query }) =>
    query.get('email') ? done : refused('The email address is missing'),
  ),
  answer(endpoints.orders, 'get', ({ owner }) => sayAll(Order, owner.orders)),
  answer(endpoints.claimOrder, 'post', claim),
];
