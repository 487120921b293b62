import css from './LabelledValueLine.module.css';

interface LabelledValueLineProps {
  readonly label: string;
  readonly value?: string | undefined;
  readonly upperCase?: boolean | undefined;
}

/** Names a group of choices, and what is chosen in it. */
export const LabelledValueLine = ({ label, value, upperCase = false }: LabelledValueLineProps) => (
  <p className={css.line} data-testid={`e2e:${label.replaceAll(' ', '-').toLowerCase()}-row`}>
    <span className={upperCase ? css.upperCase : ''}>{label}</span>
    {value && <span className={css.value}> {value}</span>}
  </p>
);
