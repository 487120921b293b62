/*
 * Renders a partner's title, lead text, list of options and fine print from structured terms. Both
 * kinds of text go through Paragraph, which turns phrases with a link into tappable ones. What a
 * tap opens depends on the handler that is passed in: the lead always opens the contact page, the
 * fine print follows its own links.
 */
import { Handshake } from 'lucide';
import { websiteUrl } from '#api/hosts.ts';
import { openExternalUrl } from '#design/buttons/openExternalUrl.ts';
import { Icon } from '#design/images/Icon.tsx';
import { HighlightedPhrasesText } from '#design/text/HighlightedPhrasesText.tsx';
import { lightImpactHaptic } from '#host/haptics.ts';
import type { TermsOfServiceContent } from '#models/account/terms.ts';
import type { TextBlock } from '#models/catalogue/richText.ts';
import { goTo } from '#navigation/navigator.ts';
import css from './PartnerInfoPanel.module.css';

/**
 * Only the exact path '/terms-of-services' opens a page inside the app. Any other link, even the
 * same path with a slash at the end, is opened externally.
 */
const openLink = (link: string) =>
  link === '/terms-of-services'
    ? goTo('displayTermsOfService', {})
    : openExternalUrl(link, { kind: 'customerCare' });

/** All links in the first paragraph open customer care, whatever their target. */
const openCustomerCare = () => openLink(websiteUrl('/contact'));

interface ParagraphProps extends TextBlock {
  readonly onLinkTap: (link: string) => void;
  readonly className: string | undefined;
}

const Paragraph = ({ text, substrings = [], onLinkTap, className }: ParagraphProps) => (
  <HighlightedPhrasesText
    text={text}
    phrases={substrings.flatMap(({ text: phrase, link }) => {
      // A phrase without a link yields no entry, so it stays part of the plain text. An empty link
      // isn't undefined and would still become tappable.
      if (link === undefined) return [];
      // The haptic comes first, so the member feels the tap before another page opens.
      const open = () => {
        lightImpactHaptic();
        onLinkTap(link);
      };
      return [{ text: phrase, onTap: open }];
    })}
    className={className}
  />
);

/** Describes a partner and how it handles the member's data. */
export const PartnerInfoPanel = ({ title, description }: TermsOfServiceContent) => (
  <section className={css.panel}>
    <Icon of={Handshake} size={48} className={css.icon} />
    <h2 className={css.title}>{title}</h2>
    <Paragraph
      text={description.text}
      substrings={description.substrings}
      onLinkTap={openCustomerCare}
      className={css.lead}
    />
    <ul className={css.options}>
      {description.options.map((option) => (
        <li key={option} className={css.option}>
          {option}
        </li>
      ))}
    </ul>
    {description.paragraphs.map((paragraph) => (
      <Paragraph
        key={paragraph.text}
        {...paragraph}
        onLinkTap={openLink}
        className={css.finePrint}
      />
    ))}
  </section>
);
