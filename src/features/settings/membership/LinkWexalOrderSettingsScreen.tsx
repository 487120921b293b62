/*
 * Shows a form that links an order to the member's account. The fields edit a draft that starts as
 * the empty order, and Save in the header and submitting from the fields share one callback. That
 * callback is undefined while there is nothing worth sending.
 */
import { HeaderTextAction } from '#design/buttons/HeaderAction.tsx';
import { useDraft } from '#design/hooks/useDraft.ts';
import { PageScaffold } from '#design/screen/PageScaffold.tsx';
import { claimOrder, emptyOrder, OrderError, problemOfOrder } from '#features/shop/claimOrder.ts';
import { OrderFields } from '#features/shop/OrderFields.tsx';
import { commonTexts } from '#l10n/common.ts';
import { settingsTexts } from '#l10n/settings.ts';
import type { PageProps } from '#navigation/routes.ts';
import { useFromStore } from '#store/appStore.ts';

export function LinkWexalOrderSettingsScreen({ close }: PageProps<'linkWexalOrderSettings'>) {
  // Orders that are still undefined count as none, so the member then also continues to the list
  // of linked orders after saving.
  const isFirst = !useFromStore((state) => state.orders)?.length;
  const order = useDraft({
    savedValue: emptyOrder,
    problemOf: problemOfOrder,
    save: claimOrder,
    onSaved: (context) => {
      context.close();
      if (isFirst) context.goTo('linkedWexalOrders', {});
      context.showSnackBar(settingsTexts.yourOrderLinked);
    },
  });
  // Compares by identity, so the draft has to start as the shared emptyOrder object itself. An
  // OrderError blocks Save, while other failures, such as an unreadable reply, leave it on for
  // another try with the same input.
  const isNew = order.value !== emptyOrder && !(order.error instanceof OrderError);
  const submit = isNew ? order.submit : undefined;
  return (
    <PageScaffold
      title={settingsTexts.linkWexalOrder}
      leftAction={<HeaderTextAction label={commonTexts.cancel} onTap={close} />}
      rightActions={<HeaderTextAction label={commonTexts.save} onTap={submit} />}
    >
      <OrderFields order={order.value} onChange={order.change} onSubmitted={() => submit?.()} />
    </PageScaffold>
  );
}
