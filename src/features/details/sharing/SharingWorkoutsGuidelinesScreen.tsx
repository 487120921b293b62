import { endpoints } from '#api/endpoints.ts';
import { bodyOf } from '#api/request/answer.ts';
import { apiRequest } from '#api/request/apiRequest.ts';
import { openExternalUrl } from '#design/buttons/openExternalUrl.ts';
import { Loaded } from '#design/screen/Loaded.tsx';
import { PageScaffold } from '#design/screen/PageScaffold.tsx';
import { useLoad } from '#design/screen/useLoad.ts';
import { HighlightedPhrasesText } from '#design/text/HighlightedPhrasesText.tsx';
import { HtmlText } from '#design/text/HtmlText.tsx';
import { TermsOfService, TermsOfServiceContent } from '#models/account/terms.ts';
import type { TextBlock } from '#models/catalogue/richText.ts';
import { list } from '#models/kernel/collections.ts';
import { parseJson } from '#models/kernel/json.ts';
import css from './SharingWorkoutsGuidelinesScreen.module.css';

const openLink = (link: string) => openExternalUrl(link, { kind: 'termsOfServiceHyperlink' });

/** They come as a text with parts; older ones are a document in HTML. */
type Guidelines = { readonly parts: TermsOfServiceContent } | { readonly html: string };

export function readGuidelines(content: string): Guidelines | undefined {
  if (content.trim() === '') return undefined;
  try {
    return { parts: TermsOfServiceContent.read(parseJson(content)) };
  } catch {
    return { html: content };
  }
}

async function loadGuidelines(): Promise<Guidelines | undefined> {
  const query = { code: 'custom-workout-sharing' };
  const answer = await apiRequest(endpoints.termsOfService, { query });
  const [document] = bodyOf(answer, list(TermsOfService));
  return document && readGuidelines(document.content);
}

const Paragraph = ({ text, substrings = [] }: TextBlock) => (
  <HighlightedPhrasesText
    text={text}
    phrases={substrings.map(({ text: phrase, link }) => ({
      text: phrase,
      onTap: link === undefined ? undefined : () => openLink(link),
    }))}
  />
);

const Parts = ({ title, description }: TermsOfServiceContent) => (
  <div className={css.parts}>
    <h2 className={css.title}>{title}</h2>
    <Paragraph text={description.text} substrings={description.substrings} />
    <ul className={css.options}>
      {description.options.map((option) => (
        <li key={option}>{option}</li>
      ))}
    </ul>
    {description.paragraphs.map((paragraph) => (
      <Paragraph key={paragraph.text} {...paragraph} />
    ))}
  </div>
);

/** What members may share with each other. */
export function SharingWorkoutsGuidelinesScreen() {
  const load = useLoad(loadGuidelines);
  return (
    <PageScaffold testKey="e2e:sharing-workouts-guidelines-screen-widget">
      <Loaded load={load} value={load.result}>
        {(guidelines) =>
          'html' in guidelines ? (
            <HtmlText html={guidelines.html} onLinkTap={openLink} />
          ) : (
            <Parts {...guidelines.parts} />
          )
        }
      </Loaded>
    </PageScaffold>
  );
}
