/*
 * Shows the introduction videos that the store selector returns as a row of vertical tiles under
 * one title.
 */
import { ContentRow } from '#design/cards/ContentRow.tsx';
import { Section } from '#design/screen/Section.tsx';
import { InfoVideoTile } from '#features/content/InfoVideoTile.tsx';
import { commonTexts } from '#l10n/common.ts';
import { useFromStore } from '#store/appStore.ts';
import { selectIncompleteIntroInfoVidTiles } from '#store/selectors.ts';

/** Videos that introduce the trainer, without those that the member has watched. */
export function IntroductionVideosRow() {
  // The same list fills the row and is the playlist of each tile, so a playlist holds just the
  // videos in the row.
  const videos = useFromStore(selectIncompleteIntroInfoVidTiles);
  return (
    <Section title={commonTexts.wexal101}>
      <ContentRow itemWidth={214}>
        {videos.map((video) => (
          <InfoVideoTile key={video.infoVidId} tile={video} playlist={videos} layout="vertical" />
        ))}
      </ContentRow>
    </Section>
  );
}
