/*
 * Connects the page of a movement to its data. Two loads run side by side: the movement itself,
 * whose 404 replaces the page with a message, and the extras. movementView then builds the content
 * from the store, the route's arguments and the totals in the extras' responses.
 */
import { useMemo } from 'react';
import { hasNotFoundError } from '#design/hooks/hasNotFoundError.ts';
import { useLoad } from '#design/hooks/useLoad.ts';
import { NotFoundMessage } from '#features/content/NotFoundMessage.tsx';
import { restMovementId } from '#models/catalogue/movementValues.ts';
import type { PageProps } from '#navigation/routes.ts';
import { useFromStore } from '#store/appStore.ts';
import { useMemberId } from '#store/member.ts';
import { DetailsPage } from '../DetailsPage.tsx';
import { loadMovement, loadMovementExtras, withMovement } from './movementRequests.ts';
import { movementView } from './movementView.ts';

/** The instructions and benefits of a movement, and the workouts and programs that contain it. */
export function AboutMovementScreen(props: PageProps<'aboutMovement'>) {
  const { movementId, extra: breadcrumbs } = props;
  const load = useLoad(loadMovement, movementId);
  const extras = useLoad(loadMovementExtras, useMemberId(), movementId);
  const answers = extras.result;
  // Until the extras arrive, `answers` is undefined and both totals are 0. The memo keeps the same
  // `loadPage` functions between renders, as withMovement creates new ones on each call.
  const others = useMemo(() => withMovement(movementId, answers), [movementId, answers]);
  return (
    <DetailsPage
      view={useFromStore((state) => movementView(state, props, others))}
      load={load}
      extras={extras}
      origin={{ breadcrumbs }}
      place="Movement Details"
      testKey="about-movement-screen"
      unavailable={hasNotFoundError(load) && <NotFoundMessage />}
      header={movementId === restMovementId ? null : undefined}
    />
  );
}
