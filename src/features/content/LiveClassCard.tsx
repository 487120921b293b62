/*
 * Combines a scheduled class with the workout that it streams, and shows both as one content card.
 * The class is passed in, but the workout is looked up in the store and requested if it isn't
 * there. Until it arrives, the card shows what the class itself knows, such as its start. The
 * state of that load also decides what a tap does: retry, explain that the workout isn't
 * published, or open the details.
 */
import { Users } from 'lucide';
import { useId } from 'react';
import { endpoints } from '#api/endpoints.ts';
import { apiRequest } from '#api/request/apiRequest.ts';
import { assertSuccess } from '#api/request/response.ts';
import { ContentCard } from '#design/cards/ContentCard.tsx';
import type { ContentCardView } from '#design/cards/ContentCardView.ts';
import { TagChip } from '#design/figures/TagChip.tsx';
import { useClockValue } from '#design/hooks/useClockValue.ts';
import { useLoad } from '#design/hooks/useLoad.ts';
import { useTimeZone } from '#design/hooks/useTimeZone.ts';
import { Icon } from '#design/images/Icon.tsx';
import { showAppSnackBar } from '#design/layer/showAppSnackBar.ts';
import { browseTexts } from '#l10n/browse.ts';
import { commonTexts } from '#l10n/common.ts';
import { formatDate, formatWholeNumber } from '#l10n/format.ts';
import { durationMinutes } from '#models/catalogue/workoutValues.ts';
import type { DateTime } from '#models/kernel/dateTime.ts';
import { now } from '#models/kernel/dateTime.ts';
import type { LiveWorkout } from '#models/schedule/live.ts';
import type { EventBreadcrumbs } from '#models/telemetry/events.ts';
import { goTo } from '#navigation/navigator.ts';
import { selectFromStore, useFromStore } from '#store/appStore.ts';
import { liveStatusText } from './liveNews.ts';

interface LiveClassCardProps {
  readonly live: LiveWorkout;
  /** Shows the date in addition to the time. */
  readonly showDate?: boolean | undefined;
  /** Title of the row, for analytics. */
  readonly fromWhere: string;
  readonly breadcrumbs?: EventBreadcrumbs | undefined;
}

async function loadMissing(workoutId: string): Promise<void> {
  // A workout that is already in the store needs no request, so several cards for it don't load it
  // again once it is there. A failed request throws, which the card sees as the error of its load.
  if (selectFromStore((state) => state.workouts?.has(workoutId))) return;
  assertSuccess(await apiRequest(endpoints.workoutDetails, { params: { workoutId } }));
}

/** Formats the start as "Dec 31 at 8:50 AM", without a line break in the time. */
function startText(start: DateTime | undefined, showDate: boolean): string | undefined {
  // The no-break space keeps "8:50" and "AM" on one line. Without a start there is no text at all,
  // with or without the date.
  const time = start && formatDate(start, 'h:mm\u00A0a');
  return time && showDate ? browseTexts.typeAtTime(formatDate(start, 'MMM d'), time) : time;
}

/** Shows a class that is streamed at a fixed time. */
export function LiveClassCard({
  live,
  showDate = false,
  fromWhere,
  breadcrumbs,
}: LiveClassCardProps) {
  const { id: liveWorkoutId, workoutId, utcScheduledAt, liveType } = live;
  const workout = useFromStore((state) => state.workouts?.get(workoutId));
  const load = useLoad(loadMissing, workoutId);
  const heroTag = useId();
  const visitors = useFromStore((state) => state.liveSignUpCommunityStats?.get(live.id));
  useTimeZone();
  // The status depends on the current time, so it is computed through the clock hook and not just
  // once from the class.
  const status = useClockValue(() => liveStatusText(live, now()));
  // Stands in for the title when the workout is missing: empty while it loads, and after an error
  // a message with a request to retry on a second line.
  const failure =
    load.error === undefined ? '' : `${commonTexts.apiCallFailed}\n${commonTexts.retry}`;
  // The picture and the duration of the class take precedence over those of its workout. Title,
  // target area and level come from the workout only.
  const view: ContentCardView = {
    title: workout?.title ?? failure,
    subtitle: startText(utcScheduledAt, showDate),
    assetId: live.assetId ?? workout?.assetId,
    minutes: durationMinutes(live.duration ?? workout?.duration),
    targetArea: workout?.targetArea,
    level: workout?.level,
    liveClass: { id: liveWorkoutId, startsAt: utcScheduledAt, type: liveType, status },
  };
  return (
    <ContentCard
      size="smallCard"
      heroTag={heroTag}
      view={view}
      corner={
        visitors?.globalCount !== undefined && (
          <TagChip text={formatWholeNumber(visitors.globalCount)} icon={<Icon of={Users} />} />
        )
      }
      onTap={() => {
        // Without the workout there is nothing to open, so a tap loads it again. This is the retry
        // that the failure text offers.
        if (!workout) return load.reload();
        // Only live and encore classes are held back while their workout is unpublished. Other
        // types go straight to the details.
        const isClass = liveType === 'live' || liveType === 'encore';
        if (isClass && workout.publishState !== 'published')
          return showAppSnackBar(browseTexts.thisWorkoutIsNotYetPublished);
        // The hero tag is the one given to the card, so that the details can continue its
        // transition.
        goTo('workoutDetails', {
          workoutId,
          liveWorkoutId,
          fromWhere,
          heroTag,
          fullScreenDialog: true,
          extra: { breadcrumbs, hasHeroTag: true },
        });
      }}
    />
  );
}
