/*
 * Renders the two controlled inputs of an order and keeps no state of its own. Each edit passes a
 * copy of the whole draft to the parent, which has to hand it back as `order` for the text to
 * change.
 */
import { AppTextField } from '#design/fields/AppTextField.tsx';
import { shopTexts } from '#l10n/shop.ts';
import type { OrderDraft } from './claimOrder.ts';
import { onlyDigits, withoutSpace } from './claimOrder.ts';
import css from './OrderFields.module.css';

interface OrderFieldsProps {
  readonly order: OrderDraft;
  readonly onChange: (order: OrderDraft) => void;
  /**
   * Called from the zip code field only, since submitting the order number moves to the next
   * field.
   */
  readonly onSubmitted: () => void;
}

/** The fields that identify an order: its number and the zip code. */
export function OrderFields({ order, onChange, onSubmitted }: OrderFieldsProps) {
  // Both values stay strings, so a zip code such as "02134" keeps its leading zero. `onlyDigits`
  // turns "94105-1234" into "941051234".
  return (
    <div className={css.fields}>
      <AppTextField
        autofocus
        label={shopTexts.orderIDWithDescription}
        placeholder={shopTexts.orderIDWithDescription}
        value={order.orderId}
        onChange={(orderId) => onChange({ ...order, orderId })}
        filter={withoutSpace}
        onSubmitted="nextField"
        enterKeyHint="next"
      />
      <AppTextField
        label={shopTexts.shippingZipCode}
        placeholder={shopTexts.shippingZipCode}
        value={order.zipCode}
        onChange={(zipCode) => onChange({ ...order, zipCode })}
        filter={onlyDigits}
        onSubmitted={onSubmitted}
        inputMode="numeric"
        autoComplete="postal-code"
        enterKeyHint="go"
      />
    </div>
  );
}
