/*
 * Shows a `Blob` in an image element through a temporary URL.
 */
import { useEffect, useRef } from 'react';
import css from './CameraView.module.css';

interface PhotoProps {
  readonly file: Blob;
  readonly onShown?: (() => void) | undefined;
}

/** Shows a photo that fills its parent. */
export function Photo({ file, onShown }: PhotoProps) {
  const image = useRef<HTMLImageElement>(null);
  // The cleanup runs when the file changes or the photo is removed; without it, the browser would
  // keep each file in memory.
  useEffect(() => {
    const url = URL.createObjectURL(file);
    image.current!.src = url;
    return () => URL.revokeObjectURL(url);
  }, [file]);
  return <img ref={image} alt="" onLoad={onShown} className={css.video} />;
}
