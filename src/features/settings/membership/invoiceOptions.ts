import { settingsTexts } from '#l10n/settings.ts';
import type { DateTime } from '#models/kernel/dateTime.ts';
import { between, days, now } from '#models/kernel/dateTime.ts';

interface InvoiceOption {
  /** Number of invoices. */
  readonly count: number;
  readonly label: string;
}

/**
 * Each option is available from a certain month of the membership, so that there are enough
 * invoices.
 */
const options: readonly (InvoiceOption & { readonly fromMonth: number })[] = [
  { count: 1, label: settingsTexts.latestInvoice, fromMonth: 0 },
  { count: 6, label: settingsTexts.previous6Invoices, fromMonth: 2 },
  { count: 12, label: settingsTexts.previous12Invoices, fromMonth: 7 },
];

export function invoiceOptions(since: DateTime | undefined): readonly InvoiceOption[] {
  const wholeDays = Math.floor(between(since ?? now(), now()) / days(1));
  const months = Math.ceil(wholeDays / 30);
  return options.filter(({ fromMonth }) => months >= fromMonth);
}
