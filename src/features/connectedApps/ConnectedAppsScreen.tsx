import type { IconNode } from 'lucide';
import { ArrowUpRight, ChevronRight } from 'lucide';
import { runTask } from '#design/hooks/runTask.ts';
import { useLoad } from '#design/hooks/useLoad.ts';
import { Icon } from '#design/images/Icon.tsx';
import { SettingsList } from '#design/screen/SettingsList.tsx';
import { settingsTexts } from '#l10n/settings.ts';
import { goTo } from '#navigation/navigator.ts';
import { useFromStore } from '#store/appStore.ts';
import { useMemberId } from '#store/member.ts';
import { loadMusicToken } from './appleMusic.ts';
import css from './ConnectedAppsScreen.module.css';
import { connectFacebook, disconnectFacebook } from './facebook.ts';
import { connectStrava, disconnectStrava, loadStrava } from './strava.ts';

const connection = (isConnected: boolean, icon: IconNode) => (
  <span className={css.connection}>
    {isConnected && settingsTexts.connected}
    <Icon of={icon} size={16} />
  </span>
);

/** The services that are or can be connected to the member's account. */
export function ConnectedAppsScreen() {
  const userId = useMemberId();
  // Don't block further taps: the app isn't notified when the member closes the sign-in page of a
  // service.
  const toggle = (change: typeof connectStrava) => () =>
    void runTask((context) => change(context, userId));
  useLoad(loadStrava, userId);
  const hasMusic = useLoad(loadMusicToken, userId).result !== undefined;
  const isOnStrava = useFromStore((state) => state.strava?.isConnected);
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
          // Disabled until the connection has loaded.
          onTap:
            isOnStrava === undefined
              ? undefined
              : toggle(isOnStrava ? disconnectStrava : connectStrava),
        },
        {
          testKey: 'e2e:facebook_item',
          title: settingsTexts.facebookPhoto,
          trailing: connection(isOnFacebook, ArrowUpRight),
          onTap: toggle(isOnFacebook ? disconnectFacebook : connectFacebook),
        },
      ]}
    />
  );
}
