/** Props for the states of a checkbox or radio button. */
export const markStates = [
  { name: '', onChange: () => {} },
  { name: 'Disabled ' },
  { name: 'Disabled Checked ', value: true },
];
