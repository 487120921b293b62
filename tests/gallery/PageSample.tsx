/*
 * Fills a page scaffold with a title, two header actions, a floating button, a bottom button and
 * long text, so that they can be seen together. The `header` flag only decides whether a gradient
 * block, 300 pixels high, is passed as the picture.
 */
import { MessageCircle, Share } from 'lucide';
import { AppButton } from '#design/controls/AppButton.tsx';
import { BackAction, HeaderAction } from '#design/controls/HeaderAction.tsx';
import { Icon } from '#design/controls/Icon.tsx';
import { PageScaffold } from '#design/screen/PageScaffold.tsx';

const doNothing = () => {};
/**
 * Each text repeats its own number: the first is "Paragraph 1. " twelve times over. The numbers
 * keep the texts distinct, as their use as React keys requires.
 */
const paragraphs = Array.from({ length: 12 }, (_, at) => `Paragraph ${at + 1}. `.repeat(12));

/** A whole page; with `header` one whose picture scrolls away. */
export const PageSample = ({ header }: { readonly header?: boolean }) => (
  <PageScaffold
    title="Strength Score and everything that belongs to it"
    leftAction={<BackAction />}
    rightActions={
      <>
        <HeaderAction label="Share" onTap={doNothing}>
          <Icon of={Share} />
        </HeaderAction>
        <HeaderAction label="Share again" onTap={doNothing}>
          <Icon of={Share} />
        </HeaderAction>
      </>
    }
    header={header && <div style={{ height: 300, background: 'linear-gradient(#123, #486)' }} />}
    hasDarkHeader
    floating={
      <AppButton label="Chat" round onTap={doNothing}>
        <Icon of={MessageCircle} />
      </AppButton>
    }
    bottom={<AppButton label="Continue" onTap={doNothing} />}
  >
    {paragraphs.map((text) => (
      <p key={text}>{text}</p>
    ))}
  </PageScaffold>
);
