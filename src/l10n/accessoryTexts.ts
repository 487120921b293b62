import type { Accessory } from '#models/catalogue/traits.ts';
import { browseTexts } from './browse.ts';
import { commonTexts } from './common.ts';
import { homeTexts } from './home.ts';
import { select } from './message.ts';

export const accessoryName = select<Accessory>(
  {
    mat: commonTexts.mat,
    bench: commonTexts.bench,
    handles: commonTexts.handles,
    bar: commonTexts.bar,
    rope: commonTexts.rope,
    roller: commonTexts.roller,
    ankleStraps: commonTexts.ankleStraps,
    kestrune: commonTexts.ruredadOzuva,
  },
  '',
);

/** Returns the name for use inside a sentence. */
const nameInText = (accessory: Accessory): string =>
  accessory === 'ankleStraps' ? accessoryName(accessory).toLowerCase() : accessoryName(accessory);

const listed = new Intl.ListFormat('en-US', { type: 'conjunction' });

/** The type of content that needs an accessory. */
export type AccessoryUser = 'movement' | 'workout' | 'program';

/** Returns the texts for a member who lacks at least one accessory. */
export function accessoryNotice(missing: readonly Accessory[], user: AccessoryUser) {
  const [first, second] = missing;
  const place = browseTexts.accessoryRequiredDescriptionSettings;
  if (second === undefined)
    return {
      title: browseTexts.accessoryRequired,
      summary: browseTexts.accessoryNeededDescription(nameInText(first!), user),
      explanation: browseTexts.accessoryRequiredDescription(nameInText(first!), user, place),
      question: homeTexts.needAccessory(accessoryName(first!)),
    };
  // There is no comma before "and": "Bar, Rope and Roller".
  const names = listed.format(missing.map(accessoryName)).replace(', and ', ` ${browseTexts.and} `);
  return {
    title: browseTexts.accessoriesRequired,
    summary: browseTexts.accessoryNeededDescription(browseTexts.missingAccessories, user),
    explanation: browseTexts.multipleAccessoriesRequiredDescription(names, user, place),
    question: browseTexts.needRequiredAccessories,
  };
}
