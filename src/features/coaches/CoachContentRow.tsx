import { ChevronRight } from 'lucide';
import { Tappable } from '#design/buttons/Tappable.tsx';
import { ContentRow } from '#design/cards/ContentRow.tsx';
import type { Pagination } from '#design/hooks/usePagination.ts';
import { Icon } from '#design/images/Icon.tsx';
import { PagedList } from '#design/screen/PagedList.tsx';
import { Section } from '#design/screen/Section.tsx';
import { slugify } from '#design/testKey.ts';
import { LiveClassCard } from '#features/content/LiveClassCard.tsx';
import { TileCard } from '#features/content/TileCard.tsx';
import { commonTexts } from '#l10n/common.ts';
import { homeTexts } from '#l10n/home.ts';
import type { EventBreadcrumbs } from '#models/telemetry/events.ts';
import { goTo } from '#navigation/navigator.ts';
import css from './CoachContentRow.module.css';
import type { CoachRow } from './coachRows.ts';

interface CoachContentRowProps {
  readonly row: CoachRow;
  /** Position of the row on the page, starting at 1. */
  readonly number: number;
  /** The page from which the member opened the coach's profile. */
  readonly breadcrumbs: EventBreadcrumbs | undefined;
  /** The pagination of the coach's workouts. */
  readonly pages: Pagination;
}

const PAGE = 'Coach Profile';

const schedule = (
  <Tappable
    className={css.schedule}
    onTap={() => goTo('liveSchedule', { extra: { fromWherePage: commonTexts.explore } })}
  >
    {homeTexts.seeFullSchedule}
    <Icon of={ChevronRight} size={16} />
  </Tappable>
);

const LiveClasses = ({ row, number }: { row: CoachRow & { kind: 'live' }; number: number }) => (
  <Section title={row.title}>
    <ContentRow>
      {row.classes.map((live, index) => (
        <LiveClassCard
          key={live.id}
          live={live}
          showDate
          fromWhere={PAGE}
          breadcrumbs={{
            fromWherePage: PAGE,
            fromWhereRow: 'Coaches - Live Workouts',
            fromWhereRowNumber: number,
            fromWhereRankWithinRow: index + 1,
            numDisplayed: row.classes.length,
          }}
        />
      ))}
    </ContentRow>
    {schedule}
  </Section>
);

/** One row or list of a coach's programs, workouts or live classes. */
export function CoachContentRow({ row, number, breadcrumbs, pages }: CoachContentRowProps) {
  if (row.kind === 'live') return <LiveClasses row={row} number={number} />;
  const { kind, title, tiles, name } = row;
  const origin = breadcrumbs?.fromWherePage || 'Coach Page';
  const render = (tile: (typeof tiles)[number], index: number) => (
    <TileCard
      key={index}
      tile={tile}
      size={kind === 'slider' ? 'smallCard' : 'card'}
      row={name}
      place={{
        fromWhere: PAGE,
        breadcrumbs: {
          ...breadcrumbs,
          fromWherePage: `${origin} - ${tile.type === 'program' ? 'Programs' : 'Workouts'}`,
          fromWhereRow: name,
          fromWhereRowNumber: number,
        },
        tiles,
        position: index + 1,
        total: tiles.length,
      }}
    />
  );
  return (
    <Section title={title}>
      {kind === 'slider' && (
        <ContentRow testKey={`e2e:workout-card-${slugify(title)}-slider`}>
          {tiles.map(render)}
        </ContentRow>
      )}
      {kind === 'list' && <div className={css.list}>{tiles.map(render)}</div>}
      {kind === 'workouts' && (
        <PagedList
          pages={pages}
          items={tiles.map((tile, index) => ({ tile, index }))}
          empty={null}
          className={css.list}
        >
          {({ tile, index }) => render(tile, index)}
        </PagedList>
      )}
    </Section>
  );
}
