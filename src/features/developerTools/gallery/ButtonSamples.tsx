/*
 * Lays out the app's buttons in a grid of variants: first by kind, then by size, then a few
 * layouts that strain the label, and last the text actions. The lists below drive the rows, so a
 * new entry in one adds its samples without further markup. Nothing here holds state, and taps
 * have no effect.
 */
import { ArrowRight, Plus, Timer } from 'lucide';
import type { AppButtonKind, AppButtonSize } from '#design/buttons/AppButton.tsx';
import { AppButton } from '#design/buttons/AppButton.tsx';
import type { TextActionColor } from '#design/buttons/TextActionButton.tsx';
import { TextActionButton } from '#design/buttons/TextActionButton.tsx';
import { Icon } from '#design/images/Icon.tsx';
import { Sample, SampleGroup } from './Sample.tsx';

/**
 * The type rejects an unknown kind but doesn't demand that the list is complete, so a kind added
 * to AppButtonKind must be added here by hand.
 */
const kinds: AppButtonKind[] = ['primary', 'accent', 'alert', 'secondary', 'transparent', 'text'];
/**
 * The size rows pass no kind, so they show the button's default one.
 */
const sizes: AppButtonSize[] = ['xSmall', 'small', 'medium', 'large'];
/**
 * White is left out because it gets a black backdrop of its own at the end; in this list it would
 * also be repeated as a disabled sample on the usual background.
 */
const colors: TextActionColor[] = ['gray', 'green', 'red', 'accent', 'black'];
/**
 * Gives a sample a tap handler without an effect. The samples meant to look disabled differ from
 * the ready ones just by leaving onTap out.
 */
const doNothing = () => {};

export const ButtonSamples = () => (
  <SampleGroup title="Buttons">
    {kinds.map((kind) => (
      <Sample key={kind} title={`${kind}: ready, disabled, busy`}>
        <AppButton kind={kind} size="medium" label="Start" onTap={doNothing} minWidth={100} />
        <AppButton kind={kind} size="medium" label="Start" minWidth={100} />
        <AppButton kind={kind} size="medium" label="Start" loading minWidth={100} />
      </Sample>
    ))}
    {sizes.map((size) => (
      <Sample key={size} title={size}>
        <AppButton
          size={size}
          label="Next"
          onTap={doNothing}
          trailingIcon={<Icon of={ArrowRight} />}
        />
        <AppButton size={size} label="Add a move" onTap={doNothing} round>
          <Icon of={Plus} />
        </AppButton>
        <AppButton size={size} label="Add a move" loading round>
          <Icon of={Plus} />
        </AppButton>
      </Sample>
    ))}
    <Sample title="Long label, full width, progress">
      <AppButton label="Continue with the next workout of this program" onTap={doNothing} />
      <AppButton
        label="Continue with the next workout of this program"
        onTap={doNothing}
        size="xSmall"
        leadingIcon={<Icon of={Timer} />}
      />
      <AppButton label="Save" onTap={doNothing} fullWidth upperCase={false} />
      <AppButton label="Continue" onTap={doNothing} progressFill kind="secondary" />
    </Sample>
    <Sample title="Text actions">
      {colors.map((color) => (
        <TextActionButton key={color} color={color} label={color} onTap={doNothing} />
      ))}
      {colors.map((color) => (
        <TextActionButton key={color} color={color} label={`${color}, disabled`} />
      ))}
      <div style={{ padding: '0 12px', background: '#000000' }}>
        <TextActionButton color="white" label="white" onTap={doNothing} />
      </div>
    </Sample>
  </SampleGroup>
);
