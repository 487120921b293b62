import { useEffect, useState } from 'react';
import { dominantColour, knownColour } from '#design/images/dominantColour.ts';
import { usePicture } from '#design/images/usePicture.ts';
import { screenWide } from '#design/images/AssetImage.tsx';
import css from './TodayDayBackground.module.css';

/** Takes its colour from the picture that is in sight. */
export function TodayDayBackground({ assetId }: { readonly assetId: string | undefined }) {
  const picture = usePicture(assetId, screenWide());
  const [colour, setColour] = useState(picture && knownColour(picture));
  useEffect(() => {
    if (picture === undefined) return;
    let isWanted = true;
    dominantColour(picture).then(
      (found) => isWanted && setColour(found),
      () => {}, // one that the browser can't read stays without
    );
    return () => {
      isWanted = false;
    };
  }, [picture]);
  return <div className={css.ground} style={{ backgroundColor: colour }} />;
}
