/*
 * Prints the same sentence in the listed text styles, so that they can be compared. The table of
 * groups drives everything: a group becomes a section, a style becomes a sample, and a weight
 * becomes a line in it.
 */
import { Sample, SampleGroup } from './Sample.tsx';
import css from './TypographySamples.module.css';

const sentence = 'Learn the foundations of building muscle in this training program.';

/**
 * Describes one section. The two optional fields get their defaults where the groups are rendered:
 * no upper case, and the weight of the style alone.
 */
interface StyleGroup {
  readonly title: string;
  readonly letter: string;
  /** Names of the text styles without the prefix `textStyle`, largest first. */
  readonly styles: readonly string[];
  readonly isUpperCase?: boolean;
  /** Font weights to show. `inherit` is the weight of the style itself. */
  readonly weights?: readonly ('inherit' | number)[];
}

/**
 * The order counts, since the number in a title comes from the position: the second style of
 * 'Titles' is shown as 'T2: Expanded21Bold'. Moving a style gives it and its neighbors other
 * numbers.
 */
const groups: readonly StyleGroup[] = [
  {
    title: 'Titles',
    letter: 'T',
    styles: [
      'Expanded40Black',
      'Expanded21Bold',
      'Expanded16Bold',
      'Expanded14Bold',
      'Expanded12Bold',
    ],
    isUpperCase: true,
  },
  {
    title: 'Headlines',
    letter: 'H',
    styles: ['Display42Medium', 'Medium30', 'Medium24', 'Medium20', 'Medium16', 'Medium14'],
  },
  {
    title: 'Labels',
    letter: 'L',
    styles: ['Expanded12Medium', 'Expanded10Medium', 'Expanded8Medium'],
    isUpperCase: true,
    weights: ['inherit', 700],
  },
  {
    title: 'Body',
    letter: 'B',
    styles: ['Regular17', 'Body14Regular', 'Body12Regular', 'Regular11'],
    weights: ['inherit', 500],
  },
  {
    title: 'Numerals',
    letter: 'N',
    styles: ['Number48Bold', 'Number30Bold', 'Number24Bold', 'Number18Bold'],
  },
];

/**
 * The class on the paragraph sets the style, and the weight goes on the span inside. So 'inherit'
 * takes the weight from the paragraph, and a number such as 700 replaces it.
 */
export const TypographySamples = () =>
  groups.map(({ title, letter, styles, isUpperCase = false, weights = ['inherit'] }) => (
    <SampleGroup key={title} title={title}>
      {styles.map((style, index) => (
        <Sample key={style} title={`${letter}${index + 1}: ${style}`}>
          {weights.map((fontWeight) => (
            <p key={fontWeight} className={`textStyle${style} ${isUpperCase ? css.upperCase : ''}`}>
              <span className={css.line} style={{ fontWeight }}>
                {sentence}
              </span>
            </p>
          ))}
        </Sample>
      ))}
    </SampleGroup>
  ));
