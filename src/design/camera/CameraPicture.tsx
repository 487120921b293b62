import type { ComponentProps, RefObject } from 'react';
import { useEffect, useRef } from 'react';

interface CameraPictureProps extends Omit<ComponentProps<'video'>, 'ref'> {
  /** Nothing until the camera is open. */
  readonly stream: MediaStream | undefined;
  /** For whoever takes a photo of it. */
  readonly ref?: RefObject<HTMLVideoElement | null> | undefined;
}

/** What a camera sees right now. */
export function CameraPicture({ stream, ref, ...video }: CameraPictureProps) {
  const own = useRef<HTMLVideoElement>(null);
  const element = ref ?? own;
  useEffect(() => {
    element.current!.srcObject = stream ?? null;
  }, [element, stream]);
  return <video {...video} ref={element} autoPlay muted playsInline />;
}
