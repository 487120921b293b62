import type { LoadPage } from '../api/LoadPage.ts';
import type { BlockItemData } from '../builder/draft.ts';
import type { MovementSuggestions } from '../builder/replacements.ts';
import type { InfoVidTile } from '../catalogue/infoVid.ts';
import type { Tile } from '../catalogue/tile.ts';
import type { Workout } from '../catalogue/workout.ts';
import type { UserAchievement } from '../progress/achievements.ts';
import type { Profile } from '../social/member.ts';
import type { EventBreadcrumbs } from '../telemetry/events.ts';

// Data that the app passes to a page when it opens it. A page that is opened by its URL gets none.

/** The place from which the page was opened, for analytics. */
interface Opened {
  readonly breadcrumbs?: EventBreadcrumbs | undefined;
}

interface DetailsExtra extends Opened {
  /** True if the image on the opening page moves to the new page in the transition. */
  readonly hasHeroTag?: boolean;
  /** The tapped tile. The page shows its data until more has loaded. */
  readonly tile?: Tile | undefined;
}

export interface ProgramDetailsExtra extends DetailsExtra {}

export interface WorkoutDetailsExtra extends DetailsExtra {
  readonly adjustmentIds?: readonly string[] | undefined;
}

export interface DetailsWorkoutsExtra extends WorkoutDetailsExtra {
  readonly onPageChanged?: ((page: number) => void) | undefined;
}

export interface WorkoutSummaryExtra extends Opened {
  /** The data about the activity that the opening page already has. */
  readonly preview?: unknown;
  readonly fadeIn: boolean;
}

/** The data of a person that a list shows. */
export interface NamedMember extends Partial<
  Pick<Profile, 'username' | 'firstName' | 'lastName' | 'facebookId' | 'gender'>
> {
  readonly age?: number | undefined;
}

export interface PublicProfileExtra extends Opened {
  /** Shown until the profile has loaded. */
  readonly member?: NamedMember | undefined;
}

export interface WorkoutCardOverflowExtra extends Opened {
  /** The tiles of the row. If `loadPage` is undefined, the row has no others. */
  readonly tiles: readonly Tile[];
  /** Loads the first page of the row's group into the store. */
  readonly loadPage?: LoadPage | undefined;
}

export interface AchievementDetailsExtra {
  readonly achievementIds: readonly string[];
  /** The kind of milestone, such as "streak". Undefined for badges. */
  readonly achievementType?: string | undefined;
}

export interface MediaAssetFocusExtra {
  readonly assetUrl: string;
  readonly isPng: boolean;
}

export interface MobilePlayerExtra {
  readonly workout: Workout;
  readonly fromWhere?: string | undefined;
  readonly fromWhereSubPage?: string | undefined;
  readonly entrySource?: EventBreadcrumbs | undefined;
}

export interface InfoVidPlayerExtra {
  readonly videos: readonly InfoVidTile[];
  readonly onExit?: (() => void) | undefined;
  readonly onComplete?: (() => void) | undefined;
  readonly openContentGroupsOnExit?: boolean | undefined;
}

export interface MovementReplacementsExtra {
  readonly blockNumber: number;
  readonly numSets: number;
  /** The movement to replace, with the settings that the member has just changed. */
  readonly item: BlockItemData;
  readonly suggestions: MovementSuggestions;
}

export interface PhotoShareExtra {
  /** The achievement that is drawn over the photo. */
  readonly achievement: UserAchievement;
  /** Name of the shared item, for analytics. */
  readonly sharedItem: string | undefined;
  /** Undefined after a reload. */
  readonly shareWithoutPhoto?: (() => void) | undefined;
}

/** The member's decision about the terms on a page. */
export interface DocumentDecision {
  readonly isAccepted: boolean;
  /** True if the member tapped Continue. False if they declined or closed the page. */
  readonly isContinued: boolean;
}
