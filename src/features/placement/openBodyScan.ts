/*
 * Opens the measurements if any scan was uploaded, otherwise the height and weight page; a missing
 * list counts as empty.
 */
import { goTo } from '#navigation/navigator.ts';
import { selectFromStore } from '#store/appStore.ts';

export function openBodyScan(): void {
  const { bodyMeasurementUploads = [], userSettings } = selectFromStore((state) => state);
  if (bodyMeasurementUploads.length > 0) goTo('bodygramHome', {});
  else
    goTo('bodygramHeightAndWeight', {
      needToOpenInstructions: userSettings?.hasSeenBodygramInstructions !== true,
    });
}
