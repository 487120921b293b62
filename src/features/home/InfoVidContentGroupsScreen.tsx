/*
 * Loads the content groups for one info video and lists them above a foot with a button. What the
 * foot offers depends on whether the video belongs to a promoted accessory: if so, there is a shop
 * link and the button opens matching workouts in Explore, and if not, the button closes the page.
 */
import { AppButton } from '#design/buttons/AppButton.tsx';
import { useLoad } from '#design/hooks/useLoad.ts';
import { AsyncContent } from '#design/screen/AsyncContent.tsx';
import { PageScaffold } from '#design/screen/PageScaffold.tsx';
import { VisuallyHiddenHeading } from '#design/text/VisuallyHiddenHeading.tsx';
import { openExplore } from '#features/browse/openExplore.ts';
import { loadContentGroups } from '#features/content/openContentGroups.ts';
import { accessoryOfVideo, promotedAccessories } from '#features/shop/promotedAccessories.ts';
import { commonTexts } from '#l10n/common.ts';
import { homeTexts } from '#l10n/home.ts';
import type { PageProps } from '#navigation/routes.ts';
import css from './InfoVidContentGroupsScreen.module.css';
import { AccessoryShopLink } from './parts/AccessoryShopLink.tsx';
import { ContentGroupRow } from './rows/ContentGroupRow.tsx';

/** Workouts and programs that match the video that the member has just watched. */
export function InfoVidContentGroupsScreen({
  infoVidId,
  close,
}: PageProps<'infoVidContentGroups'>) {
  const load = useLoad(loadContentGroups, infoVidId);
  const accessory = accessoryOfVideo(infoVidId);
  // The button gets this function only if there is an accessory. The check inside is still needed,
  // because it narrows the type for the lookup of the workout filter.
  const seeMore = () => {
    if (accessory) openExplore('workout', [promotedAccessories[accessory].workoutFilterId]);
  };
  // The foot is outside AsyncContent, so its button doesn't depend on the state of the load. The
  // hidden heading takes its text from the first group, so the render function needs a list with
  // at least one group: reading the title of a missing group would throw.
  return (
    <PageScaffold
      bottom={
        <div className={css.foot}>
          {accessory && <AccessoryShopLink accessory={accessory} />}
          <AppButton
            size="medium"
            kind="secondary"
            minWidth={247}
            label={accessory ? homeTexts.seeMoreWorkouts : commonTexts.close}
            cta={{ buttonText: accessory ? homeTexts.seeMoreWorkouts : commonTexts.close }}
            onTap={accessory ? seeMore : close}
          />
        </div>
      }
    >
      <div className={css.groups}>
        <AsyncContent load={load} value={load.result} empty={<></>}>
          {(groups) => (
            <>
              <VisuallyHiddenHeading>{groups[0]!.title}</VisuallyHiddenHeading>
              {groups.map((group) => (
                <ContentGroupRow key={group.id} group={group} />
              ))}
            </>
          )}
        </AsyncContent>
      </div>
    </PageScaffold>
  );
}
