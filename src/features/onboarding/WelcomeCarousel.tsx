/*
 * Shows a first slide with the logo and SplashActions, followed by the slides from textSlides.
 * Scrolling drives the rest: followScroll measures the position, passes it to the style sheet, and
 * derives the current slide for the dots and the furthest one for loading images. The first slide
 * has index 0, so the text slides count from 1.
 */
import type { CSSProperties, ReactNode } from 'react';
import { useRef, useState } from 'react';
import { PageDots } from '#design/figures/PageDots.tsx';
import { AssetImage } from '#design/images/AssetImage.tsx';
import { Logo } from '#design/images/Logo.tsx';
import { visiblePageIndex } from '#design/measure/visiblePage.ts';
import { PageHeading } from '#design/text/PageHeading.tsx';
import { onboardingTexts } from '#l10n/onboarding.ts';
import { SplashActions } from './parts/SplashActions.tsx';
import { FIRST_SLIDE_ASSET, textSlides } from './slides.ts';
import css from './WelcomeCarousel.module.css';

interface SlideFrameProps {
  /**
   * Counts from 0 over all slides, the first one included. The style sheet gets it as --index.
   */
  readonly index: number;
  /** Undefined until the slide is near the viewport. */
  readonly assetId: string | undefined;
  readonly className?: string | undefined;
  readonly children: ReactNode;
}

/**
 * The window is measured while rendering, so a new window size takes effect at the next render.
 */
const SlideFrame = ({ index, assetId, className = '', children }: SlideFrameProps) => (
  <section className={`${css.slide} ${className}`} style={{ '--index': index } as CSSProperties}>
    <AssetImage assetId={assetId} size={{ width: innerWidth, height: innerHeight - 70 }} />
    <div className={css.content}>{children}</div>
  </section>
);

/** Introduces the trainer to people who haven't signed in. */
export function WelcomeCarousel() {
  const slides = useRef<HTMLDivElement>(null);
  const [current, setCurrent] = useState(0);
  // Never decreases, so images stay after scrolling back. It is compared with the index in
  // textSlides, which is one lower than the slide's own, so one slide is loaded ahead: at 0, slide
  // 1 has its image and slide 2 doesn't.
  const [furthest, setFurthest] = useState(0);
  const followScroll = () => {
    // The ref is set here, because the scroll event comes from that very element. The exact
    // position goes directly to its style and needs no React state.
    const position = visiblePageIndex(slides.current!);
    // Parallax effect: the text of a slide moves slower than its image.
    slides.current!.style.setProperty('--scrolled', String(position));
    // Picks the nearest slide, so the dot changes halfway: 1.4 gives 1, and 1.5 gives 2.
    const shown = Math.round(position);
    setCurrent(shown);
    setFurthest(Math.max(furthest, shown));
  };
  return (
    <div className={css.carousel}>
      <div ref={slides} className={css.slides} onScroll={followScroll}>
        <SlideFrame index={0} assetId={FIRST_SLIDE_ASSET} className={css.first}>
          <Logo className={css.logo} />
          <PageHeading className={css.claim}>{onboardingTexts.powerProgress}</PageHeading>
          <div className={css.actions}>
            <SplashActions />
          </div>
        </SlideFrame>
        {textSlides.map(({ assetId, headline, text }, index) => (
          <SlideFrame
            key={assetId}
            index={index + 1}
            assetId={index <= furthest ? assetId : undefined}
          >
            <h2 className={css.headline}>{headline}</h2>
            <p className={css.text}>{text}</p>
          </SlideFrame>
        ))}
      </div>
      <div className={css.dots}>
        <PageDots count={textSlides.length + 1} current={current} />
      </div>
    </div>
  );
}
