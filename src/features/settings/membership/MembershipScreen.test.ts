import { screen } from '@testing-library/react';
import { expect, test } from 'vitest';
import { endpoints } from '#api/endpoints.ts';
import { goTo } from '#navigation/navigator.ts';
import { openScreen } from '../../../../tests/openScreen.tsx';

test('MembershipScreen turns off monthly invoices, and reverts the switch if saving fails', async () => {
  const app = await openScreen('membership', {}, { as: 'active-member' });
  app.cloud.fail(endpoints.receiveInvoice);
  await app.tap('Email Monthly Invoice');
  await app.see('Failed to disable email monthly invoice');
  expect(screen.getByRole('switch')).toBeChecked();

  app.setOnline(false);
  await app.tap('Email Monthly Invoice');
  await app.see('No Internet connection');

  app.setOnline(true);
  await app.tap('Email Monthly Invoice');
  await expect
    .poll(() => app.cloud.world.members.get('active-member')!.subscriber!.receiveInvoices)
    .toBe(false);
  expect(screen.getByRole('switch')).not.toBeChecked();
});

test('BillingHistoryScreen sends previous invoices, or shows the phone number of customer care', async () => {
  const app = await openScreen('billingHistory', {}, { as: 'veteran-member' });
  app.cloud.fail(endpoints.emailPayments, 400);
  await app.tap('Previous 6 Invoices');
  await app.tap('Send Email');
  await app.see(/customer care/);
  await app.tap('Close');
  await app.seePage('notFound');
  const [request] = app.cloud.requests(endpoints.emailPayments);
  expect(request!.query.get('count')).toBe('6');
});

test('BillingHistoryScreen shows guests that they have no membership', async () => {
  const app = await openScreen(
    'billingHistory',
    {},
    {
      as: 'guest-member',
      given: (cloud) => cloud.reply(endpoints.subscriberInfo, { body: {} }),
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
  await app.tap('Save');
  await app.seePage('linkedWexalOrders');
  await app.see('77');
  await app.see('97201');
});
