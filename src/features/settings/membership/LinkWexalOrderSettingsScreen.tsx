import { useState } from 'react';
import { HeaderTextAction } from '#design/buttons/HeaderAction.tsx';
import { runWithProgressWhenOnline } from '#design/layer/runWhenOnline.ts';
import { showAppSnackBar } from '#design/layer/showAppSnackBar.ts';
import { PageScaffold } from '#design/screen/PageScaffold.tsx';
import { useTask } from '#design/screen/useTask.ts';
import { claimOrder } from '#features/shop/claimOrder.ts';
import type { OrderDraft } from '#features/shop/OrderFields.tsx';
import { OrderFields } from '#features/shop/OrderFields.tsx';
import { commonTexts } from '#l10n/common.ts';
import { onboardingTexts } from '#l10n/onboarding.ts';
import { settingsTexts } from '#l10n/settings.ts';
import { goTo } from '#navigation/navigator.ts';
import { useVisit } from '#navigation/pageLife.ts';
import type { PageProps } from '#navigation/routes.ts';
import { selectFromStore } from '#store/appStore.ts';

export function LinkWexalOrderSettingsScreen({ close }: PageProps<'linkWexalOrderSettings'>) {
  const [order, setOrder] = useState<OrderDraft>({ orderId: '', zipCode: '' });
  // What was refused is not sent again as it is.
  const [isEdited, setEdited] = useState(false);
  const visit = useVisit();
  const edit = (edited: OrderDraft) => {
    setOrder(edited);
    setEdited(true);
  };

  const [, save] = useTask(async () => {
    const { orderId, zipCode } = order;
    if (orderId === '' || zipCode === '') return showAppSnackBar(onboardingTexts.fillInAllFields);
    const { orders: earlier = [] } = selectFromStore((state) => state);
    const claimed = await runWithProgressWhenOnline(async () => ({
      problem: await claimOrder(orderId, zipCode),
    }));
    if (!claimed || visit.aborted) return;
    if (claimed.problem !== undefined) {
      setEdited(false);
      return showAppSnackBar(claimed.problem);
    }
    close();
    if (earlier.length === 0) goTo('linkedWexalOrders', {});
    showAppSnackBar(settingsTexts.yourOrderLinked);
  });
  const submit = isEdited ? save : undefined;

  return (
    <PageScaffold
      title={settingsTexts.linkWexalOrder}
      leftAction={<HeaderTextAction label={commonTexts.cancel} onTap={close} />}
      rightActions={<HeaderTextAction label={commonTexts.save} onTap={submit} />}
    >
      <OrderFields order={order} onChange={edit} onSubmitted={() => submit?.()} />
    </PageScaffold>
  );
}
