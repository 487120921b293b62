import { useKeysOnTop } from '#design/hooks/useKeysOnTop.ts';

const shutterKeys = ['AudioVolumeUp', 'AudioVolumeDown', 'VolumeUp', 'VolumeDown'];

/** Takes a photo with the volume keys of the phone, if its browser supports that. */
export function useShutterKeys(onPress: () => void): void {
  useKeysOnTop((event) => {
    if (!shutterKeys.includes(event.key)) return;
    event.preventDefault();
    if (!event.repeat) onPress();
  });
}
