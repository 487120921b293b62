import type { ReactNode } from 'react';
import { useEffect, useRef, useState } from 'react';
import { frameSandbox } from '#design/text/frameHosts.ts';
import css from './ArticleBody.module.css';
import { postHeight } from './embeds.ts';

const FIRST_HEIGHT = 800;

interface PostFrameProps {
  readonly url: string;
  readonly title: string;
  /** The text of the post, which is shown until the frame has loaded. */
  readonly children: ReactNode;
}

/** An embedded post from a social network. The embedded page reports its height. */
export function PostFrame({ url, title, children }: PostFrameProps) {
  const frame = useRef<HTMLIFrameElement>(null);
  const [height, setHeight] = useState(FIRST_HEIGHT);
  useEffect(() => {
    const listen = (message: MessageEvent) => {
      if (message.source !== frame.current?.contentWindow) return;
      setHeight((before) => postHeight(message) ?? before);
    };
    addEventListener('message', listen);
    return () => removeEventListener('message', listen);
  }, []);
  return (
    <div className={css.post} style={{ height }}>
      {children}
      <iframe ref={frame} src={url} title={title} sandbox={frameSandbox} loading="lazy" />
    </div>
  );
}
