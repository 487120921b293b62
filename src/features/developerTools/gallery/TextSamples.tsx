/*
 * Shows the components for longer texts: HTML, phrases highlighted within a sentence, and text
 * that can be expanded. The contents are constants, and a tap on a policy shows its name in a
 * snackbar.
 */
import { showAppSnackBar } from '#design/layer/showAppSnackBar.ts';
import { ExpandableText } from '#design/text/ExpandableText.tsx';
import { HighlightedMessage } from '#design/text/HighlightedMessage.tsx';
import { HighlightedPhrasesText } from '#design/text/HighlightedPhrasesText.tsx';
import { HtmlText } from '#design/text/HtmlText.tsx';
import { Sample, SampleGroup } from './Sample.tsx';

/**
 * The space at the end keeps the sentences apart when the text is repeated for the long sample.
 */
const description =
  'Build strength from head to toe in four weeks. Each workout takes thirty minutes and needs nothing but the handles. ';

/**
 * Holds one example of many kinds of elements: headings, a web link and a mail link, a list within
 * a list, a numbered list, a quote, a table and small print. Line breaks between words count as
 * spaces in HTML, so the paragraph may wrap here.
 */
const article = `
<h2>How much is enough?</h2>
<p>Two sets a week keep a muscle, <strong>ten make it grow</strong>. Read <a href="https://wexal.example/volume">what
counts as a set</a>, or <a href="mailto:coach@wexal.example">write to a coach</a>.</p>
<ul><li>Push: chest, shoulders, triceps<ul><li>Bench press</li></ul></li><li>Pull: back, biceps</li></ul>
<ol><li>Warm up</li><li>Lift</li></ol>
<blockquote><p>The best plan is the one you keep.</p></blockquote>
<h3>Sets per week</h3>
<table><tr><th>Level</th><th>Sets</th></tr><tr><td>Beginner</td><td>6</td></tr><tr><td>Advanced</td><td>14</td></tr></table>
<hr><p><small>Ask your doctor first.</small></p>`;

/**
 * Each phrase carries its own handler, which shows the very text that was tapped.
 */
const policies = ['Privacy Policy', 'Consumer Health Data Privacy Policy', 'Terms of Service'].map(
  (text) => ({ text, onTap: () => showAppSnackBar(text) }),
);

/**
 * `slice(1)` leaves out 'Privacy Policy', which is also the end of the longer 'Consumer Health
 * Data Privacy Policy'. The two phrases left are listed in another order than they have in the
 * sentence. The phrases of the next sample have no `onTap`.
 */
export const TextSamples = () => (
  <SampleGroup title="Texts">
    <Sample title="HTML from outside">
      <HtmlText html={article} />
    </Sample>
    <Sample title="Phrases that stand out">
      <HighlightedPhrasesText
        text="I have read the Terms of Service and the Consumer Health Data Privacy Policy."
        phrases={policies.slice(1)}
      />
      <HighlightedPhrasesText
        text="Go to Profile, then tap Edit Account."
        phrases={[{ text: 'Profile' }, { text: 'Edit Account' }]}
      />
      <HighlightedMessage text="You need the Smart Handles for this." highlight="Smart Handles" />
    </Sample>
    <Sample title="Short, long">
      <ExpandableText text={description} />
      <ExpandableText text={description.repeat(3)} />
    </Sample>
  </SampleGroup>
);
