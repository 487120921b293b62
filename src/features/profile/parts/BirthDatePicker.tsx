/*
 * Passes the answer and its changes straight through to the shared date field, which adds only its
 * label here.
 */
import { DateOfBirthField } from '#design/fields/DateOfBirthField.tsx';
import { accountTexts } from '#l10n/account.ts';
import type { PickerProps } from '../profileQuestions.tsx';

export const BirthDatePicker = ({ value, onChange }: PickerProps<string>) => (
  <DateOfBirthField label={accountTexts.dob} date={value} onChange={onChange} />
);
