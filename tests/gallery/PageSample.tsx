import MessageCircle from 'lucide-react/icons/message-circle';
import Share from 'lucide-react/icons/share';
import { AppButton } from '#design/controls/AppButton.tsx';
import { BackAction, HeaderAction } from '#design/controls/HeaderAction.tsx';
import { PageScaffold } from '#design/screen/PageScaffold.tsx';

const doNothing = () => {};
const paragraphs = Array.from({ length: 12 }, (_, at) => `Paragraph ${at + 1}. `.repeat(12));

/** A whole page; with `header` one whose picture scrolls away. */
export const PageSample = ({ header }: { readonly header?: boolean }) => (
  <PageScaffold
    title="Strength Score and everything that belongs to it"
    leftAction={<BackAction />}
    rightActions={
      <>
        <HeaderAction label="Share" onTap={doNothing}>
          <Share />
        </HeaderAction>
        <HeaderAction label="Share again" onTap={doNothing}>
          <Share />
        </HeaderAction>
      </>
    }
    header={header && <div style={{ height: 300, background: 'linear-gradient(#123, #486)' }} />}
    hasDarkHeader
    floating={
      <AppButton label="Chat" round onTap={doNothing}>
        <MessageCircle />
      </AppButton>
    }
    bottom={<AppButton label="Continue" onTap={doNothing} />}
  >
    {paragraphs.map((text) => (
      <p key={text}>{text}</p>
    ))}
  </PageScaffold>
);
