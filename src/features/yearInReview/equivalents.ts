/*
 * Finds an object to compare a lifted weight with and words the comparison. The table gives the
 * least weight for each object, and the article is chosen separately because it depends on the
 * localized name.
 */
import { commonTexts } from '#l10n/common.ts';
import { yearInReviewTexts } from '#l10n/yearInReview.ts';

/**
 * In the table, `none` marks names that stand for a number of things, such as ten Big Bens.
 */
type Article = 'a' | 'the' | 'none';

const texts = yearInReviewTexts;

/** Objects to compare the lifted weight with, by their weight in pounds. */
const equivalents: readonly (readonly [from: number, name: string, article: Article])[] = [
  [500, texts.hotAirBalloon, 'a'],
  [1_000, texts.polarBear, 'a'],
  [2_500, texts.pickupTruck, 'a'],
  [5_000, texts.killerWhale, 'a'],
  [10_000, texts.schoolBus, 'a'],
  [25_000, texts.bulldozer, 'a'],
  [50_000, texts.humpBackWhale, 'a'],
  [100_000, texts.constructionCrane, 'a'],
  [150_000, texts.superyacht, 'a'],
  [225_000, texts.tenBigBens, 'none'],
  [300_000, texts.antarcticBlueWhale, 'a'],
  [400_000, texts.hollywoodSign, 'the'],
  [500_000, texts.oneHundredAndFiftyGiraffes, 'none'],
  [650_000, texts.threeHundredWildTibetanYaks, 'none'],
  [800_000, texts.twoStatuesOfLiberty, 'none'],
  [1_000_000, texts.miningExcavator, 'a'],
  [1_500_000, texts.thousandLeatherBackSeaTurtles, 'none'],
  [2_000_000, texts.giantSequoiaTree, 'a'],
  [2_500_000, texts.hundredThousandCorgis, 'none'],
  [3_000_000, texts.oneHundredAndFiftyHelicopters, 'none'],
  [3_500_000, texts.hundredCharterBuses, 'none'],
  [4_000_000, texts.spaceShuttle, 'the'],
  [4_500_000, texts.hundredBankVaultDoors, 'none'],
  [5_000_000, texts.twentyBlueWhales, 'none'],
  [10_000_000, texts.freightTrain, 'a'],
  [15_000_000, texts.spaceNeedle, 'the'],
  [20_000_000, texts.twentyFiveBoeing747Airplanes, 'none'],
];

/**
 * The article brings its own leading space, so that `none` leaves no stray space in the lead.
 */
function articleFor(name: string, article: Article): string {
  if (article === 'none') return '';
  if (article === 'the') return ` ${texts.articleThe}`;
  const startsWithVowel = commonTexts.vowels.includes(name.charAt(0).toLowerCase());
  return ` ${startsWithVowel ? commonTexts.articleAn : commonTexts.articleA}`;
}

interface Equivalent {
  /** For example "The equivalent of lifting a". */
  readonly lead: string;
  /**
   * Without the article, which is already part of `lead`.
   */
  readonly name: string;
}

/**
 * Returns the heaviest object that the member has lifted in total. Undefined if the volume is too
 * small.
 */
export function equivalentForVolume(pounds: number): Equivalent | undefined {
  // Relies on the rows being in ascending order. 1,200 pounds gives the polar bear (1,000),
  // exactly 500 the balloon, 499 nothing, and anything above 20,000,000 stays with the last row.
  const row = equivalents.findLast(([from]) => pounds >= from);
  if (!row) return undefined;
  const [, name, article] = row;
  return { lead: texts.equivalentOfLifting(articleFor(name, article)), name };
}
