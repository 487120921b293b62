import type { IconNode } from 'lucide';
import { Bookmark, ThumbsUp } from 'lucide';
import { selectionClickHaptic } from '#host/haptics.ts';
import { commonTexts } from '#l10n/common.ts';
import { playerTexts } from '#l10n/player.ts';
import { progressTexts } from '#l10n/progress.ts';
import { Icon } from '../images/Icon.tsx';
import { Tappable } from './Tappable.tsx';
import css from './ToggleIconButton.module.css';

export interface ToggleProps {
  readonly isOn: boolean;
  /**
   * Called with the new value, which `useOptimisticValue` can save. If undefined, the button is
   * disabled.
   */
  readonly onChange?: ((isOn: boolean) => void) | undefined;
  /** Width and height of the icon, in pixels. */
  readonly size?: number | undefined;
}

interface ToggleIconButtonProps extends ToggleProps {
  readonly icon: IconNode;
  /** The effect of the next tap, such as "Unlike". */
  readonly label: string;
  readonly testKey?: string | undefined;
  readonly className?: string | undefined;
}

const ToggleIconButton = ({
  isOn,
  onChange,
  size = 24,
  icon,
  label,
  testKey,
  className = '',
}: ToggleIconButtonProps) => (
  <Tappable
    label={label}
    onTap={
      onChange &&
      (() => {
        selectionClickHaptic();
        onChange(!isOn);
      })
    }
    cta={{ buttonText: label }}
    testKey={testKey}
    className={`${css.button} ${isOn ? css.on : ''} ${className}`}
  >
    <Icon of={icon} size={size} />
  </Tappable>
);

/** Bookmarks a workout, a program or an article. */
export const BookmarkButton = ({ size = 20, ...toggle }: ToggleProps) => (
  <ToggleIconButton
    {...toggle}
    size={size}
    icon={Bookmark}
    label={toggle.isOn ? commonTexts.unsave : commonTexts.save}
    testKey="e2e:bookmark-icon"
  />
);

export const LikeToggleButton = (toggle: ToggleProps & Pick<ToggleIconButtonProps, 'testKey'>) => (
  <ToggleIconButton
    {...toggle}
    icon={ThumbsUp}
    label={toggle.isOn ? progressTexts.unlike : playerTexts.like}
    className={css.like}
  />
);
