import { Tappable } from '#design/buttons/Tappable.tsx';
import { RemoteImage } from '#design/images/RemoteImage.tsx';
import { browseTexts } from '#l10n/browse.ts';
import { goTo } from '#navigation/navigator.ts';
import css from './ArticleBody.module.css';

interface ArticlePictureProps {
  readonly image: Element;
  readonly articleId: string;
}

/** Returns the URL of an image. Some images have it in `data-src`, for a script of the website. */
const addressOf = (image: Element): string | undefined => {
  const isKeptAside = image.parentElement?.matches('[class*="bggle_image"]');
  return (isKeptAside && image.getAttribute('data-src')) || image.getAttribute('src') || undefined;
};

/**
 * An image that opens on its own page when it is tapped. Its space is reserved while it loads, so
 * that the text doesn't jump.
 */
export function ArticlePicture({ image, articleId }: ArticlePictureProps) {
  const assetUrl = addressOf(image);
  if (assetUrl === undefined) return null;
  const [width, height] = ['width', 'height'].map((side) => Number(image.getAttribute(side)));
  const style = width && height ? { aspectRatio: `${width} / ${height}` } : undefined;
  const picture = <RemoteImage url={assetUrl} />;
  if (image.closest('a'))
    return (
      <span className={css.picture} style={style}>
        {picture}
      </span>
    );
  const extra = { assetUrl, isPng: assetUrl.includes('.png') };
  return (
    <Tappable
      label={image.getAttribute('alt') || browseTexts.image}
      className={css.picture}
      style={style}
      onTap={() => goTo('mediaAssetFocus', { articleId, extra })}
    >
      {picture}
    </Tappable>
  );
}
