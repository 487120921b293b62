/*
 * Explains three weight modes with InfoSheet, a section with an icon for each. The first section
 * also ends with a link that opens a blog article.
 */
import { ChevronRight, Link, TrendingDown, Waves } from 'lucide';
import { Tappable } from '#design/buttons/Tappable.tsx';
import { Icon } from '#design/images/Icon.tsx';
import { openArticle } from '#features/articles/openArticle.ts';
import { builderTexts } from '#l10n/builder.ts';
import css from './InfoSheet.module.css';
import { InfoSheet } from './InfoSheet.tsx';

/**
 * The path of this global id names the type, Article, before the number. It is passed on whole.
 */
const ABOUT_KELVRA = 'gid://shopify/Article/610231681306';

/**
 * The tap starts opening the article without waiting for it, and passes on the name of this page
 * as the place it came from.
 */
const BlogLink = () => (
  <Tappable
    className={css.link}
    onTap={() => void openArticle(ABOUT_KELVRA, { fromWhere: 'Weight Modes Info' })}
  >
    {builderTexts.learnMoreOnBlog}
    <Icon of={ChevronRight} size={16} />
  </Tappable>
);

export const WeightModesInfoScreen = () => (
  <InfoSheet
    testKey="weight-modes-info-screen"
    title={builderTexts.weightModesPageTitle}
    sections={[
      {
        title: builderTexts.kelvraTitle,
        icon: Waves,
        text: builderTexts.weightModesPageKelvraContent,
        link: <BlogLink />,
      },
      {
        title: builderTexts.eccentricTitle,
        icon: TrendingDown,
        text: builderTexts.weightModesPageEccentricContent,
      },
      {
        title: builderTexts.chainsTitle,
        icon: Link,
        text: builderTexts.weightModesPageChainsContent,
      },
    ]}
  />
);
