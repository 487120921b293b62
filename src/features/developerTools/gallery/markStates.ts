/** What a check box or a radio button can look like, apart from how a tap changes it. */
export const markStates = [
  { name: '', onChange: () => {} },
  { name: 'Disabled ' },
  { name: 'Disabled Checked ', value: true },
];
