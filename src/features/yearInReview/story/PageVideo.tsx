import { use } from 'react';
import { PlayerVideo } from '#features/player/video/StreamingVideoView.tsx';
import { useLoopingPreview } from '#features/player/video/useLoopingPreview.ts';
import type { ApiResponse } from '#models/api/messages.ts';
import css from './PageVideo.module.css';
import { StoryPlaying, StoryTime } from './storyTime.ts';

interface PageVideoProps<Subject extends object> {
  readonly of: Subject;
  readonly load: (subject: Subject) => Promise<ApiResponse>;
}

/**
 * Plays a muted video as the background of a page. It pauses with the story. Shared images of the
 * page don't contain it.
 */
export function PageVideo<Subject extends object>({ of, load }: PageVideoProps<Subject>) {
  const isStill = use(StoryTime) === undefined;
  const player = useLoopingPreview(isStill ? undefined : of, load, use(StoryPlaying));
  return (
    player && (
      <div className={css.video}>
        <PlayerVideo player={player} />
      </div>
    )
  );
}
