/*
 * Ties a label to its field through `fieldId` and adds an info button if the info text has more
 * than white space. A tap loads the tooltip code on demand, then opens the tooltip at the button.
 */
import { Info } from 'lucide';
import { useRef } from 'react';
import { basicTexts } from '#l10n/basic.ts';
import { Tappable } from '../buttons/Tappable.tsx';
import { Icon } from '../images/Icon.tsx';
import css from './FieldLabel.module.css';

interface FieldLabelProps {
  readonly fieldId: string;
  readonly text: string;
  readonly infoText?: string | undefined;
}

/** The label of a field, with an optional info button. */
export function FieldLabel({ fieldId, text, infoText }: FieldLabelProps) {
  // Null once the button is unmounted. That can happen while `explain` awaits the import, so
  // `explain` checks it afterwards.
  const icon = useRef<HTMLButtonElement>(null);
  const explain = async () => {
    const { openTooltip: openHint } = await import('../layer/openTooltip.tsx'); // keeps the sign-in page small
    if (icon.current) openHint(icon.current, { text: infoText! });
  };
  return (
    <div className={css.row}>
      <label htmlFor={fieldId} className={css.label}>
        {text}
      </label>
      {infoText?.trim() && (
        <Tappable
          ref={icon}
          label={basicTexts.info}
          cta={{ buttonText: basicTexts.info }}
          className={css.icon}
          onTap={() => void explain()}
        >
          <Icon of={Info} size={16} />
        </Tappable>
      )}
    </div>
  );
}
