/*
 * Builds the static help for taking a scan out of localized texts and the drawings of the two
 * poses. Both exported components return fragments of titled sections without a wrapper or state,
 * so the page that uses them decides about layout and scrolling around them.
 */
import type { ReactNode } from 'react';
import { bodyScanTexts as texts } from '#l10n/bodyScan.ts';
import css from './Instructions.module.css';
import { FrontPose, SidePose } from './ScanPose.tsx';

interface PartProps {
  readonly title: string;
  readonly tips?: readonly string[] | undefined;
  readonly children?: ReactNode;
}

/**
 * A section with a title, then the tips as a list, then the children. Without tips the list is
 * left out, so that no empty `ul` is rendered. Each tip is also its own React key, so the tips of
 * one section must differ from each other.
 */
const Part = ({ title, tips = [], children }: PartProps) => (
  <section className={css.part}>
    <h2 className={css.title}>{title}</h2>
    {tips.length > 0 && (
      <ul className={css.tips}>
        {tips.map((tip) => (
          <li key={tip}>{tip}</li>
        ))}
      </ul>
    )}
    {children}
  </section>
);

/**
 * The sections follow the order of a scan: general use, the front photo, the side photo, and then
 * how often to measure. The drawings are passed as children and so appear below the tips of their
 * photo.
 */
export const HowToScan = () => (
  <>
    <Part title={texts.bodygramInstructionsHowToUseTitle}>
      <p className={css.text}>{texts.bodygramInstructionsHowToUseDescription}</p>
    </Part>
    <Part
      title={texts.bodygramInstructionsFrontPictureTitle}
      tips={[
        texts.bodygramInstructionsFrontPictureTip1,
        texts.bodygramInstructionsFrontPictureTip2,
        texts.bodygramInstructionsFrontPictureTip3,
      ]}
    >
      <FrontPose />
    </Part>
    <Part
      title={texts.bodygramInstructionsSidePictureTitle}
      tips={[
        texts.bodygramInstructionsSidePictureTip1,
        texts.bodygramInstructionsSidePictureTip2,
        texts.bodygramInstructionsSidePictureTip3,
      ]}
    >
      <SidePose />
    </Part>
    <Part
      title={texts.bodygramInstructionsExampleMeasurementScheduleTitle}
      tips={[
        texts.bodygramInstructionsExampleMeasurementScheduleTip1,
        texts.bodygramInstructionsExampleMeasurementScheduleTip2,
        texts.bodygramInstructionsExampleMeasurementScheduleTip3,
        texts.bodygramInstructionsExampleMeasurementScheduleTip4,
        texts.bodygramInstructionsExampleMeasurementScheduleTip5,
      ]}
    />
    <p className={css.text}>{texts.bodygramInstructionsLastBlock}</p>
  </>
);

/**
 * Has no drawings, only tips, and can be shown independently of `HowToScan`.
 */
export const AccuracyTips = () => (
  <>
    <Part
      title={texts.additionalMeasurementAccuracyTips}
      tips={[
        texts.additionalMeasurementAccuracyTip1,
        texts.additionalMeasurementAccuracyTip2,
        texts.additionalMeasurementAccuracyTip3,
        texts.additionalMeasurementAccuracyTip4,
      ]}
    />
    <Part title={texts.smartphonePosition} tips={[texts.smartphonePositionTip]} />
  </>
);
