import { generatePalette } from '#design/images/palette/generatePalette.ts';
import { cssColor } from '#design/images/palette/labColor.ts';

/** Aspect ratio of a story, height to width. */
const STORY = 667 / 375;

/** Creates a story with the card in the center, on a background in its main color. */
export async function storyPicture(card: Blob): Promise<Blob> {
  const image = await createImageBitmap(card);
  const { width } = image;
  const leftHalf = { x: 0, y: 0, width: width / 2, height: image.height };
  const [main] = await generatePalette(image, { region: leftHalf, isFiltered: false });
  const height = Math.max(Math.round(width * STORY), image.height);
  const canvas = new OffscreenCanvas(width, height);
  const context = canvas.getContext('2d')!;
  const shade = context.createLinearGradient(0, 0, width, height / 2);
  shade.addColorStop(0, 'rgb(0 0 0 / 12%)');
  shade.addColorStop(1, 'rgb(0 0 0 / 75%)');
  for (const fill of [main ? cssColor(main.color) : 'rgb(34 34 34)', shade]) {
    context.fillStyle = fill;
    context.fillRect(0, 0, width, height);
  }
  context.drawImage(image, 0, (height - image.height) / 2);
  return canvas.convertToBlob({ type: 'image/png' });
}
