import type { ReactNode } from 'react';
import { Logo } from '#design/images/Logo.tsx';
import { useFromStore } from '#store/appStore.ts';
import { selectSignature } from '#store/member.ts';
import css from './Still.module.css';

export const STILL = { width: 375, height: 667 };

/** The layout of a page as an image to share, with the member's name. */
export function Still({ children }: { readonly children: ReactNode }) {
  const name = useFromStore(selectSignature);
  return (
    <div data-still className={css.still} style={STILL}>
      {children}
      <footer className={css.footer}>
        <Logo className={css.logo} />
        <span className={css.name}>{name}</span>
      </footer>
    </div>
  );
}
