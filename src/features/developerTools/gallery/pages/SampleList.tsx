/*
 * A sample page where one search field filters the lists in three tabs. The page owns the query
 * and passes it to the lists, which make up their names from a count and show an empty state when
 * nothing matches.
 */
import { useState } from 'react';
import { AppButton } from '#design/buttons/AppButton.tsx';
import { TabsView } from '#design/choices/TabsView.tsx';
import { AppTextField } from '#design/fields/AppTextField.tsx';
import { PageScaffold } from '#design/screen/PageScaffold.tsx';
import { EmptyState } from '#design/text/EmptyState.tsx';
import { SampleRow } from './SampleRow.tsx';

/**
 * Covers a long list, a short one and an empty one. 'Programs' shows its empty state even without
 * a search.
 */
const counts = { Movements: 200, Workouts: 3, Programs: 0 };

interface FoundProps {
  readonly kind: string;
  readonly count: number;
  readonly query: string;
}

function Found({ kind, count, query }: FoundProps) {
  // Cuts off the last letter to get the singular, so 'Movements' gives 'Movement 1' to 'Movement
  // 200'. A new kind has to form its plural with a single letter.
  const names = Array.from({ length: count }, (_, index) => `${kind.slice(0, -1)} ${index + 1}`);
  // Ignores case and matches any part of the name: 'MENT 20' finds 'Movement 20' and 'Movement
  // 200'.
  const found = names.filter((name) => name.toLowerCase().includes(query.toLowerCase()));
  if (found.length === 0)
    return (
      <EmptyState title={`No ${kind}`} subtitle="Try another word, or look through all there is.">
        <AppButton label="Explore" onTap={() => {}} />
      </EmptyState>
    );
  return found.map((name) => <SampleRow key={name} title={name} facts="30 Min • Upper" />);
}

/** A page with tabs of lists, and a search field above them. */
export function SampleList() {
  // Kept above the tabs, so the query stays when the member switches to another one.
  const [query, search] = useState('');
  return (
    <PageScaffold title="Explore">
      <AppTextField label="Search" value={query} onChange={search} trailingAction="clear" />
      <TabsView
        keepPagesAlive
        tabs={Object.entries(counts).map(([kind, count]) => ({
          name: kind,
          page: <Found kind={kind} count={count} query={query} />,
        }))}
      />
    </PageScaffold>
  );
}
