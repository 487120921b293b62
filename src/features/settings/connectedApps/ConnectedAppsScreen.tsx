/*
 * Lists the services that the member can link and decides what a tap on each row does. The states
 * of Strava and Facebook are read from the store, whereas Apple Music counts as connected once a
 * music token has loaded. Three rows open a page of their own. The Strava and Facebook rows act in
 * place: they ask before a disconnect, or open the service's page to connect, with `visit` telling
 * them whether the member has left in the meantime.
 */
import type { IconNode } from 'lucide';
import { ArrowUpRight, ChevronRight } from 'lucide';
import { Icon } from '#design/images/Icon.tsx';
import { useLoad } from '#design/screen/useLoad.ts';
import { SettingsList } from '#features/settings/SettingsList.tsx';
import { settingsTexts } from '#l10n/settings.ts';
import { goTo } from '#navigation/navigator.ts';
import { useVisit } from '#navigation/pageLife.ts';
import { useFromStore } from '#store/appStore.ts';
import { useMemberId } from '#store/member.ts';
import { loadMusicToken } from './appleMusic.ts';
import css from './ConnectedAppsScreen.module.css';
import { confirmFacebookDisconnect, connectFacebook } from './facebook.ts';
import { confirmStravaDisconnect, connectStrava, loadStrava } from './strava.ts';

/**
 * The icon shows where a tap leads: `ChevronRight` stands for a page in the app, `ArrowUpRight`
 * for a service that is linked on its own page.
 */
const connection = (isConnected: boolean, icon: IconNode) => (
  <span className={css.connection}>
    {isConnected && settingsTexts.connected}
    <Icon of={icon} size={16} />
  </span>
);

/** The services of others that the member has linked, or may link. */
export function ConnectedAppsScreen() {
  const userId = useMemberId();
  const visit = useVisit();
  // The load returns no value; its outcome is read from the store below.
  useLoad(loadStrava, userId);
  const hasMusic = useLoad(loadMusicToken, userId).result !== undefined;
  // `undefined` means not known yet and differs from `false`: neither shows the label, but only
  // `false` lets a tap start a connection.
  const isOnStrava = useFromStore((state) => state.strava?.isConnected);
  // Missing settings and settings without an id both give `false`, so this row has no unknown
  // state and can be tapped at once.
  const isOnFacebook = useFromStore((state) => state.socialSettings?.facebookId !== undefined);
  return (
    <SettingsList
      title={settingsTexts.connectedApps}
      testKey="e2e:connected_apps_screen"
      rows={[
        {
          testKey: 'e2e:apple_music_item',
          title: settingsTexts.appleMusic,
          trailing: connection(hasMusic, ChevronRight),
          onTap: () => goTo('connectToAppleMusic', {}),
        },
        {
          testKey: 'e2e:amazon_music_item',
          title: settingsTexts.amazonMusic,
          onTap: () => goTo('connectToAmazonMusic', {}),
        },
        {
          testKey: 'e2e:health_connect_item',
          title: settingsTexts.healthConnect,
          onTap: () => goTo('connectToHealthConnect', {}),
        },
        {
          testKey: 'e2e:strava_item',
          title: settingsTexts.strava,
          trailing: connection(isOnStrava === true, ArrowUpRight),
          // Nothing can be done before it is known.
          onTap:
            isOnStrava === undefined
              ? undefined
              : () => (isOnStrava ? confirmStravaDisconnect(userId) : connectStrava(userId, visit)),
        },
        {
          testKey: 'e2e:facebook_item',
          title: settingsTexts.facebookPhoto,
          trailing: connection(isOnFacebook, ArrowUpRight),
          onTap: () =>
            isOnFacebook ? confirmFacebookDisconnect(userId) : connectFacebook(userId, visit),
        },
      ]}
    />
  );
}
