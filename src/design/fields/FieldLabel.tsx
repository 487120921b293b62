import { Info } from 'lucide';
import { useRef } from 'react';
import { commonTexts } from '#l10n/common.ts';
import { Tappable } from '../buttons/Tappable.tsx';
import { Icon } from '../images/Icon.tsx';
import { openPopover } from '../layer/openPopover.ts';
import css from './FieldLabel.module.css';

interface FieldLabelProps {
  readonly fieldId: string;
  readonly text: string;
  readonly infoText?: string | undefined;
}

/** What a field is for, and a button that explains it. */
export function FieldLabel({ fieldId, text, infoText }: FieldLabelProps) {
  const icon = useRef<HTMLButtonElement>(null);
  const explain = () =>
    openPopover(icon.current!, () => <p className={css.info}>{infoText}</p>, {
      label: commonTexts.info,
      side: 'above',
      hasArrow: true,
    });
  return (
    <div className={css.row}>
      <label htmlFor={fieldId} className={css.label}>
        {text}
      </label>
      {infoText?.trim() && (
        <Tappable
          ref={icon}
          label={commonTexts.info}
          cta={{ buttonText: commonTexts.info }}
          className={css.icon}
          onTap={explain}
        >
          <Icon of={Info} size={16} />
        </Tappable>
      )}
    </div>
  );
}
