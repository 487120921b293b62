import type { ReactNode } from 'react';
import { createContext, useContext } from 'react';
import { TextActionButton } from '#design/buttons/TextActionButton.tsx';
import type { Load } from '#design/hooks/useLoad.ts';
import { PageSpinner } from '#design/screen/AsyncContent.tsx';
import { commonTexts } from '#l10n/common.ts';
import css from './HomeValue.module.css';

interface Home extends Pick<Load, 'busy' | 'reload'> {
  /**
   * Increases with each retry, which reloads all tiles. Tiles with their own requests send them
   * again.
   */
  readonly tries: number;
}

/** The state of the home tab's requests. */
export const HomeLoad = createContext<Home>({ busy: true, reload: () => {}, tries: 0 });

interface HomeValueProps<Value> {
  readonly value: Value | undefined;
  readonly children: (value: Value) => ReactNode;
}

/**
 * Shows a value that loads with the home tab. If that fails, shows a retry button inside the tile.
 */
export function HomeValue<Value>({ value, children }: HomeValueProps<Value>) {
  const load = useContext(HomeLoad);
  if (value !== undefined) return children(value);
  if (load.busy) return <PageSpinner />;
  return (
    <div role="alert" className={css.failure}>
      {commonTexts.apiCallFailed}
      <TextActionButton label={commonTexts.tryAgain} onTap={load.reload} />
    </div>
  );
}
