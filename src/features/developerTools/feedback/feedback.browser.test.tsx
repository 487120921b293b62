/*
 * Runs the feedback form in a real browser, with a real canvas. The first upload is refused, and
 * the test checks that the error is shown, the text is kept and a second Submit succeeds.
 */
import '#design/theme/theme.css';
import { render } from '@testing-library/react';
import { expect, test, vi } from 'vitest';
import { page } from 'vitest/browser';
import { FeedbackScreen } from './FeedbackScreen.tsx';

test('FeedbackScreen keeps the text when sending fails, and can send it again', async () => {
  const screen = new OffscreenCanvas(300, 200);
  // A browser may refuse to encode an OffscreenCanvas that has no rendering context yet.
  screen.getContext('2d');
  const picture = await screen.convertToBlob();
  render(<FeedbackScreen picture={picture} />);
  const text = page.getByRole('textbox', { name: 'Description' });
  await text.fill('It hangs.');
  // The status defaults to 200, so only the body tells that sending failed.
  const refusal = new Response('{ "ok": false, "error": "not_in_channel" }');
  vi.spyOn(window, 'fetch').mockResolvedValueOnce(refusal);
  const submit = page.getByRole('button', { name: 'Submit' });
  await submit.click();
  await expect.element(page.getByText('Error: not_in_channel')).toBeVisible();
  await expect.element(text).toHaveValue('It hangs.');
  await submit.click();
  await expect.element(page.getByText('Feedback sent. Thank you!')).toBeVisible();
});
