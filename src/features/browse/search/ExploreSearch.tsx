import { useEffect, useEffectEvent, useRef, useState } from 'react';
import { SearchField } from '#design/fields/SearchField.tsx';
import { PageSpinner } from '#design/screen/AsyncContent.tsx';
import { scrollParentOf } from '#design/screen/scrollParentOf.ts';
import { browseTexts } from '#l10n/browse.ts';
import { storeActions, useFromStore } from '#store/appStore.ts';
import css from './ExploreSearch.module.css';
import { SearchResults } from './SearchResults.tsx';

/** Delay in milliseconds between the last keystroke and the search. */
const PAUSE_MS = 1_000;

/** Searches programs, workouts, movements and articles. */
export function ExploreSearch() {
  const field = useRef<HTMLDivElement>(null);
  const text = useFromStore((state) => state.exploreSearchText) ?? '';
  // Responses that arrive while the member is typing are ignored. `searchNumber` changes after each
  // pause, so that the search runs again even if the text is the same.
  const [{ searchText, searchNumber }, search] = useState({ searchText: '', searchNumber: 0 });
  const startSearch = () => {
    if (text !== searchText) storeActions().removeExploreSearchResults();
    search((last) => ({ searchText: text, searchNumber: last.searchNumber + 1 }));
  };
  const pause = useRef(0);
  const searchAfterPause = useEffectEvent(startSearch);
  useEffect(() => {
    pause.current = window.setTimeout(() => searchAfterPause(), text === '' ? 0 : PAUSE_MS);
    return () => clearTimeout(pause.current);
  }, [text]);
  const submit = () => {
    clearTimeout(pause.current);
    startSearch();
  };
  const change = (next: string) => {
    storeActions().changeExploreSearchText(next);
    scrollParentOf(field.current!).scrollTo({ top: 0 });
  };
  return (
    <>
      <div ref={field} className={css.field}>
        <SearchField
          autofocus
          hintText={browseTexts.exploreSearchHint}
          testKey="e2e:explore-screen-search-field"
          onChange={change}
          onSubmitted={submit}
        />
      </div>
      {text !== '' &&
        (searchText === '' ? (
          <PageSpinner />
        ) : (
          <SearchResults text={searchText} searchNumber={searchNumber} />
        ))}
    </>
  );
}
