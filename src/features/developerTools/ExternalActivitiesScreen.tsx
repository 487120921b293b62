/*
 * Lists the signed-in member's activities from other apps and opens a feedback survey for the one
 * that is tapped. Pagination requests the pages from the server, but the rows are read from the
 * store, so the list shows what is saved there and follows its changes.
 */
import { endpoints } from '#api/endpoints.ts';
import { apiRequest } from '#api/request/apiRequest.ts';
import { offsetPages } from '#api/request/pagination.ts';
import { usePagination } from '#design/hooks/usePagination.ts';
import { ListRow } from '#design/rows/ListRow.tsx';
import { PagedList } from '#design/screen/PagedList.tsx';
import { PageScaffold } from '#design/screen/PageScaffold.tsx';
import { EmptyState } from '#design/text/EmptyState.tsx';
import { FeedbackSurveyScreen } from '#features/surveys/FeedbackSurveyScreen.tsx';
import { capitalizeWords } from '#l10n/capitalizeWords.ts';
import { formatClockDuration, formatDate } from '#l10n/format.ts';
import { parseDateTime } from '#models/kernel/dateTime.ts';
import { openPage } from '#navigation/navigator.ts';
import { useFromStore } from '#store/appStore.ts';
import { useMemberId } from '#store/member.ts';

/**
 * Pagination supplies the headers that select a page, and they must be passed on to the request
 * for that page.
 */
const activityPages = (userId: string) =>
  offsetPages((headers) =>
    apiRequest(endpoints.externalActivities, { params: { userId }, headers }),
  );

/**
 * Returns undefined if no time can be read, which leaves the row without that fact instead of with
 * a wrong date.
 */
const timeOf = (beginTime = ''): string | undefined => {
  const time = parseDateTime(beginTime);
  return time && formatDate(time, 'MMM d, y h:mm a');
};

/** The activities that were imported from the member's health store. */
export function ExternalActivitiesScreen() {
  const pages = usePagination(activityPages, useMemberId());
  // A space is put before each capital letter of the type, so "strengthTraining" becomes "strength
  // Training" before its words are capitalized. An activity without an id can't be tapped, because
  // the survey needs the id.
  return (
    <PageScaffold title="External Activities">
      <PagedList
        pages={pages}
        items={useFromStore((state) => state.savedExternalActivities)}
        empty={<EmptyState title="No External Activities" />}
      >
        {({ id, workoutType, source = '', totalDuration, beginTime }) => (
          <ListRow
            key={id}
            title={`${capitalizeWords(workoutType.replaceAll(/(?=[A-Z])/g, ' '))} - ${source}`}
            facts={[formatClockDuration(totalDuration), timeOf(beginTime)]}
            onTap={
              id === undefined
                ? undefined
                : () => void openPage(FeedbackSurveyScreen, { activityId: id }, {})
            }
          />
        )}
      </PagedList>
    </PageScaffold>
  );
}
