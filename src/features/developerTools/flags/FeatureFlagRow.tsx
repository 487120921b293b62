/*
 * Renders one flag as a switch and turns a tap into a new draft for the parent. The row keeps no
 * state of its own: its value is worked out from the draft, the saved overrides and the served
 * flags, in this order.
 */
import { TagChip } from '#design/figures/TagChip.tsx';
import { SwitchRow } from '#design/rows/SwitchRow.tsx';
import { FeatureFlagType } from '#models/account/featureFlags.ts';
import { useFromStore } from '#store/appStore.ts';
import type { FeatureFlagDefinition } from '#telemetry/flags/catalogue.ts';
import css from './FeatureFlagRow.module.css';
import type { FlagDraft } from './flagDraft.ts';
import { flagIn, withFlag } from './flagDraft.ts';

interface FeatureFlagRowProps {
  readonly definition: FeatureFlagDefinition;
  readonly draft: FlagDraft;
  readonly onChange: (draft: FlagDraft) => void;
}

/**
 * A feature flag with its description. The switch is blue if the flag is overridden on this device.
 */
export function FeatureFlagRow({ definition, draft, onChange }: FeatureFlagRowProps) {
  const { key, title, description, stages, overridable } = definition;
  const known = useFromStore((state) => state);
  const served = known.featureFlagsLaunchDarkly?.get(key) ?? false;
  // A flag that can't be overridden shows its served value, whatever the draft or an old override
  // says, and its switch gets no handler.
  const value = overridable ? flagIn(draft, known, key) : served;
  // The mark compares values, so an override that equals the served value isn't marked. A stage
  // such as "internalTesting" is split at the capital into "internal Testing".
  return (
    <div className={value === served ? '' : css.changed}>
      <SwitchRow
        title={title}
        facts={[String(FeatureFlagType.write(key))]}
        value={value}
        onChange={overridable ? (isOn) => onChange(withFlag(draft, key, isOn)) : undefined}
      >
        {description && <span className={css.description}>{description}</span>}
        {stages.map((stage) => (
          <TagChip key={stage} text={stage.replaceAll(/(?<=[a-z])(?=[A-Z])/g, ' ')} />
        ))}
      </SwitchRow>
    </div>
  );
}
