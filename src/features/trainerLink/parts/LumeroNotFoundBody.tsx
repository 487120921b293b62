/*
 * Renders advice for a failed search: a heading and two paragraphs, the first with a button that
 * opens a support article outside the app.
 */
import { supportUrl } from '#api/hosts.ts';
import { openExternalUrl } from '#design/buttons/openExternalUrl.ts';
import { trainerLinkTexts } from '#l10n/trainerLink.ts';
import css from './LumeroNotFoundBody.module.css';

/**
 * The support address is read on each click, not once when the module loads.
 */
const readMore = () =>
  openExternalUrl(`${supportUrl()}/s/article/Wexal-Lumero`, { kind: 'support' });

/** Shows what the member can check if no trainer was found. */
export const LumeroNotFoundBody = () => (
  <div className={css.notice}>
    <h2 className={css.title}>{trainerLinkTexts.lumeroSearchingErrorTitle}</h2>
    <p>
      {trainerLinkTexts.lumeroSearchingErrorBody}{' '}
      <button type="button" className={css.link} onClick={readMore}>
        {trainerLinkTexts.getMoreInformationHere}
      </button>
    </p>
    <p>{trainerLinkTexts.lumeroSearchingErrorAdditionalBody}</p>
  </div>
);
