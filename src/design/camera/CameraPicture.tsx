import type { ComponentProps, RefObject } from 'react';
import { useEffect, useRef } from 'react';

interface CameraPictureProps extends Omit<ComponentProps<'video'>, 'ref'> {
  /** Undefined until the camera is open. */
  readonly stream: MediaStream | undefined;
  /** The video element, for taking a photo. */
  readonly ref?: RefObject<HTMLVideoElement | null> | undefined;
}

/** Shows the live image of a camera. */
export function CameraPicture({ stream, ref, ...video }: CameraPictureProps) {
  const own = useRef<HTMLVideoElement>(null);
  const element = ref ?? own;
  useEffect(() => {
    element.current!.srcObject = stream ?? null;
  }, [element, stream]);
  return <video {...video} ref={element} autoPlay muted playsInline />;
}
