import type { PointerEvent } from 'react';
import { useEffect, useRef, useState } from 'react';
import { AppButton } from '#design/buttons/AppButton.tsx';
import { HeaderTextAction } from '#design/buttons/HeaderAction.tsx';
import { AppTextField } from '#design/fields/AppTextField.tsx';
import { PageScaffold } from '#design/screen/PageScaffold.tsx';
import { commonTexts } from '#l10n/common.ts';
import type { Point } from '#models/size.ts';
import css from './FeedbackScreen.module.css';

interface Feedback {
  readonly text: string;
  readonly picture: Blob;
}

interface FeedbackScreenProps {
  /** What the tester saw. */
  readonly picture: Blob;
  readonly close: (feedback?: Feedback) => void;
}

async function draw(canvas: HTMLCanvasElement, picture: Blob): Promise<void> {
  const image = await createImageBitmap(picture);
  Object.assign(canvas, { width: image.width, height: image.height });
  canvas.getContext('2d')!.drawImage(image, 0, 0);
}

/** Goes on with a red line to where the finger is; the first touch makes a dot. */
function drawLine(
  { currentTarget: canvas, nativeEvent }: PointerEvent<HTMLCanvasElement>,
  last?: Point,
) {
  const scale = canvas.width / canvas.clientWidth;
  const end = { x: nativeEvent.offsetX * scale, y: nativeEvent.offsetY * scale };
  const begin = last ?? end;
  const context = canvas.getContext('2d')!;
  Object.assign(context, { strokeStyle: '#f4011e', lineWidth: 4 * scale, lineCap: 'round' });
  context.beginPath();
  context.moveTo(begin.x, begin.y);
  context.lineTo(end.x, end.y);
  context.stroke();
  return end;
}

/** A picture to draw on, and what there is to say of it. */
export function FeedbackScreen({ picture, close }: FeedbackScreenProps) {
  const canvas = useRef<HTMLCanvasElement>(null);
  const end = useRef<Point>(undefined);
  const [text, setText] = useState('');
  const lift = () => {
    end.current = undefined;
  };
  useEffect(() => void draw(canvas.current!, picture), [picture]);
  const submit = () =>
    canvas.current!.toBlob((marked) => close({ text, picture: marked ?? picture }));
  return (
    <PageScaffold
      title="Send Feedback"
      rightActions={
        <HeaderTextAction
          label={commonTexts.clear}
          onTap={() => void draw(canvas.current!, picture)}
        />
      }
      bottom={<AppButton label={commonTexts.submit} onTap={text.trim() ? submit : undefined} />}
    >
      <AppTextField label="What's wrong?" value={text} onChange={setText} maxLines={3} />
      <p className={css.hint}>Draw on the picture to show where.</p>
      <canvas
        ref={canvas}
        className={css.picture}
        onPointerDown={(event) => {
          end.current = drawLine(event);
        }}
        onPointerMove={(event) => {
          end.current &&= drawLine(event, end.current);
        }}
        onPointerUp={lift}
        onPointerLeave={lift}
      />
    </PageScaffold>
  );
}
