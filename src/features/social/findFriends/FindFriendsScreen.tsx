/*
 * Keeps two texts: `typed` follows the field at once, and `text` is what is searched for. `text`
 * takes over `typed` after a second without typing, or immediately on submit, and each change
 * empties it. With an empty field the screen shows the sources of friends. A `text` of three or
 * more characters mounts `Found`, which loads pages and lists the results from the store.
 */
import { useEffect, useState } from 'react';
import { TabsView } from '#design/choices/TabsView.tsx';
import { SearchField } from '#design/fields/SearchField.tsx';
import { usePagination } from '#design/hooks/usePagination.ts';
import { PagedList } from '#design/screen/PagedList.tsx';
import { PageScaffold } from '#design/screen/PageScaffold.tsx';
import { EmptyState } from '#design/text/EmptyState.tsx';
import { hasContacts } from '#host/contacts.ts';
import { socialTexts } from '#l10n/social.ts';
import { storeActions, useFromStore } from '#store/appStore.ts';
import { useMemberId } from '#store/member.ts';
import { MemberRow } from '../members/MemberRow.tsx';
import { ContactsFriends } from './ContactsFriends.tsx';
import { FacebookFriends } from './FacebookFriends.tsx';
import css from './FindFriendsScreen.module.css';
import { searchPages } from './friendRequests.ts';

const SETTLED_MS = 1_000;
const SHORTEST = 3;

/**
 * Lists the members with this name. Needs a new `key` for each text, so that old results disappear
 * immediately.
 */
function Found({ text }: { readonly text: string }) {
  const pages = usePagination(searchPages, useMemberId(), text);
  const found = useFromStore((state) => state.findFriendsSearchResults);
  return (
    <PagedList
      pages={pages}
      items={found}
      empty={
        <EmptyState
          title={socialTexts.emptyFriendsSearchHeader}
          subtitle={socialTexts.emptyFriendsSearchSubheader}
        />
      }
    >
      {(user) => <MemberRow key={user.userId} user={user} context="search" />}
    </PagedList>
  );
}

/**
 * Both pages stay mounted, so switching tabs doesn't lose the addresses already read from the
 * contacts.
 */
const FriendSources = () => (
  <TabsView
    keepPagesAlive
    spacing="around"
    tabs={[
      { name: socialTexts.contacts, page: <ContactsFriends /> },
      { name: socialTexts.facebook, page: <FacebookFriends /> },
    ]}
  />
);

/** Finds friends by name, in the phone's contacts, or on Facebook. */
export function FindFriendsScreen() {
  const [typed, type] = useState('');
  const [text, search] = useState('');
  useEffect(() => {
    // The third argument is passed on to `search`, so this sets `text` to `typed` after 1,000 ms.
    const timer = setTimeout(search, SETTLED_MS, typed);
    // Each keystroke cancels the previous timer: if `ju` becomes `june` within a second, only
    // `june` is searched for.
    return () => clearTimeout(timer);
  }, [typed]);
  const change = (next: string) => {
    // The results are shared through the store, so those of the previous text must go before the
    // next `Found` reads them.
    storeActions().clearFindFriendsSearchResults();
    type(next);
    search('');
  };
  return (
    <PageScaffold title={socialTexts.findFriends}>
      <div className={css.search}>
        <SearchField
          hintText={socialTexts.findFriendsSearchHint}
          onChange={change}
          onSubmitted={() => search(typed)}
        />
      </div>
      {typed === '' && (hasContacts() ? <FriendSources /> : <FacebookFriends />)}
      {text.length >= SHORTEST && <Found key={text} text={text} />}
      {text !== '' && text.length < SHORTEST && (
        <p role="alert" className={css.hint}>
          {socialTexts.findFriendsNotEnoughCharactersError}
        </p>
      )}
    </PageScaffold>
  );
}
