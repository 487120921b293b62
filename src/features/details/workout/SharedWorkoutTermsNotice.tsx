/*
 * Shows the terms for shared workouts as HTML, with links that open the full terms page. The
 * request only triggers the loading, while the text itself comes from the store.
 */
import { endpoints } from '#api/endpoints.ts';
import { apiRequest } from '#api/request/apiRequest.ts';
import { useLoad } from '#design/hooks/useLoad.ts';
import { AsyncContent } from '#design/screen/AsyncContent.tsx';
import { HtmlText } from '#design/text/HtmlText.tsx';
import { goTo } from '#navigation/navigator.ts';
import { useFromStore } from '#store/appStore.ts';
import css from './SharedWorkoutTermsNotice.module.css';

const CODE = 'shared-custom-workout';

const loadTerms = () =>
  apiRequest(endpoints.termsOfService, { query: { code: CODE }, cache: true });

/** The terms for shared workouts. */
export function SharedWorkoutTermsNotice() {
  const load = useLoad(loadTerms);
  // The lookup has to use the same code as the request, or the loaded terms would not be found
  // here.
  const terms = useFromStore((state) => state.tosById?.get(CODE));
  return (
    <section className={css.notice}>
      <AsyncContent load={load} value={terms}>
        {({ content }) => (
          <HtmlText html={content} onLinkTap={() => goTo('displayTermsOfService', {})} />
        )}
      </AsyncContent>
    </section>
  );
}
