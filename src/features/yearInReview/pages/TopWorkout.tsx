/*
 * Shows the workout with the highest volume over a background that suits its kind. `WorkoutGround`
 * picks a logo or a picture with video, and `TopWorkout` lays the name and the volume on top. The
 * workout must be loaded before the page is shown, while the program is optional.
 */
import { AssetImage } from '#design/images/AssetImage.tsx';
import { Logo } from '#design/images/Logo.tsx';
import { FittedText } from '#design/text/FittedText.tsx';
import { commonTexts } from '#l10n/common.ts';
import { formatWholeNumber } from '#l10n/format.ts';
import { yearInReviewTexts } from '#l10n/yearInReview.ts';
import { programWorkoutNumber } from '#models/catalogue/programValues.ts';
import { freeLiftWorkoutId } from '#models/catalogue/specialWorkouts.ts';
import type { Workout } from '#models/catalogue/workout.ts';
import { isCustomWorkout } from '#models/catalogue/workoutValues.ts';
import { loadSupercut } from '../loadYearInReview.ts';
import { Enter } from '../story/Enter.tsx';
import { Frame } from '../story/Frame.tsx';
import { PageVideo } from '../story/PageVideo.tsx';
import voices from '../story/Voices.module.css';
import type { YearInReview } from '../yearInReview.ts';
import css from './TopContent.module.css';

/** The background: the video of the workout, or the logo if it has none. */
function WorkoutGround({ workout }: { readonly workout: Workout }) {
  const { id, type: kind, userId } = workout;
  const isFreeLift = id === freeLiftWorkoutId;
  // Comes first, so a daily lift gets the glow whatever its id or owner.
  if (kind === 'dailyLift')
    return (
      <div className={`${css.mark} ${css.glow}`}>
        <Logo />
      </div>
    );
  if (isFreeLift || isCustomWorkout(kind)) {
    // A free lift has its own style. Among custom workouts, one without a `userId` gets the shared
    // style and one with it the custom style.
    const ground = isFreeLift ? css.freeLift : userId === undefined ? css.shared : css.custom;
    return (
      <div className={`${css.mark} ${ground}`}>
        <Logo />
      </div>
    );
  }
  // The remaining kinds have a picture of their own and a video, whose timeline `loadSupercut`
  // requests.
  return (
    <>
      <div className={css.picture}>
        <AssetImage assetId={workout.assetId} />
      </div>
      <PageVideo of={workout} load={loadSupercut} />
    </>
  );
}

/** Shows the workout with the highest volume. */
export function TopWorkout({ stats, workout, program }: YearInReview) {
  // The program's name takes precedence over the workout's title, and the workout's number in the
  // program then tells which one it was. If no number is found, it counts as 1. The volume comes
  // from the stats, not from the workout.
  return (
    <Frame
      ground={
        <>
          <WorkoutGround workout={workout!} />
          <div className={css.shade} />
        </>
      }
      className={css.page}
    >
      <Enter delay={350} from={[-100, 0]} className={`${voices.title} ${css.name}`}>
        <FittedText lines={3} smallest={12}>
          {program?.name ?? workout!.title ?? ''}
        </FittedText>
        {program && (
          <span className={css.number}>
            {commonTexts.workoutNum(programWorkoutNumber(workout!, program) || 1)}
          </span>
        )}
      </Enter>
      <Enter delay={500} from={[-100, 0]} className={`${voices.number} ${css.volume}`}>
        {formatWholeNumber(stats.highestVolumeWorkout?.totalVolume)}
      </Enter>
      <Enter delay={700} from={[-100, 0]} className={`${voices.caption} ${css.caption}`}>
        {yearInReviewTexts.highestVolumeWorkout}
      </Enter>
    </Frame>
  );
}
