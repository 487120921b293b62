import { useLayoutEffect, useRef, useState } from 'react';
import { commonTexts } from '#l10n/common.ts';
import { TextActionButton } from '../buttons/TextActionButton.tsx';
import { useSize } from '../measure/useSize.ts';
import { Unfolding } from '../motion/Unfolding.tsx';
import css from './ExpandableText.module.css';

interface ExpandableTextProps {
  readonly text: string;
  /** The workout or program that it describes, if a page is about one. */
  readonly contentId?: string | undefined;
}

/** A long text of which four lines show, until the member wants more. */
export function ExpandableText({ text, contentId }: ExpandableTextProps) {
  const paragraph = useRef<HTMLParagraphElement>(null);
  const size = useSize(paragraph);
  const [isLong, setLong] = useState(false);
  const [isOpen, setOpen] = useState(false);
  useLayoutEffect(() => {
    const { scrollHeight, clientHeight } = paragraph.current!;
    if (!isOpen) setLong(scrollHeight > clientHeight);
  }, [size, text, isOpen]);
  return (
    <div>
      <Unfolding isOpen={isOpen}>
        <p
          ref={paragraph}
          className={`${css.text} ${isOpen ? '' : css.cut}`}
          data-testid={contentId && `e2e:details-screen-description-${contentId}`}
        >
          {text}
        </p>
      </Unfolding>
      {isLong && (
        <TextActionButton
          label={isOpen ? commonTexts.showLess : commonTexts.showMore}
          onTap={() => setOpen(!isOpen)}
          testKey={contentId && `e2e:show-${isOpen ? 'less' : 'more'}-description-button`}
          className={css.toggle}
        />
      )}
    </div>
  );
}
