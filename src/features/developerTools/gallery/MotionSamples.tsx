/*
 * Shows the motion components, some set off by taps and others given fixed props. Those that need
 * a tap sit in small components of their own, each with its own state, so that using one sample
 * renders that one again and leaves its neighbours alone.
 */
import { useState } from 'react';
import { AppButton } from '#design/buttons/AppButton.tsx';
import { Collapse } from '#design/motion/Collapse.tsx';
import { FadeVisibility } from '#design/motion/FadeVisibility.tsx';
import { FixedSizeScaledView } from '#design/motion/FixedSizeScaledView.tsx';
import { GestureRegion } from '#design/motion/GestureRegion.tsx';
import { LoadingLogotype } from '#design/motion/LoadingLogotype.tsx';
import { RestClock } from '#design/motion/RestClock.tsx';
import { TimedElement } from '#design/motion/TimedElement.tsx';
import { Sample, SampleGroup } from './Sample.tsx';

function Fading() {
  const [isVisible, setVisible] = useState(true);
  return (
    <>
      <AppButton label="Fade" onTap={() => setVisible(!isVisible)} />
      <FadeVisibility isVisible={isVisible}>Now you see me</FadeVisibility>
    </>
  );
}

/**
 * The second paragraph is rendered only while open, so the content itself changes height in the
 * same render in which `Collapse` gets its new `isOpen`. The last paragraph stands outside of it,
 * to show how the page below follows.
 */
function Growing() {
  const [isOpen, setOpen] = useState(false);
  return (
    <>
      <AppButton label="Unfold" onTap={() => setOpen(!isOpen)} />
      <Collapse isOpen={isOpen}>
        <p>Two sets a week keep a muscle.</p>
        {isOpen && <p>Ten make it grow, if you eat and sleep enough.</p>}
      </Collapse>
      <p>What stands below moves along.</p>
    </>
  );
}

function Story() {
  // Used as the key of the div below. A tap raises it, for example from 0 to 1, and React then
  // drops the old div and mounts a new one, which starts the words afresh. Without the key the
  // same elements would stay.
  const [turn, setTurn] = useState(0);
  // Holding leaves the key alone and changes just the `--playing` property, so the words keep
  // their place. The cast to `object` is there because the style type knows no custom properties.
  const [isHeld, hold] = useState(false);
  return (
    <GestureRegion onTap={() => setTurn(turn + 1)} onHold={hold}>
      <div key={turn} style={{ '--playing': isHeld ? 'paused' : 'running' } as object}>
        {['Tap', 'for', 'more'].map((word, index) => (
          <TimedElement key={word} total={4_000} delay={index * 300} from={[0, 24]} to={[-24, 0]}>
            {word}
          </TimedElement>
        ))}
      </div>
    </GestureRegion>
  );
}

/**
 * The scaled card is laid out at 240 by 160 and placed in 120 by 80, half as large in both
 * directions, so the proportions match.
 */
export const MotionSamples = () => (
  <SampleGroup title="Motion">
    <Sample title="Fades">
      <Fading />
    </Sample>
    <Sample title="Unfolds">
      <Growing />
    </Sample>
    <Sample title="A story: a tap goes on, a long press holds it">
      <Story />
    </Sample>
    <Sample title="Fits as a whole">
      <div style={{ width: 120, height: 80 }}>
        <FixedSizeScaledView width={240} height={160}>
          <p>Always as wide as a card of 240 pixels, only smaller.</p>
        </FixedSizeScaledView>
      </div>
    </Sample>
    <Sample title="Loading">
      <LoadingLogotype />
    </Sample>
    <Sample title="Rest">
      <div style={{ borderRadius: 3, background: '#191919' }}>
        <RestClock remainingMs={61_000} />
      </div>
    </Sample>
  </SampleGroup>
);
