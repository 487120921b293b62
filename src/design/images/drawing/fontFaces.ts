const embedded = new Map<string, Promise<string>>();

const asDataUrl = (file: Blob): Promise<string> =>
  new Promise((resolve, reject) => {
    const reader = new FileReader();
    reader.onload = () => resolve(reader.result as string);
    reader.onerror = () => reject(reader.error!);
    reader.readAsDataURL(file);
  });

async function embed(rule: CSSFontFaceRule): Promise<string> {
  const [whole, source = ''] = /url\("?([^")]+)"?\)/.exec(rule.cssText) ?? [];
  const url = new URL(source, rule.parentStyleSheet?.href ?? document.baseURI);
  const font = await asDataUrl(await (await fetch(url)).blob());
  return rule.cssText.replace(whole ?? '', `url(${font})`);
}

/** Returns no rules if the style sheet failed to load: the browser refuses to read it then. */
function rulesOf(sheet: CSSStyleSheet): readonly CSSRule[] {
  try {
    return [...sheet.cssRules];
  } catch {
    return [];
  }
}

const fontRules = (): readonly CSSFontFaceRule[] =>
  [...document.styleSheets].flatMap(rulesOf).filter((rule) => rule instanceof CSSFontFaceRule);

/**
 * Returns the `@font-face` rules of all fonts that the page has loaded, with the font files
 * embedded.
 */
export async function fontFaces(): Promise<string> {
  await document.fonts.ready;
  const loaded = new Set(
    Array.from(document.fonts)
      .filter(({ status }) => status === 'loaded')
      .map(({ unicodeRange }) => unicodeRange.replaceAll(' ', '').toLowerCase()),
  );
  const rules = fontRules().filter((rule) =>
    loaded.has(rule.style.getPropertyValue('unicode-range').replaceAll(' ', '').toLowerCase()),
  );
  const faces = rules.map((rule) => {
    const face = embedded.get(rule.cssText) ?? embed(rule);
    embedded.set(rule.cssText, face);
    face.catch(() => embedded.delete(rule.cssText));
    return face;
  });
  return (await Promise.all(faces)).join('\n');
}
