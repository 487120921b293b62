/*
 * Steps through a list of videos by index, and shows either the player or the sheet that offers
 * the next one. A completed video opens the sheet if another follows, otherwise it ends the
 * screen. The index is also the `key` of `InfoVid`, so each step gets a new player, even for the
 * same video twice in a row.
 */
import { useState } from 'react';
import { useEffectWhen } from '#design/hooks/useEffectWhen.ts';
import { VisuallyHiddenHeading } from '#design/text/VisuallyHiddenHeading.tsx';
import { useWholeScreen } from '#design/theme/useWholeScreen.ts';
import type { InfoVidTile } from '#models/catalogue/infoVid.ts';
import type { PageProps } from '#navigation/routes.ts';
import { InfoVid } from './InfoVid.tsx';
import css from './InfoVidPlayerScreen.module.css';
import { UpNextSheet } from './UpNextSheet.tsx';

/**
 * One constant for the missing list, so the default isn't a new array at each render.
 */
const none: readonly InfoVidTile[] = [];

/** Plays a list of short videos. */
export function InfoVidPlayerScreen({
  extra,
  fromWhere,
  showOnlyRewindButtons,
  close,
  replace,
}: PageProps<'infoVidPlayer'>) {
  const { videos = none, onExit, onComplete, openContentGroupsOnExit } = extra ?? {};
  const [index, setIndex] = useState(0);
  const [isUpNext, setUpNext] = useState(false);
  const video = videos[index];
  // Undefined at the last video: with two videos, index 1 looks up `videos[2]`.
  const next = videos[index + 1];
  useWholeScreen();
  useEffectWhen(!video, close); // after a reload, the list is lost
  if (!video) return undefined;

  // `onExit` comes first, while the page is still there. Then the page is either replaced or
  // closed, not both.
  const leave = () => {
    onExit?.();
    if (openContentGroupsOnExit)
      replace('infoVidContentGroups', {
        infoVidId: video.infoVidId,
        fullScreenDialog: true,
      });
    else close();
  };
  // Ending counts as completing and leaving, so the caller hears `onComplete` and then `onExit`.
  const end = () => {
    onComplete?.();
    leave();
  };
  const playNext = () => {
    // The skip button gets here without the sheet. After the sheet, this is what brings the player
    // back.
    setUpNext(false);
    setIndex(index + 1);
  };
  return (
    <main className={css.page}>
      <VisuallyHiddenHeading>{video.title}</VisuallyHiddenHeading>
      {isUpNext && next ? (
        <UpNextSheet next={next} onPlayNext={playNext} onCancel={close} />
      ) : (
        <InfoVid
          key={index}
          video={video}
          fromWhere={fromWhere}
          showOnlyRewindButtons={showOnlyRewindButtons}
          onCompleted={next ? () => setUpNext(true) : end}
          onNext={next && playNext}
          onEnd={end}
          onLeave={leave}
        />
      )}
    </main>
  );
}
