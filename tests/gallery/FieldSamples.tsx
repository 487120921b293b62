import type { ComponentProps } from 'react';
import { useState } from 'react';
import { AppTextField } from '#design/controls/AppTextField.tsx';
import { Sample, SampleGroup } from './Sample.tsx';

type FieldProps = Omit<ComponentProps<typeof AppTextField>, 'value' | 'onChange'>;

/** Keeps its own text. */
export function SampleField({ text = '', ...field }: FieldProps & { readonly text?: string }) {
  const [value, setValue] = useState(text);
  return <AppTextField value={value} onChange={setValue} {...field} />;
}

export const FieldSamples = () => (
  <SampleGroup title="Text fields">
    <Sample title="Empty, filled, disabled">
      <SampleField label="Email" placeholder="Email" inputMode="email" />
      <SampleField label="First Name" text="Alexandria" trailingAction="clear" />
      <SampleField label="First Name" text="Alexandria" enabled={false} />
    </Sample>
    <Sample title="Secret">
      <SampleField label="Password" text="secret" trailingAction="changeObscuration" />
    </Sample>
    <Sample title="Messages">
      <SampleField label="Username" text="al" helperText="At least three letters" maxLength={40} />
      <SampleField
        label="Username"
        text="alexandria"
        errorText="This username is taken already. Please choose another one, longer or with a digit."
        maxLength={40}
      />
    </Sample>
    <Sample title="Several lines, trailing text">
      <SampleField label="About me" text={'Lifts.\nRuns.'} maxLines={4} maxLength={150} />
      <SampleField label="Code" trailingText="Send again" />
    </Sample>
  </SampleGroup>
);
