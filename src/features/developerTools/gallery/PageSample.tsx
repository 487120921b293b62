/*
 * Keeps the props of several sample pages under their names and renders the one asked for. The
 * entries state only what sets them apart; the component adds a back button and a long body, and
 * lets an entry replace either.
 */
import { MessageCircle, Share } from 'lucide';
import type { ComponentProps } from 'react';
import { AppButton } from '#design/buttons/AppButton.tsx';
import { BackAction, HeaderAction, HeaderTextAction } from '#design/buttons/HeaderAction.tsx';
import { Icon } from '#design/images/Icon.tsx';
import { Logo } from '#design/images/Logo.tsx';
import { showAppSnackBar } from '#design/layer/showAppSnackBar.ts';
import { PageScaffold } from '#design/screen/PageScaffold.tsx';
import css from './Sample.module.css';

/**
 * Derived from the component, so a changed prop of the scaffold shows up as a type error in the
 * entries below.
 */
type PageProps = ComponentProps<typeof PageScaffold>;

const doNothing = () => {};
/**
 * Twelve paragraphs of twelve repeats each, to give the page a long body.
 */
const paragraphs = Array.from({ length: 12 }, (_, index) => (
  <p key={index}>{`Paragraph ${index + 1}. `.repeat(12)}</p>
));
const shareTwice = ['Share', 'Share again'].map((label) => (
  <HeaderAction key={label} label={label} onTap={doNothing}>
    <Icon of={Share} />
  </HeaderAction>
));
/**
 * Takes any CSS length: one page has a header of '300px', while the camera page uses '100%', which
 * depends on the height of what surrounds it.
 */
const picture = (height: string) => (
  <div style={{ height, background: 'linear-gradient(#123, #8bd)' }} />
);

/** Props of sample pages, one for each kind of title bar. */
export const pageSamples: Readonly<Record<string, PageProps>> = {
  page: {
    title: 'Strength Score and everything that belongs to it',
    rightActions: shareTwice,
    floating: (
      <AppButton label="Chat" round onTap={doNothing}>
        <Icon of={MessageCircle} />
      </AppButton>
    ),
    bottom: <AppButton label="Save" onTap={() => showAppSnackBar('Your profile was updated!')} />,
  },
  'page-with-header': {
    title: 'Three Strong Weeks',
    titleOverHeader: 'Dec 30, 2026',
    rightActions: shareTwice,
    header: picture('300px'),
    dark: 'header',
  },
  'page-with-form': {
    title: 'Edit Profile',
    subtitle: 'Only friends see it',
    leftAction: <HeaderTextAction label="Cancel" onTap={doNothing} />,
    rightActions: <HeaderTextAction label="Save" />,
    showDivider: true,
  },
  'page-with-logo': { title: <Logo className={css.barLogo} />, dark: 'page' },
  'page-of-a-camera': {
    titleOverHeader: 'Body Scan',
    header: picture('100%'),
    dark: 'page',
    children: undefined,
  },
};

/**
 * The order of the props matters, as later ones win. An entry with its own `leftAction`, such as
 * the form with Cancel, replaces the back button, and `children` work the same way. The camera
 * page sets `children: undefined` on purpose: spreading copies the key even without a value, so
 * the paragraphs vanish, whereas leaving the key out would bring them back.
 */
export const PageSample = ({ name }: { readonly name: keyof typeof pageSamples }) => (
  <PageScaffold leftAction={<BackAction />} {...{ children: paragraphs, ...pageSamples[name] }} />
);
