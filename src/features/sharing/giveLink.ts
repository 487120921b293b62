/*
 * Sends or copies a link and turns a failure into a message, so callers get a boolean instead of
 * an exception.
 */
import { reportNonServerError } from '#api/request/reportFailure.ts';
import { showAppSnackBar } from '#design/layer/showAppSnackBar.ts';
import { copyText, shareLink } from '#host/sharing.ts';
import { commonTexts } from '#l10n/common.ts';
import { sharingTexts } from '#l10n/sharing.ts';

/**
 * Takes a function rather than a promise, so that an error thrown before the first await is caught
 * too.
 */
async function tellFailure(give: () => Promise<unknown>): Promise<boolean> {
  try {
    await give();
    return true;
  } catch (error) {
    reportNonServerError(error);
    showAppSnackBar(commonTexts.genericErrorMessage);
    return false;
  }
}

/** Lets the member send a link with another app. */
export const sendLink = (link: string, title: string) => tellFailure(() => shareLink(link, title));

/** Says whether the text can be pasted now. */
export const tryToCopy = (text: string) => tellFailure(() => copyText(text));

/**
 * Confirms success only, because `tryToCopy` has already shown the failure.
 */
export async function copyLink(link: string): Promise<void> {
  if (await tryToCopy(link)) showAppSnackBar(sharingTexts.linkCopied);
}
