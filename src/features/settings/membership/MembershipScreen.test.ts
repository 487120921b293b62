/*
 * Tests the membership and billing screens and the linking of an order against a fake server. Each
 * test renders a screen as a certain member, makes requests fail or answer oddly, and then checks
 * the texts, the page and what reached the server.
 */
import { screen } from '@testing-library/react';
import { expect, test } from 'vitest';
import { endpoints } from '#api/endpoints.ts';
import { goTo } from '#navigation/navigator.ts';
import { renderScreen } from '../../../../tests/renderScreen.tsx';

test('MembershipScreen turns off monthly invoices, and reverts the switch if saving fails', async () => {
  const app = await renderScreen('membership', {}, { as: 'active-member' });
  // The failure is used up by the first tap: the last tap of this test has to succeed without a
  // reset of the server.
  app.server.fail(endpoints.receiveInvoice);
  await app.tap('Email Monthly Invoice');
  await app.see('Failed to disable email monthly invoice');
  expect(screen.getByRole('switch')).toBeChecked();

  // Offline, the tap has to end in a message. The switch stays on, so the tap after reconnecting
  // turns it off.
  app.setOnline(false);
  await app.tap('Email Monthly Invoice');
  await app.see('No Internet connection');

  app.setOnline(true);
  await app.tap('Email Monthly Invoice');
  // The switch changes before the request is done, so the server's data is polled instead of read
  // once.
  await expect
    .poll(() => app.server.db.members.get('active-member')!.subscriber!.receiveInvoices)
    .toBe(false);
  expect(screen.getByRole('switch')).not.toBeChecked();
});

test('BillingHistoryScreen sends previous invoices, or shows the phone number of customer care', async () => {
  const app = await renderScreen('billingHistory', {}, { as: 'veteran-member' });
  app.server.fail(endpoints.emailPayments, 400);
  await app.tap('Previous 6 Invoices');
  await app.tap('Send Email');
  await app.see(/customer care/);
  await app.tap('Close');
  await app.seePage('notFound');
  // Query parameters arrive as strings, hence '6' and not 6.
  const [request] = app.server.requests(endpoints.emailPayments);
  expect(request!.query.get('count')).toBe('6');
});

test('BillingHistoryScreen shows guests that they have no membership', async () => {
  const app = await renderScreen(
    'billingHistory',
    {},
    {
      as: 'guest-member',
      // The first answer is an object without the fields of a subscriber, which leads to the error
      // with Try Again. The second request gets the server's usual answer for a guest, shown as
      // Inactive.
      prepare: (server) => server.reply(endpoints.subscriberInfo, { body: {} }),
    },
  );
  await app.tap('Try Again');
  await app.see('Inactive');
  goTo('accountSettings', {});
  await app.tap('Link Wexal Order');
  await app.fill(/^Order ID/, '400');
  await app.fill('Shipping Zip Code', 'OR 97201');
  await app.tap('Save');
  await app.see('User limit reached. Contact Wexal Support.');
  await app.fill(/^Order ID/, ' 77');
  // Imitates a network that answers with its own login page. This isn't an OrderError, so Save
  // stays on and the second tap works without any edit.
  app.server.reply(endpoints.claimOrder, { body: '<html>Log in to this Wi-Fi</html>' });
  await app.tap('Save');
  await app.see('Failed to link the order');
  await app.tap('Save');
  await app.seePage('linkedWexalOrders');
  await app.see('77');
  await app.see('97201');
});
