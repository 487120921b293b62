import { useLayoutEffect, useRef, useState } from 'react';
import { commonTexts } from '#l10n/common.ts';
import { TextActionButton } from '../buttons/TextActionButton.tsx';
import { useSize } from '../measure/useSize.ts';
import { Collapse } from '../motion/Collapse.tsx';
import css from './ExpandableText.module.css';

interface ExpandableTextProps {
  readonly text: string;
  /** The id of the workout or program that the text describes, for test ids. */
  readonly contentId?: string | undefined;
}

/** A long text that shows four lines until the member expands it. */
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
      <Collapse isOpen={isOpen}>
        <p
          ref={paragraph}
          className={`${css.text} ${isOpen ? '' : css.cut}`}
          data-testid={contentId && `e2e:details-screen-description-${contentId}`}
        >
          {text}
        </p>
      </Collapse>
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
