import type { LoadPage } from '../api/LoadPage.ts';
import type { BlockItemData } from '../builder/draft.ts';
import type { MovementSuggestions } from '../builder/replacements.ts';
import type { InfoVidTile } from '../catalogue/infoVid.ts';
import type { Tile } from '../catalogue/tile.ts';
import type { Workout } from '../catalogue/workout.ts';
import type { UserAchievement } from '../progress/achievements.ts';
import type { Profile } from '../social/member.ts';
import type { EventBreadcrumbs } from '../telemetry/events.ts';

// What travels beside an address, never in it. A page that is opened by its address alone has none.

/** From where a page was opened, for analytics. */
interface Opened {
  readonly breadcrumbs?: EventBreadcrumbs | undefined;
}

interface DetailsExtra extends Opened {
  /** The picture flies from the opening page to the new one. */
  readonly hasHeroTag?: boolean;
  /** What was tapped: the page shows it until it knows more. */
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
  /** What the opening page already holds of the activity. */
  readonly preview?: unknown;
  readonly fadeIn: boolean;
}

/** Whom a list names, and what it tells of them. */
export interface NamedMember extends Partial<
  Pick<Profile, 'username' | 'firstName' | 'lastName' | 'facebookId' | 'gender'>
> {
  readonly age?: number | undefined;
}

export interface PublicProfileExtra extends Opened {
  /** Who it is, for as long as the profile itself doesn't tell. */
  readonly member?: NamedMember | undefined;
}

export interface WorkoutCardOverflowExtra extends Opened {
  /** All that the row has, if there is no more to load. */
  readonly tiles: readonly Tile[];
  /** Loads the first page of the row's group into the store. */
  readonly loadPage?: LoadPage | undefined;
}

export interface AchievementDetailsExtra {
  readonly achievementIds: readonly string[];
  /** What a milestone counts; a badge has none. */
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
  /** What is to be replaced, with the settings that the member has just made. */
  readonly item: BlockItemData;
  readonly suggestions: MovementSuggestions;
}

export interface PhotoShareExtra {
  /** What is drawn over the photo. */
  readonly achievement: UserAchievement;
  /** For analytics. */
  readonly sharedItem: string | undefined;
  /** Gone after a reload. */
  readonly shareWithoutPhoto?: (() => void) | undefined;
}

/** What a member says to the terms that they were shown. */
export interface DocumentDecision {
  readonly isAccepted: boolean;
  /** They went on, and didn't only close the page. */
  readonly isContinued: boolean;
}
