// What an SVG shows as a picture has to stand inside it: it may load nothing.

const dataUrl = (file: Blob): Promise<string> =>
  new Promise((resolve, reject) => {
    const reader = new FileReader();
    reader.onload = () => resolve(reader.result as string);
    reader.onerror = () => reject(new Error('The file can not be read'));
    reader.readAsDataURL(file);
  });

const rulesOf = (sheet: CSSStyleSheet): readonly CSSRule[] => {
  try {
    return [...sheet.cssRules];
  } catch {
    return []; // it came from another host
  }
};

const plainName = (family: string): string => family.replaceAll(/["']/g, '');

async function withFile(rule: CSSFontFaceRule): Promise<string> {
  const address = /url\("?([^")]+)"?\)/.exec(rule.style.getPropertyValue('src'))?.[1];
  if (address === undefined) return '';
  const base = rule.parentStyleSheet?.href ?? document.baseURI;
  const font = await fetch(new URL(address, base)).then((answer) => answer.blob());
  return rule.cssText.replace(/src:[^;]+;/, `src: url(${await dataUrl(font)});`);
}

/** The fonts that the page has loaded, as rules that hold them. */
export async function embeddedFonts(): Promise<string> {
  const loaded = new Set(
    Array.from(document.fonts)
      .filter(({ status }) => status === 'loaded')
      .map(({ family, unicodeRange }) => plainName(family) + unicodeRange),
  );
  const rules = Array.from(document.styleSheets)
    .flatMap(rulesOf)
    .filter((rule) => rule instanceof CSSFontFaceRule)
    .filter(({ style }) => {
      const range = style.getPropertyValue('unicode-range') || 'U+0-10FFFF';
      return loaded.has(plainName(style.getPropertyValue('font-family')) + range);
    });
  return (await Promise.all(rules.map(withFile))).join('\n');
}

/** A picture as it stands on the page. One of another host can't be read, and is left out. */
export function embeddedImage(image: HTMLImageElement): string {
  const canvas = document.createElement('canvas');
  canvas.width = image.naturalWidth;
  canvas.height = image.naturalHeight;
  canvas.getContext('2d')!.drawImage(image, 0, 0);
  try {
    return canvas.toDataURL();
  } catch {
    return '';
  }
}
