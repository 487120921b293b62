import { version as reactVersion } from 'react';
import { sendErrorScopeToHost } from '#host/developerTools.ts';
import { appBuildInfo, deviceIdentity } from '#host/device.ts';
import { appStore, selectFromStore } from '#store/appStore.ts';
import { selectSignedInMemberId } from '#store/member.ts';
import { reportCaughtError, setErrorScope } from '#telemetry/errorReports.ts';

function setErrorReportScope(memberId: string | undefined): void {
  const { deviceId, model, osName, osVersion } = deviceIdentity();
  const tags = {
    deviceId,
    device: model,
    os: osName,
    osVersion,
    localeName: navigator.language,
    react: reactVersion,
    buildNumber: String(appBuildInfo.buildNumber),
  };
  const user = memberId === undefined ? null : { id: memberId };
  setErrorScope({ tags, user });
  sendErrorScopeToHost({ tags, user }).catch(reportCaughtError);
}

/** Adds the device and the signed-in member to all error reports. */
export function trackUserInErrorScope(): void {
  let memberId = selectFromStore(selectSignedInMemberId);
  setErrorReportScope(memberId);
  appStore.subscribe(() => {
    const next = selectFromStore(selectSignedInMemberId);
    if (next !== memberId) setErrorReportScope((memberId = next));
  });
}
