/*
 * Renders an invitation with a button that leads to the suggested programs and another one that
 * dismisses it. The tile's call to action type picks the texts, and the same lookup decides what a
 * dismissal saves. Dismissing patches the member's enrollment settings and then requests the today
 * tile again, so the replacement content arrives through that reload and not through state kept
 * here.
 */
import { endpoints } from '#api/endpoints.ts';
import { apiPatch } from '#api/request/apiRequest.ts';
import { assertSuccess } from '#api/request/response.ts';
import { AppButton } from '#design/buttons/AppButton.tsx';
import { useTask } from '#design/hooks/useTask.ts';
import { homeTexts } from '#l10n/home.ts';
import type { ContentTile } from '#models/catalogue/tile.ts';
import { goTo } from '#navigation/navigator.ts';
import { useMemberId } from '#store/member.ts';
import { logAnalyticsEvent } from '#telemetry/analytics.ts';
import { reloadTodayTile } from '../homeRequests.ts';
import css from './JoinProgramTile.module.css';
import { TodayTileBackground } from './TodayTileBackground.tsx';

/**
 * `other` maps to undefined, so such a tile shows its background and the dismiss button, without a
 * title, copy or program button.
 */
const invitations = {
  joinProgram: { title: homeTexts.joinProgramTileTitle, copy: homeTexts.joinProgramTileCopy },
  joinAnotherProgram: {
    title: homeTexts.joinAnotherProgram,
    copy: homeTexts.joinAnotherProgramTileCopy,
  },
  other: undefined,
};

/**
 * Saves that the member doesn't want this invitation, and reloads the day, which then has other
 * content.
 */
async function dismissJoinProgramCta(userId: string, body: Record<string, boolean>): Promise<void> {
  assertSuccess(await apiPatch(endpoints.programEnrollmentSettings, { params: { userId }, body }));
  // Waits until the patch has been answered, because an earlier reload could still bring back the
  // invitation.
  await reloadTodayTile(userId);
}

function findProgram(): void {
  const text = homeTexts.joinProgramTileButtonLabel;
  logAnalyticsEvent('findAProgramButtonTapped', { platform: 'mobile', text });
  goTo('suggestedPrograms', {});
}

/** Invites the member to join a program. */
export function JoinProgramTile({ tile }: { readonly tile: ContentTile }) {
  const userId = useMemberId();
  const invitation = invitations[tile.callToActionType ?? 'other'];
  // A tile without an invitation sends an empty body, so its dismissal names no setting to change
  // but still leads to the reload.
  const [dismissal, dismiss] = useTask(() =>
    dismissJoinProgramCta(userId, invitation ? { showJoinProgramCTA: false } : {}),
  );
  return (
    <div className={css.tile}>
      <TodayTileBackground tile={tile} />
      {invitation && (
        <>
          <h2 className={css.title}>{invitation.title}</h2>
          <p className={css.copy}>{invitation.copy}</p>
          <AppButton label={homeTexts.joinProgramTileButtonLabel} onTap={findProgram} />
        </>
      )}
      <AppButton kind="text" label={homeTexts.later} loading={dismissal.busy} onTap={dismiss} />
    </div>
  );
}
