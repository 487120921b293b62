import { useEffect, useRef } from 'react';
import css from './RoomScene.module.css';

/** Shows a photo of the trainer in the member's room, for sharing. */
export function RoomPhoto({ photo }: { readonly photo: Blob }) {
  const image = useRef<HTMLImageElement>(null);
  useEffect(() => {
    const url = URL.createObjectURL(photo);
    image.current!.src = url;
    return () => URL.revokeObjectURL(url);
  }, [photo]);
  return <img ref={image} alt="" className={css.picture} />;
}
