/*
 * Shows the feature flags with a search, and edits the draft that the developer tools opened it
 * with. Each change goes both into a local copy, which renders this page, and to the caller, which
 * saves it later. Nothing here writes to the store.
 */
import { useState } from 'react';
import { HeaderTextAction } from '#design/buttons/HeaderAction.tsx';
import { SearchField } from '#design/fields/SearchField.tsx';
import { PageScaffold } from '#design/screen/PageScaffold.tsx';
import { Section } from '#design/screen/Section.tsx';
import { useFromStore } from '#store/appStore.ts';
import { featureFlagCatalogue } from '#telemetry/flags/catalogue.ts';
import { FeatureFlagRow } from './FeatureFlagRow.tsx';
import type { FlagDraft } from './flagDraft.ts';
import { flagIn, resetFlags } from './flagDraft.ts';

interface FeatureFlagOverridesScreenProps {
  readonly draft: FlagDraft;
  readonly onChange: (draft: FlagDraft) => void;
}

/**
 * Hidden flags can't be found by a search either, and they don't make the reset button appear.
 */
const shown = featureFlagCatalogue.filter(({ hidden }) => !hidden);

/** The list of all feature flags. Changes are saved together with the other developer settings. */
export function FeatureFlagOverridesScreen({
  draft: given,
  onChange,
}: FeatureFlagOverridesScreenProps) {
  // The given draft is read only once, when the page opens, so the rows depend on this copy to
  // show changes.
  const [draft, setDraft] = useState(given);
  const [term, search] = useState('');
  const take = (next: FlagDraft) => {
    setDraft(next);
    onChange(next);
  };
  // A reset is offered while a listed flag differs from its served value, where a flag that isn't
  // served counts as off. A reset draft falls back to the served values, so the button disappears
  // after the tap.
  const canReset = useFromStore((state) =>
    shown.some(
      ({ key }) =>
        flagIn(draft, state, key) !== (state.featureFlagsLaunchDarkly?.get(key) ?? false),
    ),
  );
  // The term is already in lower case: "AR: Deb" arrives as "ar: deb", so titles are lowered to
  // match. An empty term is contained in every title and finds all flags.
  const found = shown.filter(
    ({ key, title }) => title.toLowerCase().includes(term) || key.includes(term),
  );
  return (
    <PageScaffold
      title="Feature Flags"
      rightActions={
        canReset && <HeaderTextAction label="Reset All" onTap={() => take(resetFlags)} />
      }
    >
      <SearchField
        hintText="Search for feature flags…"
        onChange={(text) => search(text.toLowerCase())}
      />
      <Section title={term ? 'Flags' : 'All Flags'}>
        {found.map((definition) => (
          <FeatureFlagRow
            key={definition.key}
            definition={definition}
            draft={draft}
            onChange={take}
          />
        ))}
      </Section>
    </PageScaffold>
  );
}
