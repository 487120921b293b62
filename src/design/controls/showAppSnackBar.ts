import css from './SnackBar.module.css';

const SHOWN_MS = 4_000;
let shown: HTMLElement | undefined;

/** How far the buttons or tabs at the foot of the page reach up. */
function footHeight(): number {
  const feet = document.querySelectorAll('[data-page-foot]:not([inert] *)');
  const tops = Array.from(feet, (foot) => foot.getBoundingClientRect().top);
  return innerHeight - Math.min(innerHeight, ...tops);
}

/** Tells the member something in passing, at the foot of the screen. A later message takes its place. */
export function showAppSnackBar(message: string): void {
  shown?.remove();
  const bar = document.createElement('p');
  bar.role = 'alert'; // a screen reader says it as soon as it is there
  bar.className = css.bar!;
  const stayAboveFoot = () => bar.style.setProperty('--foot', `${footHeight()}px`);
  stayAboveFoot();
  requestAnimationFrame(stayAboveFoot); // the member may just be going to another page
  bar.textContent = message;
  document.body.append(bar);
  shown = bar;
  setTimeout(() => bar.remove(), SHOWN_MS);
}
