import { use } from 'react';
import { PlayerVideo } from '#features/player/video/StreamingVideoView.tsx';
import { useLoopingPreview } from '#features/player/video/useLoopingPreview.ts';
import type { ApiResponse } from '#models/api/messages.ts';
import css from './PageFilm.module.css';
import { StoryPlaying, StoryTime } from './storyTime.ts';

interface PageFilmProps<Subject extends object> {
  readonly of: Subject;
  readonly load: (subject: Subject) => Promise<ApiResponse>;
}

/**
 * Plays a muted video as the background of a page. It pauses with the story. Shared images of the
 * page don't contain it.
 */
export function PageFilm<Subject extends object>({ of, load }: PageFilmProps<Subject>) {
  const isStill = use(StoryTime) === undefined;
  const film = useLoopingPreview(isStill ? undefined : of, load, use(StoryPlaying));
  return (
    film && (
      <div className={css.film}>
        <PlayerVideo player={film} />
      </div>
    )
  );
}
