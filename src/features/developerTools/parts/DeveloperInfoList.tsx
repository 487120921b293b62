import { Tappable } from '#design/buttons/Tappable.tsx';
import { showAppSnackBar } from '#design/layer/showAppSnackBar.ts';
import { tryToCopy } from '#features/sharing/giveLink.ts';
import { settingsTexts } from '#l10n/settings.ts';
import type { DeveloperInfo } from './developerInfo.ts';
import css from './DeveloperInfoList.module.css';

async function copy([label, value = '']: DeveloperInfo[number]): Promise<void> {
  if (await tryToCopy(value)) showAppSnackBar(settingsTexts.copiedToClipboard(label));
}

/** A tap copies a value. */
export const DeveloperInfoList = ({ entries }: { readonly entries: DeveloperInfo }) => (
  <ul className={css.list}>
    {entries.map((entry) => (
      <li key={entry[0]}>
        <Tappable haptic onTap={() => void copy(entry)} className={css.entry}>
          <span className={css.label}>{entry[0]}</span>
          <span className={css.value}>{entry[1]}</span>
        </Tappable>
      </li>
    ))}
  </ul>
);
