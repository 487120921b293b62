import type { ReactElement } from 'react';
import { Loaded } from '#design/screen/Loaded.tsx';
import { useDarkStatusBar } from '#design/screen/useDarkStatusBar.ts';
import { useLoad } from '#design/screen/useLoad.ts';
import { usePendingSelfies } from '#features/sharing/usePendingSelfies.ts';
import { useFromStore } from '#store/appStore.ts';
import { useMemberId } from '#store/member.ts';
import { selectIsClinicAccount } from '#store/selectors.ts';
import { loadTodayTile } from './homeRequests.ts';
import css from './HomeScreen.module.css';
import { TodayArea } from './parts/TodayArea.tsx';
import { useToday } from './parts/useToday.ts';
import { useHomeData } from './useHomeData.ts';

function Today({ day }: { readonly day: string }) {
  useDarkStatusBar();
  const load = useLoad(loadTodayTile, useMemberId());
  const calendar = useFromStore((state) => state.homeCalendar);
  return (
    <div className={css.today}>
      <Loaded load={load} value={calendar}>
        {(known) => <TodayArea calendar={known} today={day} />}
      </Loaded>
    </div>
  );
}

type Row = { readonly kind: 'today'; readonly day: string };

/** What the member finds on the home tab, from top to bottom. */
const homeRows = (isClinicAccount: boolean, day: string): readonly Row[] =>
  isClinicAccount ? [] : [{ kind: 'today', day }];

function drawRow(row: Row): ReactElement {
  switch (row.kind) {
    case 'today':
      return <Today key={row.day} day={row.day} />;
  }
}

export function HomeScreen() {
  useHomeData();
  usePendingSelfies();
  const rows = homeRows(useFromStore(selectIsClinicAccount), useToday());
  return <main className={css.home}>{rows.map(drawRow)}</main>;
}
