import type { ReactNode } from 'react';
import { createContext, useContext } from 'react';
import { TextActionButton } from '#design/buttons/TextActionButton.tsx';
import { Waiting } from '#design/screen/Loaded.tsx';
import type { Load } from '#design/screen/useLoad.ts';
import { commonTexts } from '#l10n/common.ts';
import css from './HomeValue.module.css';

interface Home extends Pick<Load, 'busy' | 'reload'> {
  /** Grows with each "Try Again", which is for all tiles: those with a load of their own begin it anew. */
  readonly tries: number;
}

/** The load that brings what the home tab shows. */
export const HomeLoad = createContext<Home>({ busy: true, reload: () => {}, tries: 0 });

interface HomeValueProps<Value> {
  readonly value: Value | undefined;
  readonly children: (value: Value) => ReactNode;
}

/** What comes with the home tab. If it doesn't, its tile says so by itself, in the little room it has. */
export function HomeValue<Value>({ value, children }: HomeValueProps<Value>) {
  const load = useContext(HomeLoad);
  if (value !== undefined) return children(value);
  if (load.busy) return <Waiting />;
  return (
    <div role="alert" className={css.failure}>
      {commonTexts.apiCallFailed}
      <TextActionButton label={commonTexts.tryAgain} onTap={load.reload} />
    </div>
  );
}
