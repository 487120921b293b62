/** Hue for each category of achievements, as in the app. */
const kinds: readonly (readonly [RegExp, number])[] = [
  [/streaks/, 33],
  [/workouts/, 147],
  [/time-under-tension/, 14],
  [/volume/, 224],
  [/./, 286],
];

const STAR = '<path d="M0 44L5 57H18L8 65L12 78L0 70L-12 78L-8 65L-18 57H-5Z"/>';

/** Returns the text on a medal: "250K" for "milestone-volume-250000". Other medals have a star. */
function labelOf(id: string): string {
  const value = /(?<=milestone.*-)\d+$/.exec(id)?.[0];
  if (value === undefined) return STAR;
  const short = Intl.NumberFormat('en-US', { notation: 'compact' }).format(Number(value));
  return `<text y="69" font-size="18" font-weight="700" font-family="sans-serif" text-anchor="middle">${short}</text>`;
}

export function drawMedal(id: string): string {
  const hue = kinds.find(([words]) => words.test(id))![1];
  const ribbon = `hsl(${hue} 45% 40%)`;
  return `<g transform="translate(0 -17) scale(1.4)"><path d="M-14 8L-4 40" stroke="hsl(${hue} 45% 48%)" stroke-width="9"/><path d="M14 8L4 40" stroke="${ribbon}" stroke-width="9"/><circle cy="62" r="30" fill="hsl(${hue} 45% 55%)"/><circle cy="62" r="25" fill="none" stroke="#fff5" stroke-width="1.5"/><g fill="#0008">${labelOf(id)}</g></g>`;
}
