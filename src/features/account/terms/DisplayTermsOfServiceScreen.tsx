import { useLoad } from '#design/hooks/useLoad.ts';
import { AsyncContent } from '#design/screen/AsyncContent.tsx';
import { PageScaffold } from '#design/screen/PageScaffold.tsx';
import { HtmlText } from '#design/text/HtmlText.tsx';
import { commonTexts } from '#l10n/common.ts';
import { useFromStore } from '#store/appStore.ts';
import { loadLegalDocuments } from '../loadBeforeSignIn.ts';
import { openLinkInDocument } from './openLinkInDocument.ts';

/** Shows the terms of service, read-only. */
export const DisplayTermsOfServiceScreen = () => (
  <PageScaffold title={commonTexts.termsOfService} testKey="e2e:display_terms_of_service_screen">
    <AsyncContent
      load={useLoad(loadLegalDocuments, 'terms-of-service')}
      value={useFromStore((state) => state.termsOfService)}
    >
      {({ content }) => <HtmlText html={content} onLinkTap={openLinkInDocument} />}
    </AsyncContent>
  </PageScaffold>
);
