import { settingsTexts } from '#l10n/settings.ts';
import type { DateTime } from '#models/kernel/dateTime.ts';
import { between, inMilliseconds, now } from '#models/kernel/dateTime.ts';

interface InvoiceOption {
  /** Number of invoices. */
  readonly count: number;
  readonly label: string;
}

const DAY_MS = 24 * 3_600_000;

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
  const days = Math.floor(inMilliseconds(between(since ?? now(), now())) / DAY_MS);
  const months = Math.ceil(days / 30);
  return options.filter(({ fromMonth }) => months >= fromMonth);
}
