import { useLayoutEffect, useRef, useState } from 'react';
import { commonTexts } from '#l10n/common.ts';
import { TextActionButton } from '../buttons/TextActionButton.tsx';
import { useSize } from '../measure/useSize.ts';
import css from './ExpandableText.module.css';

/** A long text of which four lines show, until the member wants more. */
export function ExpandableText({ text }: { readonly text: string }) {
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
      <p ref={paragraph} className={`${css.text} ${isOpen ? '' : css.cut}`}>
        {text}
      </p>
      {isLong && (
        <TextActionButton
          label={isOpen ? commonTexts.showLess : commonTexts.showMore}
          onTap={() => setOpen(!isOpen)}
        />
      )}
    </div>
  );
}
