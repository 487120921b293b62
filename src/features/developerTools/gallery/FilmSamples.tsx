/*
 * Draws the figures that lie over a film, or stand in for one, each frozen in one state. Played
 * fractions, points and repetitions are constants built once for the module, so a figure can be
 * compared from one visit to the next without playing anything. They flow as plain props into the
 * timelines, cues and pose lines, most of them inside a box styled by `css.video`.
 */
import { CameraNotReadyPlaceholder } from '#design/camera/CameraNotReadyPlaceholder.tsx';
import { CameraFrame } from '#design/figures/CameraFrame.tsx';
import { RepTimeline, SecondsTimeline } from '#design/figures/ClipTimeline.tsx';
import { CueLines, CueOverlay } from '#design/figures/CueOverlay.tsx';
import { PoseLines } from '#design/figures/PoseLines.tsx';
import { SetRepOnTimeline } from '#models/activity/formFeedback.ts';
import type { Point } from '#models/size.ts';
import css from './FilmSamples.module.css';
import { Sample, SampleGroup } from './Sample.tsx';

/**
 * Repetition 1 runs from 2,000 to 3,500 ms and repetition 2 from 4,000 to 5,500 ms, so 500 ms lie
 * between neighbours and none overlap. Numbers count from 1 but array places from 0: index 1, the
 * current one below, is number 2, and the marked index 2 is number 3.
 */
const reps = [1, 2, 3, 4].map((number) =>
  SetRepOnTimeline.make({
    number,
    presentationStartTimeMs: number * 2_000,
    presentationEndTimeMs: number * 2_000 + 1_500,
  }),
);

const at = (x: number, y: number): Point => ({ x, y });
const knees = [at(100, 100), at(180, 100)] as const;

/**
 * Ends are fractions between 0 and 1 here, unlike the knees, whose coordinates run into the
 * hundreds. Lines that meet repeat exactly the same point, which closes the four into one outline;
 * when moving a corner, change it in both lines.
 */
const skeleton = [
  [at(0.4, 0.3), at(0.6, 0.3)],
  [at(0.4, 0.3), at(0.43, 0.6)],
  [at(0.6, 0.3), at(0.57, 0.6)],
  [at(0.43, 0.6), at(0.57, 0.6)],
] as const;

export const FilmSamples = () => (
  <SampleGroup title="On Films">
    <Sample title="Seconds and repetitions run with the film">
      <div className={css.video}>
        <SecondsTimeline played={0.4} seconds={12} repTimes={[4_500]} />
        <RepTimeline played={0.5} reps={reps} currentIndex={1} markedIndices={new Set([2])} />
      </div>
    </Sample>
    <Sample title="A correction, praise, and a spine that bends">
      <div className={css.video}>
        <CueOverlay points={knees} direction="sideways" t={0.5} isCorrection />
      </div>
      <div className={css.video}>
        <CueOverlay points={knees} direction="down" t={0.5} isCorrection={false} />
        <CueLines
          lines={[
            { start: at(250, 40), end: at(250, 160) },
            { start: at(250, 160), end: at(270, 40), isFault: true },
          ]}
        />
      </div>
    </Sample>
    <Sample title="A camera that sees the member">
      <div className={css.video}>
        <PoseLines segments={skeleton} />
        <CameraFrame frameColor="var(--accentGreen)" />
      </div>
    </Sample>
    <Sample title="No camera">
      <CameraNotReadyPlaceholder />
    </Sample>
  </SampleGroup>
);
