/*
 * Shows search fields and text fields in their states: empty, filled, disabled, obscured, with
 * messages and with several lines. The text fields are controlled, so a small wrapper holds the
 * text of each and passes everything else through. The error bubble has its own wrapper, which
 * switches the message on and off.
 */
import type { ComponentProps } from 'react';
import { useState } from 'react';
import { AppButton } from '#design/buttons/AppButton.tsx';
import { AppTextField } from '#design/fields/AppTextField.tsx';
import { InlineErrorBubble } from '#design/fields/InlineErrorBubble.tsx';
import { SearchField } from '#design/fields/SearchField.tsx';
import { Sample, SampleGroup } from './Sample.tsx';

/**
 * Value and handler are left out because SampleField provides them; passed in, they would override
 * its state, as the other props are spread last.
 */
type FieldProps = Omit<ComponentProps<typeof AppTextField>, 'value' | 'onChange'>;

/** A text field that manages its own text. */
export function SampleField({ text = '', ...field }: FieldProps & { readonly text?: string }) {
  // The text is just the starting value. What is typed afterwards lives in this state.
  const [value, setValue] = useState(text);
  return <AppTextField value={value} onChange={setValue} {...field} />;
}

/**
 * The space above leaves room for a bubble that sits over the button.
 */
function SampleBubble() {
  // Starts with the message showing. Each tap switches between that text and undefined, so the
  // bubble can be seen both leaving and coming back.
  const [message, setMessage] = useState<string | undefined>('This code has expired.');
  return (
    <div style={{ paddingTop: 48 }}>
      <InlineErrorBubble message={message} />
      <AppButton
        label="Try Again"
        onTap={() => setMessage(message ? undefined : 'This code has expired.')}
      />
    </div>
  );
}

/**
 * Labels and texts are chosen for their length as well as their meaning: a question as a label, a
 * sentence as a value and an error of two sentences show how the field handles too little room.
 * The PIN is obscured without a button to reveal it, unlike the passwords. A trailing action is
 * either a named one, such as 'clear', or an object with its own text and handler. The search
 * fields keep no text here, and their handlers ignore what is typed.
 */
export const FieldSamples = () => (
  <SampleGroup title="Text fields">
    <Sample title="Search">
      <SearchField onChange={() => {}} />
      <SearchField onChange={() => {}} showSearchIcon={false} hintText="Search friends" />
    </Sample>
    <Sample title="Empty, filled, disabled">
      <SampleField label="Email" placeholder="Email" inputMode="email" />
      <SampleField label="First Name" text="Alexandria" trailingAction="clear" />
      <SampleField label="First Name" text="Alexandria" enabled={false} />
    </Sample>
    <Sample title="Secret">
      <SampleField label="Password" placeholder="Password" trailingAction="changeObscuration" />
      <SampleField label="New password" text="secret" trailingAction="changeObscuration" />
      <SampleField label="PIN" text="1234" obscureText />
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
    <Sample title="More than there is room for">
      <SampleField
        label="How would you describe your experience with strength training so far?"
        text="I have trained three times a week for eleven years"
        trailingAction="clear"
      />
    </Sample>
    <Sample title="With an explanation">
      <SampleField
        label="Primary Device"
        text="Wexal"
        infoText="Selecting your primary device ensures that only compatible content is displayed for you."
      />
    </Sample>
    <Sample title="What is wrong, above what it is about">
      <SampleBubble />
    </Sample>
    <Sample title="Several lines, trailing text">
      <SampleField label="About me" text={'Lifts.\nRuns.'} maxLines={4} maxLength={150} />
      <SampleField label="About me" text="Lifts." maxLines={4} enabled={false} />
      <SampleField label="Code" trailingAction={{ text: 'Send again', onTap: () => {} }} />
    </Sample>
  </SampleGroup>
);
