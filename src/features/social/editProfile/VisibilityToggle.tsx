/*
 * Draws a button that holds no state of its own: it renders `isVisible` as given and a tap passes
 * the opposite value to `onChange`, so the look changes only once the parent passes the new value
 * back.
 */
import { Eye, EyeOff } from 'lucide';
import { Tappable } from '#design/buttons/Tappable.tsx';
import { Icon } from '#design/images/Icon.tsx';
import { slugify } from '#design/testKey.ts';
import { commonTexts } from '#l10n/common.ts';
import { socialTexts } from '#l10n/social.ts';
import { totalKinds } from '../publicProfile/sections.tsx';
import type { ProfileItem } from './ProfileVisibilityEditor.tsx';
import css from './VisibilityToggle.module.css';

interface VisibilityToggleProps {
  readonly item: ProfileItem;
  /** Name of the item. */
  readonly title: string;
  readonly isVisible: boolean;
  readonly onChange: (isVisible: boolean) => void;
}

/**
 * Items found in `totalKinds` get a `total-` key made from the item itself, so their key doesn't
 * depend on the title. Other items use the slug of their title.
 */
const keyOf = (item: ProfileItem, title: string): string =>
  totalKinds.some((kind) => kind === item) ? `total-${item}` : slugify(title);

/** Shows an item to other members, or hides it from them. */
export const VisibilityToggle = ({ item, title, isVisible, onChange }: VisibilityToggleProps) => (
  <Tappable
    haptic
    label={`${isVisible ? commonTexts.hide : commonTexts.show} ${title}`}
    testKey={`e2e:${keyOf(item, title)}-edit-profile-visibility-icon`}
    className={`${css.toggle} ${isVisible ? css.visible : ''}`}
    onTap={() => onChange(!isVisible)}
  >
    {!isVisible && socialTexts.hidden}
    <span className={css.eye}>
      <Icon of={isVisible ? Eye : EyeOff} size={18} />
    </span>
  </Tappable>
);
