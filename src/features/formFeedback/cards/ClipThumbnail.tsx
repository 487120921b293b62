import { useEffect, useState } from 'react';
import type { ClipId } from '../clipFiles.ts';
import { loadClipFile } from '../clipFiles.ts';
import css from './ClipThumbnail.module.css';

/** The first frame of a clip. Fills its parent, whose background is visible while it loads. */
export function ClipThumbnail({ clip: { uploadId, view } }: { readonly clip: ClipId }) {
  const [url, setUrl] = useState<string>();
  useEffect(() => {
    let made: string | undefined;
    let isMounted = true;
    loadClipFile({ uploadId, view }, 'thumbnail').then(
      (file) => {
        if (isMounted) setUrl((made = URL.createObjectURL(file)));
      },
      () => {}, // after an error, the background stays visible
    );
    return () => {
      isMounted = false;
      if (made !== undefined) URL.revokeObjectURL(made);
    };
  }, [uploadId, view]);
  return url && <img src={url} alt="" draggable={false} className={css.thumbnail} />;
}
