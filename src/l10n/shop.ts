/**
 * Holds the fixed English texts for linking an order by its ID and shipping zip code, including
 * messages for an order that is unknown, cancelled or at its user limit.
 */
export const shopTexts = {
  cancels: 'Cancels',
  failedToLinkTheOrder: 'Failed to link the order',
  fillInAllFields: 'Please fill in all fields',
  orderCancelled: 'Order cancelled. Contact Customer Support',
  orderIDWithDescription: 'Order ID (located in order confirmation email)',
  orderNotFound: 'Order not found. Please try again later.',
  shippingZipCode: 'Shipping Zip Code',
  userLimitReachedForOrder: 'User limit reached. Contact Wexal Support.',
} as const;
