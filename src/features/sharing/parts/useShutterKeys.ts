import { useKeysOnTop } from '#design/screen/useKeysOnTop.ts';

const shutterKeys = ['AudioVolumeUp', 'AudioVolumeDown', 'VolumeUp', 'VolumeDown'];

/** A phone's volume keys take the photo, where they come to the page. */
export function useShutterKeys(onPress: () => void): void {
  useKeysOnTop((event) => {
    if (!shutterKeys.includes(event.key)) return;
    event.preventDefault();
    if (!event.repeat) onPress();
  });
}
