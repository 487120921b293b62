import { useLoad } from '#design/hooks/useLoad.ts';
import { AsyncContent } from '#design/screen/AsyncContent.tsx';
import { PageScaffold } from '#design/screen/PageScaffold.tsx';
import { HtmlText } from '#design/text/HtmlText.tsx';
import { openLinkInDocument } from '#features/account/terms/openLinkInDocument.ts';
import { commonTexts } from '#l10n/common.ts';
import { useFromStore } from '#store/appStore.ts';
import { loadCoachTerms, selectCoachTerms } from '../coachTerms.ts';

export const RuviTermsPage = () => (
  <PageScaffold title={commonTexts.termsOfService}>
    <AsyncContent load={useLoad(loadCoachTerms)} value={useFromStore(selectCoachTerms)}>
      {(terms) => <HtmlText html={terms} onLinkTap={openLinkInDocument} />}
    </AsyncContent>
  </PageScaffold>
);
