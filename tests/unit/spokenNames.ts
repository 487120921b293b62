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

/** What a member who only hears a page can't tell apart, or hears nothing of. */
export function unclearControls(page: Element): readonly string[] {
  const controls = Array.from(page.querySelectorAll<Control>('button, a, input, textarea')).filter(
    (control) => !control.closest('[inert], [hidden], [aria-hidden=true]'),
  );
  const nameless = controls.filter((control) => nameOf(control) === '');
  // Words on a button are seen beside what they belong to, as are two things of one name.
  const signs = controls.filter(({ textContent, type }) => type === 'button' && !textContent);
  const names = signs.map(nameOf).filter((name) => !name.includes(': '));
  const repeated = names.filter((name, at) => names.indexOf(name) !== at);
  return [...nameless.map(({ outerHTML }) => outerHTML), ...repeated];
}
