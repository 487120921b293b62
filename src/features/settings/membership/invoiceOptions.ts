import { shopTexts } from '#l10n/shop.ts';
import type { DateTime } from '#models/kernel/dateTime.ts';
import { between, inMilliseconds, now } from '#models/kernel/dateTime.ts';

interface InvoiceOption {
  /** Of invoices. */
  readonly count: number;
  readonly label: string;
}

const DAY_MS = 24 * 3_600_000;

/** Nobody is offered invoices for months in which they were no member yet. */
const options: readonly (InvoiceOption & { readonly fromMonth: number })[] = [
  { count: 1, label: shopTexts.latestInvoice, fromMonth: 0 },
  { count: 6, label: shopTexts.previous6Invoices, fromMonth: 2 },
  { count: 12, label: shopTexts.previous12Invoices, fromMonth: 7 },
];

export function invoiceOptions(since: DateTime | undefined): readonly InvoiceOption[] {
  const days = Math.floor(inMilliseconds(between(since ?? now(), now())) / DAY_MS);
  const months = Math.ceil(days / 30);
  return options.filter(({ fromMonth }) => months >= fromMonth);
}
