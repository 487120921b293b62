/** Makes all digits of the number styles equally wide, so that a running number doesn't move. */
export const setTabularFiguresSwitch = (isOn: boolean): boolean =>
  document.documentElement.toggleAttribute('data-tabular-figures', isOn);
