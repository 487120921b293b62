/*
 * Shows the progress of the link between the phone and the member's trainer, and moves on once it
 * is made. On mount the screen starts to follow the link, and searches unless a link exists or it
 * was opened to show an error. Progress comes in as a status, which picks the texts and the
 * button. Once connected, and while the page is on top, it works out the next page. Leaving closes
 * the link, unless another page takes it over.
 */
import { useRef, useState } from 'react';
import { AppButton } from '#design/buttons/AppButton.tsx';
import { useOnMount } from '#design/hooks/useEffectWhen.ts';
import { useWhileOnTop } from '#design/hooks/useWhileOnTop.ts';
import { FadeVisibility } from '#design/motion/FadeVisibility.tsx';
import { PageScaffold } from '#design/screen/PageScaffold.tsx';
import { commonTexts } from '#l10n/common.ts';
import { trainerLinkTexts as texts } from '#l10n/trainerLink.ts';
import { isPageOpen } from '#navigation/currentStack.ts';
import { useLeaveSignal, useOnLeave } from '#navigation/pageContext.ts';
import type { PageProps } from '#navigation/routes.ts';
import css from './ComputerVisionScreen.module.css';
import type { LumeroLinkStatus } from './ConnectionStatusIcon.tsx';
import { FadingNotice } from './FadingNotice.tsx';
import { trainerLink } from './linkState.ts';
import { LumeroStatusIndicator } from './LumeroStatusIndicator.tsx';
import { LumeroNotFoundBody } from './parts/LumeroNotFoundBody.tsx';
import { followLink, pageAfterLink, searchTrainer } from './parts/visitTrainer.ts';
import { closePeerLink } from './trainerLink.ts';

interface View {
  readonly title?: string;
  readonly body?: string;
  readonly footer?: string;
  /** Label of the button that searches again. */
  readonly button?: string;
}

const searching: View = {
  title: texts.lumeroSearchingForWexalTitle,
  body: texts.lumeroSearchingForWexalBody,
};

/**
 * The type demands an entry for each status, so a new status doesn't compile without one. A
 * missing title hides the notice, and a missing button hides the button. The texts for notFound
 * come from a body of its own.
 */
const views: Readonly<Record<LumeroLinkStatus, View>> = {
  idle: searching,
  searching: { ...searching, footer: texts.lumeroSearchingForWexalFooter },
  notFound: { button: texts.searchAgain },
  connecting: { footer: texts.connecting },
  connected: { footer: texts.lumeroConnectionSuccessFooter },
  connectionFailure: {
    title: texts.lumeroConnectionErrorTitle,
    body: texts.lumeroConnectionErrorBody,
    button: commonTexts.tryAgain,
  },
  failed: { button: commonTexts.tryAgain },
};

/** Connects the phone to the member's trainer, so that it can be used as the form camera. */
export function ComputerVisionScreen({
  showConnectionError,
  close,
  replace,
}: PageProps<'computerVision'>) {
  // When opened to show an error, the screen starts with the failure, and the next search waits
  // for a tap on the button.
  const [status, show] = useState<LumeroLinkStatus>(
    showConnectionError ? 'connectionFailure' : 'idle',
  );
  const signal = useLeaveSignal();
  const visit = { signal, show, close };
  const hasStarted = useRef(false);
  useOnMount(() => {
    if (hasStarted.current) return; // strict mode mounts each component twice
    hasStarted.current = true;
    // Following starts before the search, so no change made by the search is missed. A link that
    // exists already needs no search.
    followLink(visit);
    const isLinked = trainerLink.read().status === 'connected';
    if (!showConnectionError && !isLinked) void searchTrainer(visit);
  });

  // True once the link belongs to the page that comes next. Closing it on leave would then cut off
  // the camera.
  const [isPassedOn, setPassedOn] = useState(false);
  useOnLeave(() => {
    if (!isPassedOn) closePeerLink();
  });
  const proceed = async (shown: AbortSignal) => {
    // If the camera page is already open below, closing this page returns to it, so no next page
    // has to be found.
    const isCameraBelow = isPageOpen('cvCamera');
    const next = isCameraBelow ? undefined : await pageAfterLink(shown);
    // Finding the next page can take as long as a permission request. If the member has covered
    // the page meanwhile, this run stops, and the one started on their return navigates instead.
    if (shown.aborted) return;
    // Must come before the navigation, because that triggers the leave handler, which reads it.
    // With no camera below and no next page, it stays false and the link is closed.
    setPassedOn(isCameraBelow || next !== undefined);
    if (next) replace(next, {});
    else close();
  };
  useWhileOnTop((shown) => void proceed(shown), status === 'connected');

  const { title, body, footer, button } = views[status];
  // The button stays in place while it is faded out, so it needs a label even for a status that
  // has none.
  return (
    <PageScaffold
      title={commonTexts.wexalLumero}
      className={button === undefined ? css.withoutButton : ''}
      bottom={
        <FadeVisibility isVisible={button !== undefined}>
          <AppButton label={button ?? commonTexts.tryAgain} onTap={() => searchTrainer(visit)} />
        </FadeVisibility>
      }
    >
      <div aria-live="polite" className={css.content}>
        {status === 'notFound' ? (
          <LumeroNotFoundBody />
        ) : (
          <>
            <FadingNotice title={title} body={body} isHidden={title === undefined} />
            <LumeroStatusIndicator status={status} />
            <p className={css.footer}>{footer}</p>
          </>
        )}
      </div>
    </PageScaffold>
  );
}
