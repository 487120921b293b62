import { useEffect, useEffectEvent } from 'react';
import { usePageVisible } from '#navigation/pageLife.ts';

const shutterKeys = ['AudioVolumeUp', 'AudioVolumeDown', 'VolumeUp', 'VolumeDown'];

/** A phone's volume keys take the photo, where they come to the page. */
export function useShutterKeys(onPress: () => void): void {
  const press = useEffectEvent(onPress);
  const isVisible = usePageVisible();
  useEffect(() => {
    if (!isVisible) return;
    const listen = (event: KeyboardEvent) => {
      if (!shutterKeys.includes(event.key)) return;
      event.preventDefault();
      if (!event.repeat) press();
    };
    addEventListener('keydown', listen);
    return () => removeEventListener('keydown', listen);
  }, [isVisible]);
}
