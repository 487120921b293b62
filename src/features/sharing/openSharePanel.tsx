/*
 * Asks the member where to share images and passes the answer to `share`. The list is worked out
 * before the sheet opens: the story apps on the phone are checked first, then `destinationsFor`
 * picks the names that the panel shows as rows. Tapping a row closes the sheet with that name as
 * its result.
 */
import type { TaskContext } from '#design/hooks/taskContext.ts';
import { Icon } from '#design/images/Icon.tsx';
import { openSheet } from '#design/layer/openSheet.tsx';
import { ListRow } from '#design/rows/ListRow.tsx';
import { slugify } from '#design/testKey.ts';
import { checkStoryApps } from '#host/sharing.ts';
import { commonTexts } from '#l10n/common.ts';
import type { DestinationName } from './destinations.ts';
import { destinationOf, destinationsFor } from './destinations.ts';
import css from './openSharePanel.module.css';
import type { SharedPictures } from './share.ts';
import { share } from './share.ts';

interface SharePanelProps {
  readonly offered: readonly DestinationName[];
  readonly onChosen: (destination: DestinationName) => void;
}

const SharePanel = ({ offered, onChosen }: SharePanelProps) => (
  <div data-testid="e2e:share-panel" className={css.panel}>
    {offered.map((name) => {
      const { label, icon, iconColor } = destinationOf(name);
      return (
        <ListRow
          key={name}
          size="small"
          title={label}
          leading={
            <span style={{ color: iconColor }}>
              <Icon of={icon} />
            </span>
          }
          trailing={null}
          onTap={() => onChosen(name)}
          testKey={`e2e:${slugify(label)}-item`}
        />
      );
    })}
  </div>
);

/** Lets the member select a destination, and shares the images there. */
export async function openSharePanel(context: TaskContext, item: SharedPictures): Promise<void> {
  // The images may still be in progress while the sheet is open, and one that fails then would
  // count as an unhandled rejection. The original promise still rejects when `share` awaits it.
  for (const picture of item.pictures) picture.catch(() => {}); // `share` reports the error later
  // Only an explicit false rules out stories; undefined allows them. An empty list removes both
  // story destinations and skips the check.
  const storyApps = item.storiesAllowed === false ? [] : await checkStoryApps();
  const offered = destinationsFor(storyApps);
  const chosen = await openSheet<DestinationName>(
    ({ close }) => <SharePanel offered={offered} onChosen={close} />,
    { label: commonTexts.share },
  ).result;
  // Without a choice, nothing is shared.
  if (chosen) await share(context, item, chosen);
}
