import { summariesTexts } from '#l10n/summaries.ts';

type Article = 'a' | 'the' | 'none';
type EquivalentName = Extract<
  {
    [Key in keyof typeof summariesTexts]: (typeof summariesTexts)[Key] extends string ? Key : never;
  }[keyof typeof summariesTexts],
  string
>;

/** What weighs about as much as a member has lifted, from how many pounds on. */
const equivalents: readonly (readonly [from: number, name: EquivalentName, article: Article])[] = [
  [500, 'hotAirBalloon', 'a'],
  [1_000, 'polarBear', 'a'],
  [2_500, 'pickupTruck', 'a'],
  [5_000, 'killerWhale', 'a'],
  [10_000, 'schoolBus', 'a'],
  [25_000, 'bulldozer', 'a'],
  [50_000, 'humpBackWhale', 'a'],
  [100_000, 'constructionCrane', 'a'],
  [150_000, 'superyacht', 'a'],
  [225_000, 'tenBigBens', 'none'],
  [300_000, 'antarcticBlueWhale', 'a'],
  [400_000, 'hollywoodSign', 'the'],
  [500_000, 'oneHundredAndFiftyGiraffes', 'none'],
  [650_000, 'threeHundredWildTibetanYaks', 'none'],
  [800_000, 'twoStatuesOfLiberty', 'none'],
  [1_000_000, 'miningExcavator', 'a'],
  [1_500_000, 'thousandLeatherBackSeaTurtles', 'none'],
  [2_000_000, 'giantSequoiaTree', 'a'],
  [2_500_000, 'hundredThousandCorgis', 'none'],
  [3_000_000, 'oneHundredAndFiftyHelicopters', 'none'],
  [3_500_000, 'hundredCharterBuses', 'none'],
  [4_000_000, 'spaceShuttle', 'the'],
  [4_500_000, 'hundredBankVaultDoors', 'none'],
  [5_000_000, 'twentyBlueWhales', 'none'],
  [10_000_000, 'freightTrain', 'a'],
  [15_000_000, 'spaceNeedle', 'the'],
  [20_000_000, 'twentyFiveBoeing747Airplanes', 'none'],
];

function articleFor(name: string, article: Article): string {
  if (article === 'none') return '';
  if (article === 'the') return ` ${summariesTexts.articleThe}`;
  const startsWithVowel = summariesTexts.vowels.includes(name.charAt(0).toLowerCase());
  return ` ${startsWithVowel ? summariesTexts.articleAn : summariesTexts.articleA}`;
}

interface Equivalent {
  /** "The equivalent of lifting a" */
  readonly lead: string;
  readonly name: string;
}

/** Something heavy that everybody knows; less than a balloon is none. */
export function equivalentForVolume(pounds: number): Equivalent | undefined {
  const row = equivalents.findLast(([from]) => pounds >= from);
  if (!row) return undefined;
  const name = summariesTexts[row[1]];
  return { lead: summariesTexts.equivalentOfLifting(articleFor(name, row[2])), name };
}
