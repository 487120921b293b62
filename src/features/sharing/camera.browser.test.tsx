/*
 * Checks in a real browser when the camera opens and closes, and how a volume key acts during the
 * countdown. The camera tests read the text of a small component instead of the video: "Ready"
 * stands for an available camera and "Opening" for a missing one. They spy on `getUserMedia`
 * without replacing it, so the browser has to supply a camera.
 */
import '#design/theme/theme.css';
import { act, render } from '@testing-library/react';
import { expect, test, vi } from 'vitest';
import { page, userEvent } from 'vitest/browser';
import { Coverable } from '#design/screen/Coverable.tsx';
import { useCamera } from '#features/sharing/parts/useCamera.ts';
import { UserAchievement } from '#models/progress/achievements.ts';
import { nextDrawing } from '../../../tests/byHand.ts';
import { PhotoShareScreen } from './PhotoShareScreen.tsx';

const Camera = ({ isWanted }: { isWanted: boolean }) =>
  useCamera(isWanted).camera ? <p>Ready</p> : <p>Opening</p>;

/**
 * A closing page is also no longer on top, so both props change together.
 */
const CameraPage = ({ isClosing = false }) => (
  <Coverable isOnTop={!isClosing} isClosing={isClosing}>
    <Camera isWanted />
  </Coverable>
);

test('useCamera shows the image of the camera until the closed page has moved out', async () => {
  const ask = vi.spyOn(navigator.mediaDevices, 'getUserMedia');
  const view = render(<CameraPage />);
  await view.findByText('Ready');
  view.rerender(<CameraPage isClosing />);
  // Gives the page time to draw after the change, so that a camera that closed too early would be
  // noticed.
  await nextDrawing();
  expect(view.getByText('Ready')).toBeVisible();
  // If the member leaves the app, the page moves out when they return, without its camera.
  for (const isHidden of [true, false]) {
    // The browser doesn't let a script hide the page, so the test fakes the property and sends the
    // event itself, first for leaving and then for returning.
    vi.spyOn(document, 'hidden', 'get').mockReturnValue(isHidden);
    act(() => void document.dispatchEvent(new Event('visibilitychange')));
  }
  expect(view.getByText('Opening')).toBeVisible();
  // A second call would mean that the camera was opened again for a page that is moving out.
  expect(ask).toHaveBeenCalledOnce();
});

test('useCamera closes the camera when it is no longer needed, even if it was still opening', async () => {
  const ask = vi.spyOn(navigator.mediaDevices, 'getUserMedia');
  const isLit = async (index: number) => {
    // Each result of the spy is the promise of one opening: index 0 is the request that is
    // cancelled early, and index 1 the one after it.
    const stream = await (ask.mock.results[index]!.value as Promise<MediaStream>);
    return stream.getTracks().some(({ readyState }) => readyState === 'live');
  };
  const view = render(<Camera isWanted />);
  view.rerender(<Camera isWanted={false} />); // before the camera has opened
  // Polls, because the stream may arrive after the component stopped needing it and has to be
  // stopped then.
  await expect.poll(() => isLit(0)).toBe(false);
  view.rerender(<Camera isWanted />);
  await view.findByText('Ready');
  expect(await isLit(1)).toBe(true);
  view.unmount();
  await expect.poll(() => isLit(1)).toBe(false);
});

test('a volume key takes the photo immediately and cancels the countdown', async () => {
  const achievement = UserAchievement.make({ achievementId: 'first', name: 'First Workout' });
  const values = {
    fileName: 'wexal.png',
    description: 'Share',
    extra: { achievement, sharedItem: 'Achievements' },
    fullScreenDialog: undefined,
  };
  render(<PhotoShareScreen {...values} close={() => {}} replace={() => {}} />);
  const shutter = page.getByRole('button', { name: 'Take Photo' });
  await page.getByRole('button', { name: 'Set timer' }).click();
  await page.getByRole('button', { name: '3s' }).click();
  await shutter.click();
  await expect.element(page.getByRole('status')).toHaveTextContent('3');
  // Pressed while the countdown still shows 3, so the photo can't come from the timer.
  await userEvent.keyboard('{AudioVolumeUp}');
  await page.getByRole('button', { name: 'Clear photo' }).click();
  // The countdown is the status element, so an empty list proves that it has ended.
  expect(page.getByRole('status').elements()).toEqual([]);
});
