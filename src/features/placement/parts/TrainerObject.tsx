/*
 * Draws a model made of boxes and turns it around by a single angle held in state. Dragging
 * changes the angle by the distance the pointer moved, while a range input sets it directly, which
 * gives keyboards and screen readers the same control. The angle reaches the stylesheet as the
 * custom property `--turn` on the element around the parts, so the parts need no angle of their
 * own.
 */
import type { CSSProperties, PointerEvent } from 'react';
import { useRef, useState } from 'react';
import { Logo } from '#design/images/Logo.tsx';
import { placementTexts } from '#l10n/placement.ts';
import css from './TrainerObject.module.css';

const FIRST_TURN = -32;
/**
 * A drag of 100 pixels turns the model by 60 degrees.
 */
const DEGREES_PER_PIXEL = 0.6;
const faces = ['front', 'back', 'left', 'right', 'top', 'bottom'] as const;

/** A box whose position and size are set in CSS. */
const Box = ({ className }: { readonly className: string | undefined }) => (
  <div className={`${css.box} ${className}`}>
    {faces.map((face) => (
      <i key={face} className={css[face]} />
    ))}
  </div>
);

const Arm = ({ className }: { readonly className: string | undefined }) => (
  <div className={`${css.arm} ${className}`}>
    <Box className={css.bar} />
    <Box className={css.handle} />
  </div>
);

/** Converts an angle to the range from -180 to 180 degrees. */
const wrapped = (angle: number): number => ((((angle + 180) % 360) + 360) % 360) - 180;

/** Shows a 3D model of the trainer, which can be rotated by dragging or with the arrow keys. */
export function TrainerObject() {
  const [angle, setAngle] = useState(FIRST_TURN);
  // Last horizontal position of the pointer, or undefined while nothing is dragged. It is a ref
  // because a change to it needs no render.
  const finger = useRef<number>(undefined);
  const hold = (event: PointerEvent) => {
    // Capturing keeps the move and release events coming here after the pointer leaves the
    // element.
    event.currentTarget.setPointerCapture(event.pointerId);
    finger.current = event.clientX;
  };
  const follow = ({ clientX }: PointerEvent) => {
    // Ignores moves without a press, such as a hovering mouse.
    if (finger.current === undefined) return;
    const distance = clientX - finger.current;
    finger.current = clientX;
    // Adds to the latest angle, even if several moves arrive before a render. From 170, a move of
    // 50 pixels gives 200, which wraps to -160 and so stays within the range of the input.
    setAngle((before) => wrapped(before + distance * DEGREES_PER_PIXEL));
  };
  const release = () => {
    finger.current = undefined;
  };
  return (
    <div
      className={css.room}
      onPointerDown={hold}
      onPointerMove={follow}
      onPointerUp={release}
      onPointerCancel={release}
    >
      <input
        type="range"
        min={-180}
        max={180}
        step={10}
        value={Math.round(angle / 10) * 10}
        aria-label={placementTexts.turnTrainer}
        onChange={({ target }) => setAngle(target.valueAsNumber)}
        className={css.keys}
      />
      <div className={css.trainer} style={{ '--turn': `${angle}deg` } as CSSProperties}>
        <i className={css.shadow} />
        <Box className={css.body} />
        <span className={css.screen}>
          <Logo />
        </span>
        <Arm className={css.leftArm} />
        <Arm className={css.rightArm} />
      </div>
    </div>
  );
}
