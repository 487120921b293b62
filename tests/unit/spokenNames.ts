const textsIn = (element: Element): string =>
  [
    element.textContent,
    ...Array.from(
      element.querySelectorAll('[aria-label], [alt]'),
      (one) => (one.getAttribute('aria-label') ?? one.getAttribute('alt'))!,
    ),
  ]
    .join(' ')
    .trim();

type Control = HTMLButtonElement | HTMLInputElement | HTMLTextAreaElement;

const nameOf = (control: Control): string =>
  control.getAttribute('aria-label') ||
  [control, ...(control.labels ?? [])].map(textsIn).join('').trim();

/** Returns controls without a name for screen readers, and icon buttons that share a name. */
export function unclearControls(page: Element): readonly string[] {
  const controls = Array.from(page.querySelectorAll<Control>('button, a, input, textarea')).filter(
    (control) => !control.closest('[inert], [hidden], [aria-hidden=true]'),
  );
  const nameless = controls.filter((control) => nameOf(control) === '');
  // Buttons with a text may share a name, and so may names such as "Menu: Push Day", because the
  // content around them explains the difference.
  const signs = controls.filter(({ textContent, type }) => type === 'button' && !textContent);
  const names = signs.map(nameOf).filter((name) => !name.includes(': '));
  const repeated = names.filter((name, index) => names.indexOf(name) !== index);
  return [...nameless.map(({ outerHTML }) => outerHTML), ...repeated];
}
