const WIDTH = 32;
const HEIGHT = 18;

/** One of 16 steps, so that nearly equal colours count as one. */
const coarse = (channel: number): number => (channel & 0xf0) + 8;

/** By the picture's address inside the page. */
const colours = new Map<string, string>();

export const knownColour = (address: string): string | undefined => colours.get(address);

/** Finds the colour that most of a picture has. It takes the picture's address inside the page. */
export async function dominantColour(address: string): Promise<string> {
  const known = knownColour(address);
  if (known !== undefined) return known;
  const image = new Image();
  image.src = address;
  await image.decode();
  const context = new OffscreenCanvas(WIDTH, HEIGHT).getContext('2d')!;
  context.drawImage(image, 0, 0, WIDTH, HEIGHT);
  const { data } = context.getImageData(0, 0, WIDTH, HEIGHT);
  const counts = new Map<string, number>();
  for (let at = 0; at < data.length; at += 4) {
    const [red, green, blue] = [...data.subarray(at, at + 3)].map(coarse);
    const colour = `rgb(${red} ${green} ${blue})`;
    counts.set(colour, (counts.get(colour) ?? 0) + 1);
  }
  const [most] = [...counts].toSorted(([, one], [, other]) => other - one);
  colours.set(address, most![0]);
  return most![0];
}
