import { useEffect, useRef } from 'react';
import css from './RoomScene.module.css';

/** Shows a photo of the trainer in the member's room, for sharing. */
export function RoomPhoto({ photo }: { readonly photo: Blob }) {
  const image = useRef<HTMLImageElement>(null);
  useEffect(() => {
    const address = URL.createObjectURL(photo);
    image.current!.src = address;
    return () => URL.revokeObjectURL(address);
  }, [photo]);
  return <img ref={image} alt="" className={css.picture} />;
}
