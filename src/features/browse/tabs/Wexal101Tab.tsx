/*
 * Loads the introductory videos for the current member and shows them as a list, with the watched
 * ones in a separate row below. The load puts its result in the app store, from where the tab
 * reads the videos, so a change to their `completed` state there moves a video from one part to
 * the other.
 */
import { ContentRow } from '#design/cards/ContentRow.tsx';
import { useLoad } from '#design/hooks/useLoad.ts';
import { AsyncContent } from '#design/screen/AsyncContent.tsx';
import { Section } from '#design/screen/Section.tsx';
import { InfoVideoTile } from '#features/content/InfoVideoTile.tsx';
import { NotFoundMessage } from '#features/content/NotFoundMessage.tsx';
import { browseTexts } from '#l10n/browse.ts';
import type { InfoVidTile } from '#models/catalogue/infoVid.ts';
import { useFromStore } from '#store/appStore.ts';
import { useMemberId } from '#store/member.ts';
import { loadExploreTab } from '../exploreRequests.ts';
import css from './Wexal101Tab.module.css';

interface VideosProps {
  readonly videos: readonly InfoVidTile[];
}

/** The videos that the member hasn't watched, followed by the watched ones. */
function Videos({ videos }: VideosProps) {
  const left = videos.filter(({ completed }) => !completed);
  // When everything is watched, all videos move to the main list and this row is dropped, so that
  // none appears twice. With five videos of which two are watched, three are above and two below.
  // With all five watched, five are above and the row is gone.
  const watched = left.length === 0 ? [] : videos.filter(({ completed }) => completed);
  const shown = left.length === 0 ? videos : left;
  // Each tile gets the list it stands in as its playlist, so unwatched and watched videos aren't
  // mixed.
  return (
    <>
      <ul className={css.videos}>
        {shown.map((tile) => (
          <li key={tile.infoVidId}>
            <InfoVideoTile tile={tile} playlist={shown} layout="horizontal" />
          </li>
        ))}
      </ul>
      {watched.length > 0 && (
        <Section title={`${browseTexts.watched} (${watched.length})`}>
          <ContentRow>
            {watched.map((tile) => (
              <InfoVideoTile
                key={tile.infoVidId}
                tile={tile}
                playlist={watched}
                layout="horizontalSmall"
              />
            ))}
          </ContentRow>
        </Section>
      )}
    </>
  );
}

/** Short videos that introduce the trainer. */
export function Wexal101Tab() {
  const load = useLoad(loadExploreTab, 'wexal101', useMemberId());
  const videos = useFromStore((state) => state.wexal101InfoVidTiles);
  return (
    <AsyncContent load={load} value={videos} empty={<NotFoundMessage />}>
      {(known) => <Videos videos={known} />}
    </AsyncContent>
  );
}
