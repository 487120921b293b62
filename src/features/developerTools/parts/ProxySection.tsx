/*
 * Edits the host and port of a proxy that the parent owns. Each keystroke goes to `onChange` as a
 * new object, and the parent must pass it back for the field to show it. Typing doesn't apply the
 * proxy here, but clearing does so at once.
 */
import { AppButton } from '#design/buttons/AppButton.tsx';
import { AppTextField } from '#design/fields/AppTextField.tsx';
import { Section } from '#design/screen/Section.tsx';
import type { Proxy } from '../applyDeveloperSettings.ts';
import { applyProxy } from '../applyDeveloperSettings.ts';
import css from './Sections.module.css';

const noProxy: Proxy = { host: '', port: '' };

interface ProxySectionProps {
  readonly proxy: Proxy;
  readonly onChange: (proxy: Proxy) => void;
}

export function ProxySection({ proxy, onChange }: ProxySectionProps) {
  // Updates the parent's fields as well as the active proxy, so that both agree.
  const clear = () => {
    onChange(noProxy);
    void applyProxy(noProxy);
  };
  return (
    <Section title="Proxy">
      <div className={css.proxy}>
        <AppTextField
          label="Host"
          value={proxy.host}
          onChange={(host) => onChange({ ...proxy, host })}
          enterKeyHint="next"
          onSubmitted="nextField"
        />
        <span>:</span>
        <AppTextField
          label="Port"
          value={proxy.port}
          onChange={(text) => onChange({ ...proxy, port: text })}
          inputMode="numeric"
          enterKeyHint="done"
        />
      </div>
      <AppButton label="Clear Proxy" size="medium" kind="secondary" onTap={clear} />
    </Section>
  );
}
