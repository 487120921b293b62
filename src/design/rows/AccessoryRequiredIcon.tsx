import { TriangleAlert } from 'lucide';
import { browseTexts } from '#l10n/browse.ts';
import { Icon } from '../images/Icon.tsx';
import { slugify } from '../testKey.ts';
import css from './AccessoryRequiredIcon.module.css';

/** The icon before the title of content that requires an accessory which the member doesn't own. */
export const AccessoryRequiredIcon = ({ title }: { readonly title: string }) => (
  <Icon
    of={TriangleAlert}
    label={browseTexts.accessoryRequired}
    testKey={`e2e:accessory-required-icon-for-${slugify(title)}`}
    className={css.icon}
  />
);
