export const shopTexts = {
  billingEmail: 'Billing Email',
  billingHistoryDescription:
    'Select which invoices you would like to receive below. You will only be sent invoices with more than $0.00 in the total amount charged. Invoices will be sent to',
  cancels: 'Cancels',
  dialerLauncherErrorMessage: 'Could not open the dialer.',
  emailMonthlyInvoice: 'Email Monthly Invoice',
  invoices: 'Invoices',
  latestInvoice: 'Latest Invoice',
  linkWexalOrder: 'Link Wexal Order',
  membershipID: 'Membership ID',
  orderID: 'Order ID',
  paymentMethod: 'Payment Method',
  paymentMethodDescription1: 'You can update your payment method on your Wexal.',
  paymentMethodDescription2:
    'Log in > Tap Profile (upper left corner) > Tap Profile & Account > Tap Edit Account',
  previous12Invoices: 'Previous 12 Invoices',
  previous6Invoices: 'Previous 6 Invoices',
  profileAndAccount: 'Profile & Account',
  sendEmail: 'Send Email',
  viewBillingHistory: 'View Billing History',
  yourOrderLinked: 'Your order linked',
  zip: 'Zip',
} as const;
