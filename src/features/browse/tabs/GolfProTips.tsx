/*
 * Shows a row of golf videos. The first tiles and the total come from the app store, and the row
 * requests further pages itself by offset and limit.
 */
import { sendGet } from '#api/request/apiRequest.ts';
import { offsetPages } from '#api/request/pagination.ts';
import { Section } from '#design/screen/Section.tsx';
import { TileRow } from '#features/content/TileRow.tsx';
import { browseTexts } from '#l10n/browse.ts';
import { useFromStore } from '#store/appStore.ts';
import { golfProTips, selectGolf } from '../exploreRequests.ts';

/** Short golf videos, which play one after the other. */
export function GolfProTips() {
  const tiles = useFromStore((state) => state.exploreOnTheGoGolfProTips) ?? [];
  const total = useFromStore((state) => state.exploreOnTheGoGolfProTipsTotal) ?? 0;
  const itemId = useFromStore((state) => selectGolf(state)?.filterItemId);
  // Both are needed: tiles to show, and the id of the filter item, without which `loadPage`
  // couldn't build its request. Until the store has both, the section stays away.
  if (tiles.length === 0 || itemId === undefined) return undefined;
  const title = browseTexts.golfProTips;
  return (
    <Section title={title} count={total}>
      <TileRow
        title={title}
        tiles={tiles}
        total={total}
        groupId="unique-id-specific-for-golf-pro-tips"
        loadPage={offsetPages((_headers, { offset, limit }) =>
          sendGet(golfProTips(itemId, { offset, limit })),
        )}
      />
    </Section>
  );
}
