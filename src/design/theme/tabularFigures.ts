/** Lets the digits of all number styles be equally wide, so that a running number stands still. */
export const setTabularFiguresSwitch = (isOn: boolean): boolean =>
  document.documentElement.toggleAttribute('data-tabular-figures', isOn);
