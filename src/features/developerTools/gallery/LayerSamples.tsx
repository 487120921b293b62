/*
 * Offers buttons that open something over the page: a menu, a dialog, sheets, a message and
 * tooltips. Nothing stays open by state held here; a tap calls a function that opens the layer,
 * while the menu gets its items as a prop. The tooltips also need the element they belong to,
 * which their button supplies through a ref.
 */
import type { CSSProperties } from 'react';
import { useRef } from 'react';
import { AppButton } from '#design/buttons/AppButton.tsx';
import { ActionMenu } from '#design/layer/ActionMenu.tsx';
import { openActionDialog } from '#design/layer/openActionDialog.tsx';
import { openSheet } from '#design/layer/openSheet.tsx';
import type { TooltipOptions } from '#design/layer/openTooltip.tsx';
import { openTooltip } from '#design/layer/openTooltip.tsx';
import { showAppSnackBar } from '#design/layer/showAppSnackBar.ts';
import { Sample, SampleGroup } from './Sample.tsx';

const levels = ['Beginner', 'Intermediate', 'Advanced'];
const text = 'Selecting your primary device ensures that only compatible content is displayed.';
/**
 * One list serves both the menu and the dialog, so they can be compared item by item. Deleting
 * removes nothing and just shows a message.
 */
const actions = [
  { label: 'Edit', action: () => {} },
  { label: 'Delete', action: () => showAppSnackBar('Deleted'), isDestructive: true },
];

/** A button that opens a tooltip next to itself. */
function HintButton({ style, ...hint }: Omit<TooltipOptions, 'text'> & { style?: CSSProperties }) {
  // Null during the first render and set once the div is mounted. It is read inside `onTap`, which
  // can't run before that, so the `!` there holds; reading it while rendering would break this.
  const button = useRef<HTMLDivElement>(null);
  return (
    <div ref={button} style={style}>
      <AppButton
        size="small"
        minWidth={80}
        label={`Hint ${hint.side}`}
        onTap={() => openTooltip(button.current!, { text, ...hint })}
      />
    </div>
  );
}

/**
 * Each choice is also the React key of its button, so the choices must differ from each other.
 * Whichever is tapped, the sheet closes without passing on a level.
 */
const openLevels = (choices: readonly string[]) =>
  openSheet(
    ({ close }) => (
      <div style={{ display: 'grid' }}>
        {choices.map((level) => (
          <AppButton key={level} kind="text" label={level} onTap={() => close()} />
        ))}
      </div>
    ),
    { label: 'Level' },
  );

/**
 * The long sheet gets 24 choices, 'Level 1' to 'Level 24', the 1 being added because indices start
 * at 0.
 */
export const LayerSamples = () => (
  <SampleGroup title="Over the page">
    <Sample title="Tap to open">
      <ActionMenu items={actions}>Menu</ActionMenu>
      <AppButton label="Actions" onTap={() => void openActionDialog(actions, 'Profile Picture')} />
      <AppButton label="Sheet" onTap={() => openLevels(levels)} />
      <AppButton
        label="Long sheet"
        onTap={() => openLevels(Array.from({ length: 24 }, (_, index) => `Level ${index + 1}`))}
      />
      <AppButton label="Message" onTap={() => showAppSnackBar('Your profile was updated!')} />
    </Sample>
    <Sample title="Beside a button">
      <HintButton side="above" title="Primary Device" />
      <HintButton side="below" align="right" maxWidthPercent={43} style={{ marginLeft: 'auto' }} />
    </Sample>
  </SampleGroup>
);
