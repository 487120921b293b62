import type { Environment } from '#models/account/app.ts';
import type { Service } from '#models/api/endpoint.ts';
import { selectFromStore } from '#store/appStore.ts';
import { basePaths } from './endpoints.ts';

const settings = import.meta.env as Readonly<Record<string, string | undefined>>;

export const currentEnvironment = () =>
  selectFromStore((state) => state.environmentOverride) ?? 'prod';

/**
 * Returns a setting from the build, for this environment or for all. `.env.example` lists all
 * settings. Only builds for the mock server can lack required ones, so members never see the sample
 * values in this file.
 */
function settingOf(name: string, environment = currentEnvironment()): string | undefined {
  const key = `VITE_${name.toUpperCase()}`;
  return settings[`${key}_${environment.toUpperCase()}`] || settings[key] || undefined;
}

const hostOf = (service: Service, environment?: Environment): string | undefined =>
  settingOf(service, environment) ??
  (service === 'eventLogs' ? settingOf('wexal', environment) : undefined);

/**
 * Returns the base URL of a service. Without a setting, this is the mock server on the app's own
 * host.
 */
export const serviceUrl = (service: Service, environment?: Environment): string =>
  (hostOf(service, environment) ?? `${location.origin}/cloud/${service}`) + basePaths[service];

/**
 * Returns the URL that connects the phone to a trainer. Set it with `VITE_SIGNALING=wss://…`. The
 * URL contains a secret: never log it.
 */
export const signalingUrl = (token: string): string => {
  const host = settingOf('signaling') ?? `${location.origin.replace('http', 'ws')}/cloud/signaling`;
  return `${host}/connect?authorization=${encodeURIComponent(token)}`;
};

/** Returns the app's client id at the identity provider. */
export const identityClientId = (): string => settingOf('client_id') ?? 'wexal-companion-app';

/**
 * Returns the host of the identity provider. A stored session contains it, to detect a change of
 * the environment.
 */
export const identityDomain = (): string => new URL(serviceUrl('auth0')).host;

/**
 * Returns the id of the key with which the phone signs requests. The key itself is never part of a
 * build.
 */
export const deviceKeyId = (): string => settingOf('device_key_id') ?? 'local-cloud';

/** Returns the public token for the shop's articles. It isn't a secret. */
export const storefrontToken = (): string => settingOf('storefront_token') ?? '';

/** Returns the id of the campaign at the referral provider. */
export const referralCampaignId = (): string =>
  settingOf('referral_campaign') ?? '5b0f7a52-3c1e-4a55-9d57-0c2f4b8e6a11';

/** Returns the id of the member whose activities are shown as an example to new members. */
export const showcaseMemberId = (): string => settingOf('showcase_member') ?? 'june';

/** Returns the app's client id at Strava. */
export const stravaClientId = (): string => settingOf('strava_client_id') ?? '10000';

/** Returns the URL of the Facebook sign-in page, and the app's id at Facebook. */
export const facebookLogin = (): { readonly page: string; readonly appId: string } => ({
  page: settingOf('facebook_login') ?? `${location.origin}/cloud/outside/facebook`,
  appId: settingOf('facebook_app_id') ?? '10000',
});

/**
 * Returns the Base64 key that decrypts the tokens for Apple Music. The mock server doesn't encrypt
 * them.
 */
export const appleMusicKey = (): string | undefined => settingOf('apple_music_key');

/** Returns the URL of a page on the company's website. */
export const websiteUrl = (path: string): string =>
  (settingOf('web') ?? `${location.origin}/cloud/web`) + path;

/** Returns the URL of a page in the company's shop. */
export const shopUrl = (path: string): string =>
  (settingOf('shop') ?? `${location.origin}/cloud/web`) + path;

/** Returns the URL of a phone stand for filming, in another company's shop. */
export const phoneStandUrl = (): string =>
  settingOf('phone_stand') ?? shopUrl('/products/phone-stand');

/** Returns the URL of the support pages. */
export const supportUrl = (): string => settingOf('support') ?? websiteUrl('/support');

/** Returns the URL of the Health Connect policy, which describes how apps may use the data. */
export const healthConnectPolicyUrl = (): string =>
  settingOf('health_connect_policy') ?? websiteUrl('/health-connect-policy');

/** Returns the email address for feedback on beta features. */
export const betaFeedbackEmail = (): string => settingOf('beta_email') ?? 'beta@wexal.example';

/** Returns the phone number of customer care, as it is shown to members. */
export const customerCarePhone = (): string => settingOf('care_phone') ?? '(555) 010-0199';

/** Returns the URL of a page of the app, for sharing. The phone opens such links in the app. */
export const appLinkUrl = (path: string): string => (settingOf('links') ?? location.origin) + path;

/** Returns the URL of a page in the phone's app store. */
export const appStoreUrl = (path: string): string =>
  (settingOf('app_store') ?? `${location.origin}/cloud/store`) + path;

/** Returns the URL of a public file. */
export const publicFileUrl = (path: string): string =>
  (settingOf('files') ?? `${location.origin}/cloud/files`) + path;

/** Returns the URL of the privacy policy for the AR service that some phones use. */
export const arPrivacyPolicyUrl = (): string =>
  settingOf('ar_privacy_policy') ?? 'https://policies.google.com/privacy';
