/*
 * Shows the guidelines for sharing workouts, either as a partner panel or as HTML. The request
 * fills the store, the content is read from there by its code, and readGuidelines decides which of
 * the two forms it has. Content it can't use is treated like missing content.
 */
import { useMemo } from 'react';
import { endpoints } from '#api/endpoints.ts';
import { apiRequest } from '#api/request/apiRequest.ts';
import { openExternalUrl } from '#design/buttons/openExternalUrl.ts';
import { useLoad } from '#design/hooks/useLoad.ts';
import { AsyncContent } from '#design/screen/AsyncContent.tsx';
import { PageScaffold } from '#design/screen/PageScaffold.tsx';
import { HtmlText } from '#design/text/HtmlText.tsx';
import { TermsOfServiceContent } from '#models/account/terms.ts';
import type { Json } from '#models/kernel/json.ts';
import { parseJson } from '#models/kernel/json.ts';
import { useFromStore } from '#store/appStore.ts';
import { PartnerInfoPanel } from './PartnerInfoPanel.tsx';

/**
 * Used both in the request and as the key in the store, so the two must stay the same.
 */
const code = 'custom-workout-sharing';

const openLink = (link: string) => openExternalUrl(link, { kind: 'termsOfServiceHyperlink' });

/** Newer guidelines are structured text. Older ones are HTML. */
type Guidelines = { readonly parts: TermsOfServiceContent } | { readonly html: string };

/**
 * Undefined means that there is nothing to show, which covers missing and blank content as well as
 * JSON that can't be read as terms.
 */
function readGuidelines(content = ''): Guidelines | undefined {
  if (content.trim() === '') return undefined;
  let json: Json;
  try {
    json = parseJson(content);
  } catch {
    // Text that isn't JSON is taken as HTML, as with "<p>Be kind</p>".
    return { html: content };
  }
  // A separate try keeps the two failures apart. In a shared one, JSON of another shape would end
  // up on the screen as HTML.
  try {
    return { parts: TermsOfServiceContent.read(json) };
  } catch {
    return undefined; // JSON in an unknown format
  }
}

const loadGuidelines = () => apiRequest(endpoints.termsOfService, { query: { code } });

/** The guidelines for sharing custom workouts. */
export function SharingWorkoutsGuidelinesScreen() {
  const load = useLoad(loadGuidelines);
  const content = useFromStore((state) => state.tosById?.get(code)?.content);
  // Parses again only when the text itself changes, not on each render.
  const known = useMemo(() => readGuidelines(content), [content]);
  return (
    <PageScaffold testKey="e2e:sharing-workouts-guidelines-screen-widget">
      <AsyncContent load={load} value={known}>
        {(guidelines) =>
          'html' in guidelines ? (
            <HtmlText html={guidelines.html} onLinkTap={openLink} />
          ) : (
            <PartnerInfoPanel {...guidelines.parts} />
          )
        }
      </AsyncContent>
    </PageScaffold>
  );
}
