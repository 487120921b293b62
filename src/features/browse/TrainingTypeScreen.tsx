/*
 * Looks up one training type in the catalogue and shows its header above a paged list of workouts
 * and pro tips. The responses aren't read here: the requests page through the server's lists, and
 * the rows come from the store under the type's filter item id. Paging is handed from the workouts
 * to the tips once the workouts are complete.
 */
import { endpoints } from '#api/endpoints.ts';
import { apiRequest } from '#api/request/apiRequest.ts';
import { offsetPages } from '#api/request/pagination.ts';
import { infoVidTileAsTile } from '#api/responses/infoVids.ts';
import { AppButton } from '#design/buttons/AppButton.tsx';
import { usePagination } from '#design/hooks/usePagination.ts';
import { AssetImage } from '#design/images/AssetImage.tsx';
import { AsyncContent } from '#design/screen/AsyncContent.tsx';
import { PageScaffold } from '#design/screen/PageScaffold.tsx';
import { PictureHeader } from '#design/screen/PictureHeader.tsx';
import { useCatalogue } from '#features/catalogue/useCatalogue.ts';
import { NotFoundMessage } from '#features/content/NotFoundMessage.tsx';
import { previewTrainingType } from '#features/content/previewIntro.ts';
import { browseTexts } from '#l10n/browse.ts';
import { commonTexts } from '#l10n/common.ts';
import type { TrainingType } from '#models/catalogue/workout.ts';
import type { PageProps } from '#navigation/routes.ts';
import { useFromStore } from '#store/appStore.ts';
import { SectionedTiles } from './results/SectionedTiles.tsx';
import { sectionRows } from './results/sectionRows.ts';
import css from './TrainingTypeScreen.module.css';

/**
 * A type with this infoVidId gets no preview button in its header.
 */
const NO_PREVIEW = '00000000-0000-0000-0000-000000000000';

/**
 * Asks for the page by limit and offset in the query, whereas the tips below pass on the headers
 * they are given.
 */
const workoutPages = (filterItemId: string) =>
  offsetPages((_headers, { offset, limit }) =>
    apiRequest(endpoints.workoutFilter, {
      query: { ids: [filterItemId], isForTrainingType: true, limit, offset },
    }),
  );

const tipPages = (filterItemId: string) =>
  offsetPages((headers) =>
    apiRequest(endpoints.infoVidTiles, {
      headers,
      query: { ids: [filterItemId], forProTips: true },
    }),
  );

const Header = ({ type }: { readonly type: TrainingType }) => (
  <PictureHeader picture={<AssetImage assetId={type.assetId} />}>
    <h2 className={css.name}>{type.name}</h2>
    <p>{type.description}</p>
    {type.infoVidId !== NO_PREVIEW && (
      <AppButton
        size="medium"
        label={browseTexts.watchThePreview}
        className={css.preview}
        onTap={() => previewTrainingType(type)}
      />
    )}
  </PictureHeader>
);

/** The workouts, followed by the pro tips when all workouts have loaded. */
function Content({ filterItemId }: { readonly filterItemId: string }) {
  // Both lists are keyed by the same id, in the requests as well as in the store.
  const workoutsLoad = usePagination(workoutPages, filterItemId);
  const tipsLoad = usePagination(tipPages, filterItemId);
  const workouts = useFromStore((state) => state.trainingTypesWorkouts?.get(filterItemId)) ?? [];
  const tips = useFromStore((state) => state.trainingTypeProTips?.get(filterItemId)) ?? [];
  // Both checks are needed: during a load there may be no next page known yet, which alone would
  // look like the end of the list.
  const isComplete = !workoutsLoad.busy && !workoutsLoad.next;
  const from = { fromWhere: 'Training Type' };
  // Tips that are already in the store stay hidden until then, since later pages of workouts would
  // otherwise push them down while the member reads.
  const rows = [
    ...sectionRows(commonTexts.workout, workouts, from),
    ...sectionRows(browseTexts.proTips, isComplete ? tips.map(infoVidTileAsTile) : [], from),
  ];
  // Scrolling first loads more workouts, and more tips only after the last of them.
  return <SectionedTiles pages={isComplete ? tipsLoad : workoutsLoad} rows={rows} />;
}

/** All content of one type of training. */
export function TrainingTypeScreen({ trainingTypeId = '' }: PageProps<'trainingType'>) {
  const { load, value: types } = useCatalogue('trainingTypes');
  // Undefined while the catalogue is missing and also for an unknown id. The not-found message is
  // therefore passed on only when the types are there. A type without a filter item id keeps its
  // header but gets no list.
  const type = types?.get(trainingTypeId);
  return (
    <PageScaffold
      className={css.page}
      title={type?.name}
      dark={type && 'header'}
      header={type && <Header type={type} />}
    >
      <AsyncContent load={load} value={type} empty={types && <NotFoundMessage />}>
        {({ filterItemId }) =>
          filterItemId !== undefined && <Content filterItemId={filterItemId} />
        }
      </AsyncContent>
    </PageScaffold>
  );
}
