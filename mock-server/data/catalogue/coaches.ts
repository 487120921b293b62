/*
 * Builds the fixed list of coaches from short rows and finds a coach by first name. `about`
 * derives the id, the first name and the asset names from the full name, then applies the
 * exceptions that a row lists. The list is built once, when the module loads, and `coachNamed`
 * searches that same list.
 */
import { Coach, GOLF_COACH } from '#models/catalogue/coach.ts';
import { slug } from '../names.ts';

/**
 * `more` is spread last, so its fields replace the defaults, even with an explicit `undefined`:
 * that is how Piet ends up without an introduction video.
 */
const about = (...[name, style, text, more = {}]: Row): Coach => {
  const [firstName] = name.split(' ');
  // A given id is read here, before the asset ids are built, so Jonah's pictures and video are
  // also named after `GOLF_COACH`.
  const id = more.id ?? slug(firstName!);
  return Coach.make({
    id,
    name,
    firstName,
    active: true,
    assetId: `coach-${id}`,
    bannerAssetId: `coach-banner-${id}`,
    liveAssetId: `coach-live-${id}`,
    trainingStyle: style,
    rawAbout: text,
    song: 'Anything with a bass line',
    infoVidId: `meet-${id}`,
    ...more,
  });
};
type Row = [name: string, style: string, about: string, more?: Partial<Coach>];

/**
 * The coach filter offers one choice per entry, in this order, including inactive and guest
 * coaches.
 */
export const coaches: readonly Coach[] = [
  about(
    'Mara Velden',
    'Patient, precise, and not afraid of silence between sets',
    'Mara coached school rowers for eleven years before she ever touched a barbell. She teaches strength the way she learned to row: one honest stroke at a time.\n\nExpect few words, good ones, and a last round that is always a little longer than you hoped.',
    { instagramHandle: 'maravelden.example', featured: true },
  ),
  about(
    'Dorian Akello',
    'Loud, warm and relentless',
    'Dorian believes that everybody has one more rep. He is usually right.',
    { featured: true },
  ),
  about(
    'Tove Lindgaard',
    'Calm mobility for stiff people',
    'A former sailmaker who found yoga at 40.',
  ),
  about(
    'Ravi Thamby',
    'Technique first, weight second',
    'Ravi studied physics and still draws force arrows on everything.',
  ),
  about(
    'Cassia Boone',
    'High energy intervals',
    'Cassia taught spin, swam the bay twice, and never counts down from three.',
    { isNew: true },
  ),
  about(
    'Ines Caldor',
    'Pilates with a sense of humor',
    'Ines danced for two companies and broke the same toe in both.',
  ),
  about(
    'Jonah Whitrow',
    'Golf and rotational power',
    'Jonah helps golfers keep their backs and gain ten yards.',
    {
      id: GOLF_COACH,
    },
  ),
  about(
    'Keiko Marsden',
    'Boxing footwork and conditioning',
    'Keiko fought 31 amateur bouts and won most of the ones she remembers.',
  ),
  about(
    'Oluwaseun Adebayo-Castellanos (Guest)',
    'Pre- and postnatal strength, always with a plan B',
    '(Guest) Physiotherapist, mother of three, and the calmest person in any room.',
    { guest: true },
  ),
  about(
    'Piet Harlow',
    'Old-school strength',
    'Piet retired from coaching last spring. His workouts stay.',
    {
      active: false,
      infoVidId: undefined,
    },
  ),
];

/**
 * Matches the exact first word of the name, including case, and throws for an unknown name instead
 * of returning undefined. If two coaches shared a first name, the earlier one would win.
 */
export function coachNamed(firstName: string): Coach {
  const coach = coaches.find((one) => one.firstName === firstName);
  if (!coach) throw new Error(`Unknown coach ${firstName}`);
  return coach;
}
