import { supportAddress } from '#api/hosts.ts';
import { openExternalUrl } from '#design/buttons/openExternalUrl.ts';
import { formFeedbackTexts } from '#l10n/formFeedback.ts';
import css from './LumeroNotFoundBody.module.css';

const readMore = () =>
  openExternalUrl(`${supportAddress()}/s/article/Wexal-Lumero`, { kind: 'support' });

/** What the member can look after when no trainer was found. */
export const LumeroNotFoundBody = () => (
  <div className={css.notice}>
    <h2 className={css.title}>{formFeedbackTexts.lumeroSearchingErrorTitle}</h2>
    <p>
      {formFeedbackTexts.lumeroSearchingErrorBody}{' '}
      <button type="button" className={css.link} onClick={readMore}>
        {formFeedbackTexts.getMoreInformationHere}
      </button>
    </p>
    <p>{formFeedbackTexts.lumeroSearchingErrorAdditionalBody}</p>
  </div>
);
