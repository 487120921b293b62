/*
 * Lays out one privacy setting, with its texts on one side and its switch on the other. The value
 * and the change handler go to the switch untouched.
 */
import type { ReactNode } from 'react';
import { useId } from 'react';
import { AppSwitch } from '#design/choices/AppSwitch.tsx';
import type { Choice } from '#design/choices/Mark.tsx';
import { slugify } from '#design/testKey.ts';
import { settingsTexts } from '#l10n/settings.ts';
import css from './PrivacyItem.module.css';

/**
 * Without an onChange the title is drawn as disabled too, to match the switch.
 */
interface PrivacyItemProps extends Choice {
  readonly title: string;
  readonly description: string;
  /** Shown below the description. */
  readonly children?: ReactNode;
}

/** A switch with a title, a description and its current state as text. */
export function PrivacyItem({ title, description, children, ...choice }: PrivacyItemProps) {
  // Ties the label to the switch, so that a tap on the title works the switch and screen readers
  // announce it by that title.
  const id = useId();
  // Derived from the visible title, so the test key changes along with that text.
  const key = slugify(title);
  return (
    <section className={css.item}>
      <div className={css.text}>
        <label htmlFor={id} className={`${css.title} ${choice.onChange ? '' : css.disabled}`}>
          {title}
        </label>
        <p className={css.description}>{description}</p>
        {children}
      </div>
      <div className={css.choice}>
        <AppSwitch {...choice} id={id} testKey={`e2e:${key}-social-privacy-toggle`} />
        <span aria-hidden className={css.caption}>
          {choice.value ? settingsTexts.optedIn : settingsTexts.optedOut}
        </span>
      </div>
    </section>
  );
}
