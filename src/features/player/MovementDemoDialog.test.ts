/*
 * Opens the demo dialog over the help screen and checks that its buttons reach the video element.
 * Playback is replaced by spies, so the test plays the part of the browser and announces the
 * metadata itself.
 */
import { act, screen, waitFor } from '@testing-library/react';
import { expect, test, vi } from 'vitest';
import { movements } from '../../../mock-server/data/catalogue/movements.ts';
import { renderScreen } from '../../../tests/renderScreen.tsx';
import { openMovementDemoDialog } from './MovementDemoDialog.tsx';

test('MovementDemoDialog pauses and resumes the video', async () => {
  const app = await renderScreen('help', {}, { as: 'active-member' });
  const pause = vi.spyOn(HTMLVideoElement.prototype, 'pause').mockReturnValue();
  const play = vi.spyOn(HTMLVideoElement.prototype, 'play').mockResolvedValue();
  act(() => void openMovementDemoDialog({ id: movements[0]!.id, name: 'Squat', screenTitle: '' }));
  // The source is set only after the timeline has loaded, so the test waits for it.
  const video = await waitFor(() => {
    const found = document.querySelector<HTMLVideoElement>('video[src]');
    expect(found).not.toBeNull();
    return found!;
  });
  // The controls appear only once the player knows the size of the video.
  Object.defineProperties(video, { duration: { value: 8 }, videoWidth: { value: 1080 } });
  act(() => void video.dispatchEvent(new Event('loadedmetadata')));
  // The area over the video carries the movement's name, and a tap on it toggles the controls.
  await app.user.click(screen.getByRole('button', { name: 'Squat' }));
  // Forgets earlier calls, so that only the tap on the button can satisfy the check.
  pause.mockClear();
  await app.tap('Pause');
  expect(pause).toHaveBeenCalled();
  play.mockClear();
  await app.tap('Play');
  expect(play).toHaveBeenCalled();
  await app.tap('Close');
  await app.dontSee('Squat');
});
