/*
 * Renders the sections that choose the trained side, the weight modes, the assistance and the move
 * type of a movement. The components hold no state: they read the form, and each tap passes a
 * complete new form to onChange, which renders them again. The weight and assistance sections
 * first drop the modes that the movement disables, and vanish if none is left. Rules about which
 * choices go together come from the helpers in movementForm.ts.
 */
import { ArrowLeft, ArrowRight, Flame, HandHelping, Link, TrendingDown, Waves } from 'lucide';
import { ChoiceGroup } from '#design/choices/ChoiceGroup.tsx';
import { RadioRow } from '#design/rows/RadioRow.tsx';
import { SwitchRow } from '#design/rows/SwitchRow.tsx';
import { builderTexts } from '#l10n/builder.ts';
import { commonTexts } from '#l10n/common.ts';
import { playerTexts } from '#l10n/player.ts';
import type { Movement } from '#models/catalogue/movement.ts';
import type { GenericMovementMode, MovementForm } from './movementForm.ts';
import {
  allowsDropSets,
  excludesWeightMode,
  toggleSide,
  toggleWeightMode,
} from './movementForm.ts';
import css from './SettingsSection.module.css';
import { ModeButton, SettingsSection } from './SettingsSection.tsx';

interface SettingsProps {
  readonly form: MovementForm;
  /**
   * Receives the whole form, not just the changed field, so callers must spread the current form
   * or use a helper that returns a full one.
   */
  readonly onChange: (form: MovementForm) => void;
}

/** Selects the side of the body that the movement trains. */
export function SideSettings({ form, onChange }: SettingsProps) {
  // A form without a side counts as training both.
  const { movementSide = 'both' } = form;
  // With 'both', the two buttons are pressed at once, so they act as two toggles and not as a
  // choice of one. Tapping the same side twice leads from 'both' back to 'both'.
  const side = (of: 'left' | 'right', icon: typeof ArrowLeft) => (
    <ModeButton
      icon={icon}
      iconName={`ic_${of}`}
      label={commonTexts[of]}
      isSelected={movementSide === of || movementSide === 'both'}
      onTap={() => onChange(toggleSide(form, of))}
    />
  );
  return (
    <SettingsSection title={playerTexts.side} infoPage="movementSideInfo">
      <ChoiceGroup
        label={builderTexts.movementSideSemanticsLabel(movementSide)}
        className={css.modes}
      >
        {side('left', ArrowLeft)}
        {side('right', ArrowRight)}
      </ChoiceGroup>
    </SettingsSection>
  );
}

interface OnTrainerProps extends SettingsProps {
  readonly movement: Movement;
}

/**
 * Each entry holds the mode, its icon and the field of onMachineInfo that turns it off. The const
 * assertion keeps the literal types, which lets the third value index onMachineInfo.
 */
const weightModes = [
  ['kelvra', Waves, 'kelvraDisabled'],
  ['eccentric', TrendingDown, 'eccentricDisabled'],
  ['chains', Link, 'chainsDisabled'],
] as const;

/** Selects how the weight changes during a rep. */
export function WeightSettings({ form, movement, onChange }: OnTrainerProps) {
  // A movement without onMachineInfo is offered everything, since the optional chain then gives
  // undefined. If only chainsDisabled is set, the other two modes remain.
  const offered = weightModes.filter(([, , disabled]) => !movement.onMachineInfo?.[disabled]);
  if (offered.length === 0) return undefined;
  // Several weight modes can be on together, which is why the form keeps them in a set. A mode
  // that excludesWeightMode rules out for the current set gets no onTap, which disables its
  // button.
  return (
    <SettingsSection title={builderTexts.weightModes} infoPage="weightModesInfo">
      <div className={css.modes}>
        {offered.map(([mode, icon]) => (
          <ModeButton
            key={mode}
            icon={icon}
            iconName={`ic_${mode}_small`}
            label={builderTexts.weightMode(mode)}
            isSelected={form.weightModes.has(mode)}
            onTap={
              excludesWeightMode(form.weightModes, mode)
                ? undefined
                : () => onChange(toggleWeightMode(form, mode))
            }
          />
        ))}
      </div>
    </SettingsSection>
  );
}

/**
 * Same layout as weightModes, but the form holds a single assistance mode, so choosing one
 * replaces the other.
 */
