import { basicTexts } from '#l10n/basic.ts';
import { capitalizeWords } from '#l10n/capitalizeWords.ts';
import { currentStack } from '#navigation/currentStack.ts';
import { screenTitleOf } from '#navigation/screenNames.ts';
import { screenNameOf } from '#navigation/screenViews.ts';
import { logAnalyticsEvent } from '#telemetry/analytics.ts';

/** Analytics properties of a tap. */
export interface CtaAnalytics {
  readonly buttonText?: string | undefined;
  /** Defaults to the name of the visible page. */
  readonly screenTitle?: string | undefined;
  readonly screenTab?: string | undefined;
  readonly destination?: string | undefined;
  readonly modalTitle?: string | undefined;
  readonly extraProperties?: Readonly<Record<string, string>> | undefined;
}

const { back, close, ok, next, filter } = basicTexts;
/**
 * Buttons that only navigate. They aren't reported, because they would outnumber the meaningful
 * taps.
 */
const unreported = [back, close, ok, next, filter].map((text) => text.toLowerCase());

/** Returns the analytics name of the visible page. */
export function currentScreenTitle(): string | undefined {
  const name = screenNameOf(currentStack());
  return name && screenTitleOf(name);
}

export function reportTap(cta: CtaAnalytics): void {
  const { buttonText = '', screenTitle, screenTab, destination, modalTitle, extraProperties } = cta;
  const hasDetails =
    buttonText || screenTitle || screenTab || destination || Object.keys(extraProperties ?? {})[0];
  if (!hasDetails || unreported.includes(buttonText.toLowerCase())) return;
  logAnalyticsEvent('buttonTapped', {
    buttonText: capitalizeWords(buttonText),
    screenTitle: screenTitle ?? currentScreenTitle(),
    screenTab,
    destination,
    modalTitle,
    ...extraProperties,
  });
}
