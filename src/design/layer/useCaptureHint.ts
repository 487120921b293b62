import type { RefObject } from 'react';
import { useContext, useEffect, useEffectEvent } from 'react';
import { onScreenCapture } from '#host/screenCapture.ts';
import { commonTexts } from '#l10n/common.ts';
import { currentStack } from '#navigation/currentStack.ts';
import { PageContext } from '#navigation/pageContext.ts';
import { pagesAbove } from '#navigation/stack.ts';
import { storeActions, useFromStore } from '#store/appStore.ts';
import { openTooltip } from './openTooltip.tsx';

/**
 * Shows a tooltip for the share button when the member takes a screenshot instead. Call the
 * returned function when the member uses the button: the tooltip then no longer appears on this
 * page.
 */
export function useCaptureHint(button: RefObject<Element | null>): () => void {
  const { place, isVisible } = useContext(PageContext);
  const page = pagesAbove(currentStack()).find(({ id }) => id === place)?.name ?? '';
  const isFound = useFromStore((state) => state.screenCapturePopoverDisabledScreens?.has(page));
  const isDue = isVisible && !isFound;
  const show = useEffectEvent(() => {
    if (!button.current) return;
    openTooltip(button.current, {
      title: commonTexts.screenCapturePopoverTitle,
      text: commonTexts.screenCapturePopoverDescription,
      side: 'below',
      align: 'right',
      isUnasked: true,
    });
  });
  useEffect(() => (isDue ? onScreenCapture(() => show()) : undefined), [isDue]);
  return () => storeActions().updateScreenCapturePopoverDisabledScreens(page);
}