const assistanceModes = [
  ['spotter', HandHelping, 'spotterDisabled'],
  ['burnout', Flame, 'burnoutDisabled'],
] as const;

/**
 * Selects how the trainer helps when the member's strength gives out. Disabled for drop sets, which
 * reduce the weight anyway.
 */
export function AssistanceSettings({ form, movement, onChange }: OnTrainerProps) {
  const offered = assistanceModes.filter(([, , disabled]) => !movement.onMachineInfo?.[disabled]);
  if (offered.length === 0) return undefined;
  // The form's mode alone is not enough: it may say 'dropSet' for a movement that doesn't allow
  // drop sets, and assistance must stay available then.
  const isDropSet = form.mode === 'dropSet' && allowsDropSets(movement);
  return (
    <SettingsSection title={builderTexts.assistance} infoPage="assistanceModesInfo">
      <div className={css.modes}>
        {offered.map(([mode, icon]) => {
          // During drop sets no button looks selected, though the form's assistanceMode is left
          // untouched here.
          const isSelected = !isDropSet && form.assistanceMode === mode;
          // The value that a tap will set. With 'spotter' selected, tapping it again gives 'none',
          // while tapping 'burnout' switches to 'burnout'.
          const assistanceMode = isSelected ? 'none' : mode;
          return (
            <ModeButton
              key={mode}
              icon={icon}
              iconName={`ic_${mode}_small`}
              label={builderTexts.assistanceMode(mode)}
              isSelected={isSelected}
              onTap={isDropSet ? undefined : () => onChange({ ...form, assistanceMode })}
            />
          );
        })}
      </div>
    </SettingsSection>
  );
}

/** A body with the active side highlighted. */
const Body = ({ mode }: { readonly mode: GenericMovementMode }) => (
  <div aria-hidden className={`${css.body} ${css[mode] ?? ''}`}>
    {commonTexts.sideNumber(1)}
    <svg
      aria-hidden
      viewBox="0 0 100 120"
      fill="none"
      stroke="currentColor"
      strokeWidth={9}
      strokeLinecap="round"
    >
      <circle cx={50} cy={14} r={9} fill="currentColor" stroke="none" />
      <path d="M50 36v30" strokeWidth={18} />
      <path d="M36 34 22 66M64 34l14 32M44 74l-6 38M56 74l6 38" />
      <path className={css.side} d="M36 34 22 66M44 74l-6 38" />
      <path className={css.side} d="M64 34l14 32M56 74l6 38" />
    </svg>
    {commonTexts.sideNumber(2)}
  </div>
);

/** Selects how a custom movement uses the two sides of the body. */
export function MoveTypeSettings({ form, onChange }: SettingsProps) {
  const { genericMode } = form;
  // Changes nothing but the mode. SettingsPage looks up the matching catalogue entry from it on
  // the next render.
  const choose = (mode: GenericMovementMode) => onChange({ ...form, genericMode: mode });
  // True for 'alternating' and 'twoSided' alike, so the switch stays on while the member moves
  // between the two radio rows.
  const isOneSided = genericMode !== 'bilateral';
  // The rows are disabled for 'bilateral', where neither is selected. The isChosen test ignores a
  // row that reports being turned off, so only the newly chosen row sets the mode.
  const choice = (mode: GenericMovementMode, label: string) => (
    <RadioRow
      label={label}
      value={genericMode === mode}
      onChange={isOneSided ? (isChosen) => isChosen && choose(mode) : undefined}
    />
  );
  // Turning the switch on starts with 'alternating'. An earlier 'twoSided' is not remembered once
  // the switch has been off.
  return (
    <SettingsSection title={builderTexts.moveType}>
      <SwitchRow
        size="small"
        title={builderTexts.doesThisMovementAlternateSides}
        value={isOneSided}
        onChange={(isOn) => choose(isOn ? 'alternating' : 'bilateral')}
        testKey="e2e:alternating_sides_switch"
      />
      <ChoiceGroup label={builderTexts.moveType}>
        {choice('alternating', builderTexts.alternateSidesEveryRep)}
        {choice('twoSided', builderTexts.completeAllRepsOnOneSideBeforeSwitching)}
      </ChoiceGroup>
      <Body mode={genericMode} />
    </SettingsSection>
  );
}
