import type { Environment } from '#models/account/app.ts';
import type { Service } from '#models/api/endpoint.ts';
import { selectFromStore } from '#store/appStore.ts';
import { basePaths } from './endpoints.ts';

const settings = import.meta.env as Readonly<Record<string, string | undefined>>;

export const currentEnvironment = () =>
  selectFromStore((state) => state.environmentOverride) ?? 'prod';

/** What a build for a real cloud says, in one environment or in all. `.env.example` lists all settings. */
function settingOf(name: string, environment = currentEnvironment()): string | undefined {
  const key = `VITE_${name.toUpperCase()}`;
  return settings[`${key}_${environment.toUpperCase()}`] || settings[key] || undefined;
}

const hostOf = (service: Service, environment?: Environment): string | undefined =>
  settingOf(service, environment) ??
  (service === 'eventLogs' ? settingOf('wexal', environment) : undefined);

/** Where a service answers: without a setting the local cloud, from the app's own address. */
export const serviceAddress = (service: Service, environment?: Environment): string =>
  (hostOf(service, environment) ?? `${location.origin}/cloud/${service}`) + basePaths[service];

/** Where a trainer and the phone find each other; `VITE_SIGNALING=wss://…`. Holds a secret: never log it. */
export const signalingAddress = (token: string): string => {
  const host = settingOf('signaling') ?? `${location.origin.replace('http', 'ws')}/cloud/signaling`;
  return `${host}/connect?authorization=${encodeURIComponent(token)}`;
};

/** The app's name at the identity provider. */
export const identityClientId = (): string => settingOf('client_id') ?? 'wexal-companion-app';

/** The identity provider's host, by which a stored session knows where it belongs. */
export const identityDomain = (): string => new URL(serviceAddress('auth0')).host;

/** The name of the key with which the phone signs; the key itself is never part of a build. */
export const deviceKeyId = (): string => settingOf('device_key_id') ?? 'local-cloud';

/** Lets anybody read the shop's articles; it is no secret. */
export const storefrontToken = (): string => settingOf('storefront_token') ?? '';

/** Under which campaign the referral provider counts the members' friends. */
export const referralCampaignId = (): string =>
  settingOf('referral_campaign') ?? '5b0f7a52-3c1e-4a55-9d57-0c2f4b8e6a11';

/** Whose training shows newcomers what friends see of each other. */
export const showcaseMemberId = (): string => settingOf('showcase_member') ?? 'june';

/** What Strava calls the app. */
export const stravaClientId = (): string => settingOf('strava_client_id') ?? '10000';

/** Where members sign in to Facebook, and what it calls the app. */
export const facebookLogin = (): { readonly page: string; readonly appId: string } => ({
  page: settingOf('facebook_login') ?? `${location.origin}/cloud/outside/facebook`,
  appId: settingOf('facebook_app_id') ?? '10000',
});

/** Opens the tokens for Apple Music, as Base64; the local cloud doesn't lock them. */
export const appleMusicKey = (): string | undefined => settingOf('apple_music_key');

/** A page of the maker's own web site. */
export const webAddress = (path: string): string =>
  (settingOf('web') ?? `${location.origin}/cloud/web`) + path;

/** A page of the maker's shop. */
export const shopAddress = (path: string): string =>
  (settingOf('shop') ?? `${location.origin}/cloud/web`) + path;

/** Something to hold the phone while it films, in a shop that isn't the maker's. */
export const phoneStandAddress = (): string =>
  settingOf('phone_stand') ?? shopAddress('/products/phone-stand');

/** Where members find answers by themselves. */
export const supportAddress = (): string => settingOf('support') ?? webAddress('/support');

/** What an app may do with the data of Health Connect, in the words of its maker. */
export const healthConnectPolicyAddress = (): string =>
  settingOf('health_connect_policy') ?? webAddress('/health-connect-policy');

/** Who reads letters about what is new and may still change. */
export const betaFeedbackEmail = (): string => settingOf('beta_email') ?? 'beta@wexal.example';

/** As members read it. */
export const customerCarePhone = (): string => settingOf('care_phone') ?? '(555) 010-0199';

/** A page of the app itself, as others can open it: the phone hands such links to the app. */
export const linkAddress = (path: string): string => (settingOf('links') ?? location.origin) + path;

/** A page of the phone's app store. */
export const appStoreAddress = (path: string): string =>
  (settingOf('app_store') ?? `${location.origin}/cloud/store`) + path;

/** A file that the maker has published for everybody. */
export const publicFileAddress = (path: string): string =>
  (settingOf('files') ?? `${location.origin}/cloud/files`) + path;

/** What the firm promises whose services show the trainer in a room on some phones. */
export const arPrivacyPolicyAddress = (): string =>
  settingOf('ar_privacy_policy') ?? 'https://policies.google.com/privacy';
