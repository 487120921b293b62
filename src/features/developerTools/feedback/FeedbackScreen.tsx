/*
 * Shows a screenshot on a canvas, lets the tester draw on it with the pointer, and uploads the
 * result with a description. The canvas itself is the only place where the lines are kept: they
 * are painted over the screenshot, and Submit reads the finished picture back from it. Clear
 * therefore paints the original screenshot again, and single lines can't be undone. A drag is
 * tracked by its last point, which exists only between pressing and lifting.
 */
import type { PointerEvent } from 'react';
import { useEffect, useRef, useState } from 'react';
import { AppButton } from '#design/buttons/AppButton.tsx';
import { HeaderTextAction } from '#design/buttons/HeaderAction.tsx';
import { Tappable } from '#design/buttons/Tappable.tsx';
import { ChoiceGroup } from '#design/choices/ChoiceGroup.tsx';
import { AppTextField } from '#design/fields/AppTextField.tsx';
import { UserFacingError } from '#design/hooks/userFacingError.ts';
import { useTask } from '#design/hooks/useTask.ts';
import { useNarrowScreen } from '#design/measure/screenWidth.ts';
import { PageScaffold } from '#design/screen/PageScaffold.tsx';
import { commonTexts } from '#l10n/common.ts';
import type { Point } from '#models/size.ts';
import css from './FeedbackScreen.module.css';
import { uploadFeedback } from './uploadFeedback.ts';

interface FeedbackScreenProps {
  /** Screenshot of the page. */
  readonly picture: Blob;
}

async function draw(canvas: HTMLCanvasElement, picture: Blob): Promise<void> {
  const image = await createImageBitmap(picture);
  // Setting the size also erases a canvas, which removes earlier lines when the picture is drawn
  // again. It has to come before drawImage, or the picture would be lost.
  Object.assign(canvas, { width: image.width, height: image.height });
  canvas.getContext('2d')!.drawImage(image, 0, 0);
}

/**
 * Wraps the callback of toBlob in a promise. The result is null if the browser can't encode the
 * canvas.
 */
const toFile = (canvas: HTMLCanvasElement) =>
  new Promise<Blob | null>((resolve) => canvas.toBlob(resolve));

/** Draws a line from the last point to the pointer, or a dot if there is no last point. */
function drawLine(
  { currentTarget: canvas, nativeEvent }: PointerEvent<HTMLCanvasElement>,
  color: string,
  last?: Point,
) {
  // Pointer positions are in the pixels of the page, but drawing uses those of the picture. With a
  // picture 1200 wide shown at 300, the scale is 4: a touch at 50 draws at 200, and the line is 16
  // wide so that it looks 4 wide.
  const scale = canvas.width / canvas.clientWidth;
  const end = { x: nativeEvent.offsetX * scale, y: nativeEvent.offsetY * scale };
  const begin = last ?? end;
  const context = canvas.getContext('2d')!;
  Object.assign(context, { strokeStyle: color, lineWidth: 4 * scale, lineCap: 'round' });
  context.beginPath();
  context.moveTo(begin.x, begin.y);
  context.lineTo(end.x, end.y);
  context.stroke();
  // The caller keeps this point as the start of the next piece of the line.
  return end;
}

/**
 * The names label the buttons for assistive technology. The selected button is found by comparing
 * values, so no two colors may be equal.
 */
const colors = { Red: '#f4011e', Orange: '#ff6b00', Green: '#40ef90' };

/** Lets the tester draw on a screenshot and describe the problem. */
export function FeedbackScreen({ picture }: FeedbackScreenProps) {
  const canvas = useRef<HTMLCanvasElement>(null);
  // A ref and not state, since a new point on every move needs no new render. Undefined means that
  // no drag is under way.
  const end = useRef<Point>(undefined);
  const [text, setText] = useState('');
  const [color, setColor] = useState(colors.Red);
  // Also runs when the pointer leaves the canvas. Coming back with the pointer still down then
  // draws nothing until the next press, instead of a straight line across the gap.
  const lift = () => {
    end.current = undefined;
  };
  // The "void" matters: an effect may return only a cleanup function, not a promise.
  useEffect(() => void draw(canvas.current!, picture), [picture]);
  const [sending, submit] = useTask(async (context) => {
    // If the canvas can't be encoded, the screenshot is sent without the lines.
    const problem = await uploadFeedback(text, (await toFile(canvas.current!)) ?? picture);
    // Throwing here skips the close, so the text and the drawing stay for another try.
    if (problem !== undefined) throw new UserFacingError(`Error: ${problem}`);
    context.close();
    context.showSnackBar('Feedback sent. Thank you!');
  });
  return (
    <PageScaffold
      title="Send Feedback"
      rightActions={
        <HeaderTextAction
          label={commonTexts.clear}
          onTap={() => void draw(canvas.current!, picture)}
        />
      }
      bottom={<AppButton label={commonTexts.submit} loading={sending.busy} onTap={submit} />}
    >
      <div className={css.description}>
        <AppTextField
          label={commonTexts.description}
          value={text}
          onChange={setText}
          autoCapitalize="sentences"
          maxLines={useNarrowScreen() ? 2 : 3}
        />
      </div>
      <p className={css.hint}>Draw on the picture to show where.</p>
      <ChoiceGroup label="Color of the line" className={css.colors}>
        {Object.entries(colors).map(([name, value]) => (
          <Tappable
            key={name}
            label={name}
            aria-pressed={value === color}
            className={css.color}
            style={{ background: value }}
            onTap={() => setColor(value)}
          />
        ))}
      </ChoiceGroup>
      <canvas
        ref={canvas}
        className={css.picture}
        onPointerDown={(event) => {
          end.current = drawLine(event, color);
        }}
        onPointerMove={(event) => {
          // Moves without a press are ignored, because the assignment happens only if there is a
          // last point. A point is an object, so one at 0, 0 counts too.
          end.current &&= drawLine(event, color, end.current);
        }}
        onPointerUp={lift}
        onPointerLeave={lift}
      />
    </PageScaffold>
  );
}
