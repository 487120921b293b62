import { TriangleAlert } from 'lucide';
import { browseTexts } from '#l10n/browse.ts';
import { Icon } from '../images/Icon.tsx';
import { inTestKey } from '../testKey.ts';
import css from './AccessoryRequiredIcon.module.css';

/** Stands before the title of what the member lacks an accessory for. */
export const AccessoryRequiredIcon = ({ title }: { readonly title: string }) => (
  <Icon
    of={TriangleAlert}
    label={browseTexts.accessoryRequired}
    testKey={`e2e:accessory-required-icon-for-${inTestKey(title)}`}
    className={css.icon}
  />
);
