import { endpoints } from '#api/endpoints.ts';
import { bodyOf } from '#api/request/answer.ts';
import { apiRequest } from '#api/request/apiRequest.ts';
import { openExternalUrl } from '#design/buttons/openExternalUrl.ts';
import { Loaded } from '#design/screen/Loaded.tsx';
import { PageScaffold } from '#design/screen/PageScaffold.tsx';
import { useLoad } from '#design/screen/useLoad.ts';
import { HtmlText } from '#design/text/HtmlText.tsx';
import { TermsOfService, TermsOfServiceContent } from '#models/account/terms.ts';
import { list } from '#models/kernel/collections.ts';
import { parseJson } from '#models/kernel/json.ts';
import { PartnerInfoPanel } from './PartnerInfoPanel.tsx';

const openLink = (link: string) => openExternalUrl(link, { kind: 'termsOfServiceHyperlink' });

/** They come as a text with parts; older ones are a document in HTML. */
type Guidelines = { readonly parts: TermsOfServiceContent } | { readonly html: string };

function readGuidelines(content: string): Guidelines | undefined {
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
            <PartnerInfoPanel {...guidelines.parts} />
          )
        }
      </Loaded>
    </PageScaffold>
  );
}
