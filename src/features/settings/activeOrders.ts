import type { Order } from '#models/account/membership.ts';

/** Those that count as a trainer of the member's. */
export const activeOrders = (orders: readonly Order[] = []): readonly Order[] =>
  orders.filter(({ status }) => status !== 'cancelled' && status !== 'refunded');
