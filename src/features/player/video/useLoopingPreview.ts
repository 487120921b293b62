import { useEffect, useState } from 'react';
import { reportNonServerError } from '#api/request/reportFailure.ts';
import { readBody } from '#api/request/response.ts';
import { prefersReducedMotion } from '#design/motion/reducedMotion.ts';
import { appLifecycle, subscribeToAppLifecycle } from '#host/lifecycle.ts';
import type { ApiResponse } from '#models/api/messages.ts';
import { initialPlayerValue } from '#models/player/playback.ts';
import { TimelineFull } from '#models/player/timeline.ts';
import { usePageVisible } from '#navigation/pageContext.ts';
import { createStore } from '#store/createStore.ts';
import { useStoreSelector } from '#store/useStoreSelector.ts';
import type { TimelinePlayer } from './TimelinePlayer.ts';
import { createTimelinePlayer } from './TimelinePlayer.ts';

type Load<Subject> = (subject: Subject) => Promise<ApiResponse>;

/** Timelines by workout or movement. Entries are removed together with their key object. */
const known = new WeakMap<object, TimelineFull>();

async function timelineOf<Subject extends object>(subject: Subject, load: Load<Subject>) {
  const timeline = known.get(subject) ?? readBody(await load(subject), TimelineFull);
  known.set(subject, timeline);
  return timeline;
}

const nothing = createStore(initialPlayerValue);

/**
 * Time in milliseconds until a page that opens has covered the video. Until then, the last image
 * stays visible.
 */
const COVERED_MS = 1_000;

/**
 * Plays a muted video in a loop while it is visible. Returns undefined while the video loads, if it
 * fails, and for members who prefer reduced motion:
 *
 *     const preview = useLoopingPreview(workout, loadSupercutTimeline, isVisible);
 *     {preview ? <PlayerVideo player={preview} /> : <AssetImage … />}
 */
export function useLoopingPreview<Subject extends object>(
  subject: Subject | undefined,
  load: Load<Subject>,
  isVisible = true,
): TimelinePlayer | undefined {
  const isPageVisible = usePageVisible();
  const [isCovered, setCovered] = useState(!isPageVisible);
  const [player, setPlayer] = useState<TimelinePlayer>();

  useEffect(() => {
    const timer = setTimeout(setCovered, isPageVisible ? 0 : COVERED_MS, !isPageVisible);
    return () => clearTimeout(timer);
  }, [isPageVisible]);

  useEffect(() => {
    if (!subject || isCovered || prefersReducedMotion()) return;
    let made: TimelinePlayer | undefined;
    let isOver = false;
    const show = async () => {
      const timeline = await timelineOf(subject, load);
      if (isOver) return;
      made = createTimelinePlayer({ isDemoVideo: true });
      setPlayer(made);
      await made.load(timeline);
    };
    show().catch(reportNonServerError);
    return () => {
      isOver = true;
      // Reload the timeline after an error, because the URL of the video may have expired.
      if (made?.state.getState().errorCode !== undefined) known.delete(subject);
      made?.dispose();
      setPlayer(undefined);
    };
  }, [subject, load, isCovered]);

  const isPlaying = isVisible && isPageVisible;
  useEffect(() => {
    if (!player) return;
    const follow = () =>
      isPlaying && appLifecycle() === 'resumed' ? player.play() : player.pause();
    follow();
    return subscribeToAppLifecycle(follow);
  }, [player, isPlaying]);

  const isShown = useStoreSelector(
    player?.state ?? nothing,
    ({ size, errorCode }) => size !== undefined && errorCode === undefined,
  );
  return isShown ? player : undefined;
}
