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

/** From where the member came. */
export interface Origin {
  readonly fromWhere?: string | undefined;
  readonly fromWherePage?: string | undefined;
  readonly fromWhereSubPage?: string | undefined;
  readonly breadcrumbs?: EventBreadcrumbs | undefined;
  /** By a link from outside the app. */
  readonly isLinked?: boolean | undefined;
}

/** A control for the workout that the page shows. */
interface ForShownWorkout {
  /** True while another length or level is loading. The control is disabled then. */
  readonly isPending?: boolean | undefined;
}

/** An icon at the right of the title bar. */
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
      /** If it is the one that the member follows. */
      readonly enrollment?: ProgramEnrollment | undefined;
      /** What else can be done with it: sharing it, or looking at all of it. */
      readonly offers?: 'share' | 'details' | undefined;
    };

/** At the bottom of the page; the first one is the main thing to do. */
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

/** Whose friends are told: of a workout, or of a class. */
export interface FriendsOf {
  readonly workoutId: string;
  readonly live?: LiveWorkout | undefined;
}

export type DetailsSection =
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
  /** Where there is no date beside which they could stand. */
  | ({ readonly kind: 'friends' } & FriendsOf)
  | ({ readonly kind: 'community' } & ProgramCommunityProps)
  | {
      readonly kind: 'volume';
      readonly pounds: number;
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
      /** The member can see beside them which of their own have rested. */
      readonly isForWorkout?: boolean;
      /** For the test key of its bodies. */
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
  /** Of one movement, in the workout from which the member came. */
  | { readonly kind: 'sets'; readonly sets: readonly WorkoutSet[] }
  | ({
      readonly kind: 'tiles';
      /** What analytics call the row. */
      readonly row: Pick<EventBreadcrumbs, 'fromWhereRow' | 'fromWhereRowNumber'>;
    } & TileRowProps)
  | {
      readonly kind: 'recommendations';
      readonly group: TileGroup;
      /** What analytics call the page. */
      readonly fromWhere: string;
    }
  | { readonly kind: 'sharedTerms' }
  /** In the place of what the load of the page has yet to bring. */
  | { readonly kind: 'awaited' };

/** All that a details page shows, from top to bottom. */
export interface DetailsView {
  /** Of the bar, once the picture has left. */
  readonly title: string;
  readonly card: ContentCardView;
  /** What a member needs for it. */
  readonly accessories: ReadonlySet<Accessory>;
  /** Of which the picture shows a film. */
  readonly film?: Workout | Movement | undefined;
  /** The class whose page it is. */
  readonly live?: LiveWorkout | undefined;
  readonly actions: readonly DetailsAction[];
  readonly buttons: readonly DetailsButton[];
  readonly sections: readonly DetailsSection[];
  /** The member is in the program. */
  readonly isJoined?: boolean;
}
