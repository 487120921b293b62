/*
 * Lets a developer load an article by its preview link and see how that went. The typed link is
 * local state, while the preview itself lives in the articles feature, from which the status line
 * is derived. Loading and clearing go through that feature, so this component never holds the
 * article.
 */
import { useState } from 'react';
import { AppButton } from '#design/buttons/AppButton.tsx';
import { AppTextField } from '#design/fields/AppTextField.tsx';
import { Section } from '#design/screen/Section.tsx';
import {
  clearArticlePreview,
  loadArticlePreview,
  readArticlePreview,
  useArticlePreview,
} from '#features/articles/preview/articlePreview.ts';
import css from './Sections.module.css';

/** Previews an article in the app before it is published in the shop. */
export function ArticlePreviewSection() {
  // The stored link is read only for the first render, so later changes to the store don't
  // overwrite what is being typed.
  const [link, setLink] = useState(() => readArticlePreview().link ?? '');
  // Loading hides an earlier message, and a message hides the title of a loaded article.
  const state = useArticlePreview(({ isLoading, message, article }) => {
    if (isLoading) return 'Loading preview...';
    return message ?? (article ? `Loaded: ${article.title}` : 'No preview loaded.');
  });
  const load = () => void loadArticlePreview(link);
  const clear = () => {
    setLink('');
    clearArticlePreview();
  };
  return (
    <Section title="Shopify Article Preview">
      <AppTextField
        label="Shopify preview link"
        value={link}
        onChange={setLink}
        inputMode="url"
        enterKeyHint="done"
        onSubmitted={load}
      />
      <div className={css.buttons}>
        <AppButton label="Load Preview" size="medium" onTap={load} />
        <AppButton label="Clear Preview" size="medium" kind="secondary" onTap={clear} />
      </div>
      <p className={css.note}>{state}</p>
      <p className={css.note}>
        Paste a Shopify preview link to load the article into the Explore &gt; Articles list.
      </p>
    </Section>
  );
}
