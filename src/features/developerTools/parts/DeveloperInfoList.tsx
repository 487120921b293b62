/*
 * Lists labelled values and copies the value of a tapped entry, then names its label in a snack
 * bar. Labels serve as React keys, so they must be unique within a list.
 */
import { Tappable } from '#design/buttons/Tappable.tsx';
import { runTask } from '#design/hooks/runTask.ts';
import { copyText } from '#host/sharing.ts';
import { settingsTexts } from '#l10n/settings.ts';
import type { DeveloperInfo } from './developerInfo.ts';
import css from './DeveloperInfoList.module.css';

/**
 * An entry without a value copies an empty text. The confirmation waits until copying has
 * succeeded.
 */
const copy = ([label, value = '']: DeveloperInfo[number]) =>
  runTask(async (context) => {
    await copyText(value);
    context.showSnackBar(settingsTexts.copiedToClipboard(label));
  });

/** A list of values. A tap copies a value to the clipboard. */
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
