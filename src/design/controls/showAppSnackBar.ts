import css from './SnackBar.module.css';

const SHOWN_MS = 4_000;
let shown: HTMLElement | undefined;

/** Tells the member something in passing, at the foot of the screen. A later message takes its place. */
export function showAppSnackBar(message: string): void {
  shown?.remove();
  const bar = document.createElement('p');
  bar.role = 'alert'; // a screen reader says it as soon as it is there
  bar.className = css.bar!;
  bar.textContent = message;
  document.body.append(bar);
  shown = bar;
  setTimeout(() => bar.remove(), SHOWN_MS);
}
