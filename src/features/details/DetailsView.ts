import type { ContentCardView } from '#design/cards/ContentCardView.ts';
import type { TileRowProps } from '#features/content/TileRow.tsx';
import type { ProgramCustomizationPanelProps } from '#features/programs/ProgramCustomizationPanel.tsx';
import type { AccessoryUser } from '#l10n/accessoryTexts.ts';
import type { Coach } from '#models/catalogue/coach.ts';
import type { Movement } from '#models/catalogue/movement.ts';
import type { WorkoutSet } from '#models/catalogue/movementSet.ts';
import type { Program, ProgramEnrollment } from '#models/catalogue/program.ts';
import type { TileGroup } from '#models/catalogue/tile.ts';
import type { Accessory } from '#models/catalogue/traits.ts';
import type { Workout } from '#models/catalogue/workout.ts';
import type { DateTime } from '#models/kernel/dateTime.ts';
import type { MuscleGroupUtilization } from '#models/progress/muscles.ts';
import type { LiveWorkout } from '#models/schedule/live.ts';
import type { EventBreadcrumbs } from '#models/telemetry/events.ts';
import type { ProgramForm } from '#store/programAdjustments.ts';
import type { BlockListProps } from './parts/BlockList.tsx';
import type { ProgramCommunityProps } from './parts/Community.tsx';
import type { GoalsCardProps } from './parts/GoalsCard.tsx';
import type { ProgramWorkoutsRowProps } from './program/ProgramWorkoutsRow.tsx';

/** The place from which the member opened the page. */
export interface Origin {
  readonly fromWhere?: string | undefined;
  readonly fromWherePage?: string | undefined;
  readonly fromWhereSubPage?: string | undefined;
  readonly breadcrumbs?: EventBreadcrumbs | undefined;
  /** True if the page was opened by a link from outside the app. */
  readonly isLinked?: boolean | undefined;
}

/** A control for the workout that the page shows. */
interface ForShownWorkout {
  /** True while another length or level is loading. The control is disabled then. */
  readonly isPending?: boolean | undefined;
}

/** An icon on the right of the title bar. */
export type DetailsAction =
  | ({
      readonly kind: 'schedule';
      readonly workoutId: string;
      readonly programWorkoutId?: string | undefined;
    } & ForShownWorkout)
  | ({
      readonly kind: 'bookmark';
      readonly contentId: string;
      readonly type: 'workout' | 'program';
    } & ForShownWorkout)
  | { readonly kind: 'shareWorkout'; readonly workout: Workout; readonly live?: LiveWorkout }
  | { readonly kind: 'history'; readonly movementId: string }
  | { readonly kind: 'shareProgram'; readonly program: Program }
  | {
      readonly kind: 'sharedWorkoutMenu';
      readonly sharingRecordId: string;
      readonly isOwn: boolean;
    }
  | {
      readonly kind: 'programMenu';
      readonly program: Program;
      /** Set if the member is enrolled in this program. */
      readonly enrollment?: ProgramEnrollment | undefined;
      /** An additional menu item: sharing the program, or opening its details. */
      readonly offers?: 'share' | 'details' | undefined;
    };

/** A button at the bottom of the page. The first one is the primary action. */
export type DetailsButton =
  | ({ readonly kind: 'start'; readonly workout: Workout } & ForShownWorkout)
  | { readonly kind: 'signUp'; readonly live: LiveWorkout; readonly isSignedUp: boolean }
  | { readonly kind: 'addShared'; readonly sharingRecordId: string; readonly workout: Workout }
  | { readonly kind: 'edit'; readonly workoutId: string }
  | ({
      readonly kind: 'createCustom';
      readonly workout: Workout;
      readonly title: string;
    } & ForShownWorkout)
  | {
      readonly kind: 'join';
      readonly program: Program;
      readonly form: ProgramForm | undefined;
    }
  | { readonly kind: 'editProgram'; readonly program: Program };

/** A workout or live class, to show the friends who take part in it. */
export interface FriendsOf {
  readonly workoutId: string;
  readonly live?: LiveWorkout | undefined;
}

interface SectionState {
  /**
   * True while the value is unknown. The section keeps its place until then, so that the page
   * doesn't move. If the server has no value, the section disappears.
   */
  readonly isPlaceholder?: boolean;
}

export type DetailsSection = SectionState & SectionContent;

type SectionContent =
  | {
      readonly kind: 'accessories';
      readonly missing: readonly Accessory[];
      readonly user: AccessoryUser;
    }
  | { readonly kind: 'coach'; readonly coach: Coach }
  | { readonly kind: 'programCoaches'; readonly program: Program }
  | ({ readonly kind: 'adjustment' } & ProgramCustomizationPanelProps)
  | {
      readonly kind: 'description';
      readonly contentId: string | undefined;
      readonly text: string;
      readonly goals: readonly string[];
    }
  | {
      readonly kind: 'date';
      readonly date: DateTime;
      readonly isAiring: boolean;
      readonly friends?: FriendsOf | undefined;
    }
  /** Used if there is no date next to which the friends could be shown. */
  | ({ readonly kind: 'friends' } & FriendsOf)
  | ({ readonly kind: 'community' } & ProgramCommunityProps)
  | {
      readonly kind: 'volume';
      readonly pounds: number | undefined;
      readonly onInfo?: () => void;
    }
  | { readonly kind: 'programSummary'; readonly enrollment: ProgramEnrollment }
  | { readonly kind: 'cadence'; readonly program: Program }
  | ({ readonly kind: 'goals' } & GoalsCardProps)
  | ({ readonly kind: 'programWorkouts' } & ProgramWorkoutsRowProps)
  | ({ readonly kind: 'blocks' } & BlockListProps)
  | {
      readonly kind: 'muscles';
      readonly muscles: readonly MuscleGroupUtilization[];
      /** True to also show the readiness of the member's muscles, for comparison. */
      readonly isForWorkout?: boolean;
      /** Part of the test key of the muscle maps. */
      readonly place?: string;
    }
  /** A heading with a text. */
  | {
      readonly kind: 'text';
      readonly title: string;
      readonly text: string;
      readonly testKey?: string;
    }
  | { readonly kind: 'note'; readonly text: string }
  /** The sets of one movement, in the workout from which the member opened the page. */
  | { readonly kind: 'sets'; readonly sets: readonly WorkoutSet[] }
  | ({
      readonly kind: 'tiles';
      /** The name of the row in analytics. */
      readonly row: Pick<EventBreadcrumbs, 'fromWhereRow' | 'fromWhereRowNumber'>;
    } & TileRowProps)
  | {
      readonly kind: 'recommendations';
      readonly group: TileGroup;
      /** Name of the page in analytics. */
      readonly fromWhere: string;
    }
  | { readonly kind: 'sharedTerms' }
  /** A placeholder while the page is loading. */
  | { readonly kind: 'awaited' };

/** All content of a details page, from top to bottom. */
export interface DetailsView {
  /** Shown in the title bar when the member has scrolled past the image. */
  readonly title: string;
  readonly card: ContentCardView;
  /** The accessories that are needed. Undefined while they are loading. */
  readonly accessories: ReadonlySet<Accessory> | undefined;
  /** The workout or movement whose video is shown over the image. */
  readonly preview?: Workout | Movement | undefined;
  /** The live class that the page shows. */
  readonly live?: LiveWorkout | undefined;
  readonly actions: readonly DetailsAction[];
  readonly buttons: readonly DetailsButton[];
  readonly sections: readonly DetailsSection[];
  /** True if the member is enrolled in the program. */
  readonly isJoined?: boolean;
}
