/*
 * Composes the bodies of articles as HTML strings. Each builder takes a Subject and returns a
 * function that still needs the pictures, so the choice of text and the choice of images are made
 * separately. Articles with a text of their own are such functions as well, stored under their
 * titles, and some of them borrow paragraphs from a subject. Nothing is composed until one of
 * these functions is called with a source of image URLs. Most of the markup comes from the block
 * functions, whose results are joined by line breaks.
 */
import {
  beside,
  bullets,
  button,
  columns,
  facts,
  figures,
  h2,
  h3,
  h4,
  leadPicture,
  line,
  link,
  p,
  picture,
  post,
  pullQuote,
  question,
  slides,
  steps,
  table,
  video,
} from './articleBlocks.ts';
import type { Subject } from './articleSubjects.ts';
import { subjects } from './articleSubjects.ts';

/** Returns the URL of the nth image of an article. */
type Pictures = (nth: number) => string;
/**
 * Writes the body of one article. It asks for images by number and puts the returned URLs into the
 * markup as they are. Builders count from 1 and use up to three pictures, but the long article
 * asks for 0, 3 and 6, so the function passed in must also answer for 0 and for numbers with gaps
 * between them. An article without images may leave out the parameter, as "Your Weekly Target,
 * Explained" does; TypeScript accepts a function with fewer parameters here. The only input is
 * this function, so the same URLs give the same text.
 */
export type Write = (pictures: Pictures) => string;

/**
 * Shows the name as written and derives the path from it: lower case first, then a hyphen for the
 * space. With a string as its first argument, replace changes only the first match, so this works
 * for names of two words, and a third word would keep the space before it. The path is relative to
 * the site. It contains nothing but the name, so a coach whose name is spelled differently in two
 * places gets two different paths.
 */
const coachLink = (name: string): string =>
  link(name, `/coaches/${name.toLowerCase().replace(' ', '-')}`);

/**
 * Numbers the mistakes by their position: the second one of Squats gives the heading "2. Rising on
 * the toes". flatMap is needed because each mistake yields three strings, heading, remedy and
 * picture, which must end up in the same flat array for join. Only index 1 has a picture. The
 * others yield an empty string, which becomes a blank line between two blocks and shows nothing.
 * Five mistakes thus give fifteen strings with one picture among them. The quote is spread because
 * pullQuote takes two arguments, whereas question takes the pair.
 */
export const mistakesWith =
  ({ opening, mistakes, quote, answer }: Subject): Write =>
  (pictures) =>
    [
      p(opening),
      p('We asked our coaches what they correct most often. Their lists were almost the same.'),
      ...mistakes.flatMap(([mistake, remedy], index) => [
        h2(`${index + 1}. ${mistake}`),
        p(remedy),
        index === 1 ? picture(pictures(1), 'It looks easier than it is.') : '',
      ]),
      pullQuote(...quote),
      question(answer),
    ].join('\n');

/** The end of all science articles. */
const aboutStudies = [
  'A word about studies, since we lean on them. Most of them follow twenty or thirty people, often students, for two or three months. That is enough to see a direction and too little to see you. If five such studies point the same way, we write it down here. If they disagree, we say so, or leave it out.',
  'Averages hide people. When a group gains ten percent, some of its members gain twenty-five and some gain nothing, with the same plan and the same effort. The second kind usually needs another dose, not another talent: more sets, or fewer, or an earlier bedtime. Your own numbers after six weeks are a better study than any of ours, because everybody in it is you.',
  'Beware of the word “optimal”. The difference between the best plan and a good one is a few percent. The difference between a good plan and none is everything else. So if something in this article doesn’t fit your week, do the version that does.',
];

/**
 * The longest of the builders, and the only one to include the notes about studies, which are the
 * same for each subject. The field figures is renamed to numbers, since the block function of that
 * name is called here. Passing p directly to map also hands it the index and the array; p ignores
 * them, but an optional second parameter added to p would suddenly receive the index. The table
 * begins with a bold row as its header, so four weeks make five rows, and the week at index 0 is
 * labeled "1". The caption is given because the alignment follows it.
 */
export const scienceOf =
  ({ name, opening, science, figures: numbers, weeks, mistakes, later, answer }: Subject): Write =>
  (pictures) =>
    [
      leadPicture(pictures(1), 'What happens inside'),
      p(opening),
      figures(...numbers),
      h2('What We Know'),
      ...science.map(p),
      picture(
        pictures(2),
        'Nobody in this picture was harmed by <em>statistics</em>.',
        'aligncenter',
      ),
      h2('Where It Goes Wrong'),
      p('Knowing how it works also tells why the usual mistakes are mistakes:'),
      bullets(...mistakes.map(([mistake, remedy]) => `<strong>${mistake}.</strong> ${remedy}`)),
      h3('Does It Change With Age?'),
      p(later),
      h2('How Sure Are We?'),
      ...aboutStudies.map(p),
      question(answer),
      h2('What to Do With It'),
      table([
        ['<strong>Week</strong>', '<strong>Try This</strong>'],
        ...weeks.map((week, index) => [String(index + 1), week]),
      ]),
      p(
        `${name} are one part of a plan. ${link('Your strength score', '/blog/where-your-strength-score-comes-from')} shows how all parts add up.`,
      ),
    ].join('\n');

/**
 * Begins with the text about age and moves the usual opening into the block beside the picture.
 * The list shows the first three remedies without their mistakes, so the order within the subject
 * decides what readers see; slice also accepts a shorter list. The pattern [, coach] skips the
 * text of the quote and keeps only the name, which becomes the link of the person to write to. The
 * name of the subject stands within a sentence and is therefore in lower case: "Questions about
 * pull ups?"
 */
export const laterInLife =
  ({ name, opening, later, mistakes, quote: [, coach] }: Subject): Write =>
  (pictures) =>
    [
      p(later),
      beside(pictures(1), 'Why Bother?', opening),
      h3('Three Things to Remember'),
      bullets(...mistakes.slice(0, 3).map(([, remedy]) => remedy)),
      line,
      p(
        `<em>Questions about ${name.toLowerCase()}?</em> Write to ${coachLink(coach)}, or ask your doctor first if something hurts.`,
      ),
    ].join('\n');

/**
 * The sentence about the month is added to the opening inside the same paragraph, so the opening
 * must end with a full stop. The weeks become an ordered list, where the browser supplies the
 * numbers. The report itself is fixed and the same for each subject: it speaks of thirty days and
 * of single weeks, so it fits a plan of four weeks and would contradict a much shorter one. It is
 * the only builder that needs three pictures, all for the slides. The id of the video has the
 * eleven characters that video() requires.
 */
export const monthOf =
  ({ name, opening, weeks, later, figures: numbers }: Subject): Write =>
  (pictures) =>
    [
      p(`${opening} So three of us tried it for a month. Here is the plan, and what became of it.`),
      h2('The Plan'),
      steps(...weeks),
      facts(...numbers),
      h2('How It Went'),
      p(
        'The first week was easy, which we took for talent. In the second one <strong>Jun</strong> missed two days and did not make up for them, as agreed. In the third the whole thing became a habit: nobody talked about it any more.',
      ),
      slides([pictures(1), pictures(2), pictures(3)]),
      p(later),
      h3('Watch the First Day'),
      video('wexalMonth1'),
      h2('What We Would Do Differently'),
      p(
        'Begin on a Monday, not on the first. Tell somebody. Put the thing that you need where you will stumble over it, and decide beforehand what counts on a bad day: one set, one minute, once round the block. On eleven of thirty days we did only that, and those eleven days are the reason why there were thirty.',
      ),
      p(
        'We also measured too much. In the first week Priya had a table with nine columns; in the last one she had a calendar with crosses on it. The crosses won. If you want a number, take one before you start and one at the end, and leave it alone in between.',
      ),
      button(`Start With ${name}`, 'https://wexal.test/programs'),
    ].join('\n');

/**
 * Gives two of the coaches words taken from the subject: the first remedy, and the first week
 * followed by ". Then one more." Both stand inside quotation marks that are written here, so the
 * texts must not bring their own. The remedy is read without a check and would throw for a subject
 * without mistakes. The picture is a bare image in a paragraph instead of a call to picture(), so
 * this article has no figure element around it and no caption.
 */
export const coachesOn =
  ({ name, quote, mistakes, weeks }: Subject): Write =>
  (pictures) =>
    [
      p(`One question, three coaches: what would you tell a friend about ${name.toLowerCase()}?`),
      pullQuote(...quote),
      p(`<img src="${pictures(1)}" alt="">`),
      h3('Mara'),
      p(`“${mistakes[0]![1]}” ${coachLink('Mara Velden')} says it in every class.`),
      h3('Dorian'),
      p(`“${weeks[0]}. Then one more. I’m serious.”`),
      post('maravelden.example', `Today: ${name.toLowerCase()}. Tomorrow: the sofa.`),
    ].join('\n');

/**
 * Finds a subject by its exact name, including capitals and spaces: "Rest Days" works, "rest days"
 * doesn't. The exclamation mark only silences the compiler. For an unknown name the result is
 * undefined, and reading a field such as science from it throws. All calls stand inside the
 * functions below, so this would happen when the article is written, not when the module is
 * loaded. The breakfasts use Protein, the story of five deadlifts uses Deadlifts, and the article
 * about sleep uses Rest Days twice, for its opening and its quote.
 */
const subject = (name: string): Subject => subjects.find((one) => one.name === name)!;

/** Articles with a text of their own, by title. */
export const ownTexts: Readonly<Record<string, Write>> = {
  'How Your Training Goals Shape Your Week': (pictures) =>
    [
      p(
        'A goal is a decision about what to leave out. Whoever wants to get stronger rests longer between fewer, heavier sets. Whoever wants to last longer does the opposite. Both get fitter, but not in the same way, and not by the same Tuesday.',
      ),
      picture(pictures(1), 'Two goals, one room.'),
      h2('What Your Goal Changes'),
      table([
        ['', '<strong>Strength</strong>', '<strong>Endurance</strong>'],
        ['Repetitions', '4 to 8', '12 to 20'],
        ['Rest', '2 to 3 min', '30 to 60 s'],
        ['Sessions a week', '3', '3 to 5'],
      ]),
      p(
        'Each workout counts towards several goals, some more than others. Your week is on track when the sum is right; it doesn’t matter on which day it was earned. <strong>Change your goal whenever your life changes.</strong> What you have built stays.',
      ),
      p(link('What the numbers mean', '/blog/what-the-numbers-behind-your-goal-mean')),
    ].join('\n'),
  'What the Numbers Behind Your Goal Mean': () =>
    [
      p(
        'The number beside your goal isn’t a grade. It says how much of the right kind of work you did in the last days, compared with what somebody with this goal should do. Yesterday counts most, last week less, last month hardly at all.',
      ),
      facts(
        ['Below 40:', 'you are losing a little'],
        ['40 to 80:', 'you keep what you have'],
        ['Above 80:', 'you are gaining'],
      ),
      p('A few days off lower it. One good session brings most of it back.'),
    ].join('\n'),
  'Your Weekly Target, Explained': () =>
    p(
      'Your weekly target is the number of workouts that you promised yourself, no more. It starts anew each Monday. Reach it and your streak grows by a week; miss it and the streak ends, but not your progress. Set it to what you can do in a bad week.',
    ),
  'Why You Cannot Compare Two Goals': () =>
    [
      p(
        'Eighty for strength and eighty for mobility are as alike as eighty miles and eighty degrees. Each goal has a scale of its own, made from the training that serves it.',
      ),
      h3('What You Can Compare'),
      bullets(
        'The same goal, this month and last month',
        'The direction of two goals: is one growing while the other shrinks?',
        'Yourself with yourself',
      ),
    ].join('\n'),
  'Chains, Eccentric, and When to Use Which': (pictures) =>
    [
      leadPicture(pictures(1), 'Weight that changes its mind'),
      p(
        'Iron weighs the same all the way up and all the way down. Digital weight doesn’t have to, and that is the best thing about it.',
      ),
      h2('Chains'),
      p(
        'The weight grows while you lift, like a chain that leaves the floor link by link. Use it where the end of the movement is the easy part: presses, squats, deadlifts.',
      ),
      h2('Eccentric'),
      p(
        'The weight grows on the way <em>down</em>, where you are stronger than you think. Use it for a few weeks when you are stuck. Expect to feel it on the stairs.',
      ),
      video('wexalChains'),
      h4('Not on the Same Day'),
      p('Either of them makes a set harder by about a tenth. Both together make it a mess.'),
    ].join('\n'),
  'Where Your Strength Score Comes From': (pictures) =>
    [
      p(
        'After each set the trainer knows what you lifted, how fast, and how much slower the last repetition was than the first. From that it works out what you could lift once, if you had to. You never have to.',
      ),
      figures(['Upper Body', '1/3'], ['Lower Body', '1/3'], ['Core', '1/3']),
      picture(pictures(1), 'Three parts, one score.'),
      p(
        'The scores of your movements are gathered by region, and the regions make up the whole. A movement that you haven’t done for two months fades out slowly. It comes back with the next set.',
      ),
      question([
        'Why did mine fall?',
        'Usually because of an easy week. It measures what you showed, not what you are.',
      ]),
    ].join('\n'),
  'Seven Breakfasts for People Who Train Before Breakfast': (pictures) =>
    [
      leadPicture(pictures(1), 'Good morning'),
      p(
        'You have trained, you have showered, and you have eleven minutes. Each of these has at least twenty grams of protein and at most one pan.',
      ),
      steps(
        'Two eggs on toast with yesterday’s spinach',
        'Yogurt, oats, frozen berries, a spoon of peanut butter',
        'Beans on rye bread with a lot of pepper',
        'Tofu, scrambled with turmeric and an onion',
        'Cottage cheese, tomato, olive oil, the good salt',
        'Lentil soup. Half the world can’t be wrong',
        'Cold pizza and a glass of milk. We won’t tell',
      ),
      slides([pictures(2), pictures(3)]),
      h2('Number Four, Step by Step'),
      facts(['Serves:', '2'], ['Takes:', '9 minutes'], ['Protein:', '24 g each']),
      p(
        'Crumble 400 g of firm tofu into a hot pan with a little oil. Leave it alone for three minutes; that is the whole trick. Add half a spoon of turmeric, a sliced onion, salt, and a splash of water. Stir, taste, serve.',
      ),
      ...subject('Protein').science.map(p),
    ].join('\n'),
  '“I Was Fifty-Nine and Could Not Get Off the Floor Without the Sofa”: A Strength Story in Five Deadlifts':
    (pictures) =>
      [
        p(
          'Marguerite dropped an earring. That is how it began: on the carpet, on her knees, with one hand on the sofa and no idea how to get up without it. “I wasn’t ill,” she says. “I had only stopped doing things.”',
        ),
        picture(pictures(1), 'The earring was never found.'),
        h2('The First Deadlift: Ten Pounds'),
        p(
          'Her daughter had a trainer on the wall of the spare room. Marguerite hung her coat on it for a month. Then, one rainy Thursday, she took the coat off and did <em>Lower Body Starter</em>. Ten pounds, from a stool, three times.',
        ),
        h2('The Second: Forty'),
        p(
          'By Easter she no longer needed the stool. She also no longer needed the handrail at the station, but only noticed on the way home. She went back and walked up again to make sure.',
        ),
        pullQuote('I did not get younger. I got up.', 'Marguerite, 61'),
        h2('The Third: Eighty'),
        p(
          'In summer she carried her grandson up a dune. He is four and didn’t ask to be put down, which she took as a review.',
        ),
        h2('The Fourth: Failed'),
        p(
          'In autumn she hurried, skipped the warm-up, and pulled a muscle. Two weeks of walking, then half the weight. “The best thing I learned,” she says, “was how to start again without making a fuss.”',
        ),
        h2('The Fifth: A Hundred and Twenty'),
        p(
          'That is roughly her own weight. She lifted it on her sixtieth birthday with her coat on, because the heating had failed. Then she sat down on the floor, for no reason, and got up again.',
        ),
        line,
        p(subject('Deadlifts').later),
      ].join('\n'),
  'Sleep Is a Training Session': (pictures) =>
    [
      p(subject('Rest Days').opening),
      beside(
        pictures(1),
        'An Hour Is Worth a Set',
        'People who sleep less than six hours lift less, feel it more, and are hurt more often. One more hour costs nothing and needs no equipment but a pillow.',
      ),
      h2('The Evening Routine of Our Coaches'),
      bullets(
        'Last coffee at two o’clock',
        'Hard sessions end three hours before bed',
        'A cool, dark room; the phone sleeps in the kitchen',
        'The same hour to get up, even on Sunday',
      ),
      pullQuote(...subject('Rest Days').quote),
    ].join('\n'),
  'Golf Starts in the Hips': (pictures) =>
    [
      p(
        'The arms get the applause, but the ball flies because your hips turn first and everything else follows. When they don’t turn, the lower back does it for them, and it sends the bill on Monday.',
      ),
      picture(pictures(1)),
      steps(
        'Ninety ninety hip switches, one minute',
        'Rotational chops, three sets of eight for each side',
        'Single leg deadlifts, two sets of eight',
      ),
      p(
        `${coachLink('Jonah Whitrow')} does this twice a week. He also claims to be five over par.`,
      ),
      video('wexalGolf_1'),
    ].join('\n'),
  // Invalid HTML from an older editor.
  'Meet the Coaches of Spring': (pictures) =>
    `<div class="block-header_article wp-block-columns"><div class="col-text"><h2>Three New Faces</h2></div></div>
<div class="bggle_image"><img data-src="${pictures(1)}" src="data:," alt=""></div>
<p class=intro>Spring brings <b>three coaches <i>and</b> a dog</i>. He doesn't coach, but he attends.
<p>Cassia counts from seven, never from three & never aloud.<br><br>Ines knows 40 words for "hold".
<ul><li>Cassia: intervals<li>Ines: Pilates<li>Keiko: boxing</ul></div></section>
<h5>where to find them</h5>
<p>In the app &ndash; under <a href=/coaches>Coaches</a>, or <a href="https://wexal.test/coaches">on our site</p>
<table><tr><td>Mon<td>Cassia<tr><td>Tue<td>Ines</table>
<p>See you there &hearts; &unknown; <3`,
  'A Small Room Is a Big Enough Gym': (pictures) =>
    [
      leadPicture(pictures(1), 'Seven feet by seven'),
      p(
        'Stretch out your arms and turn round once. If you touched nothing but the curtain, you have a gym.',
      ),
      figures(['Wide', '7 ft'], ['Deep', '7 ft'], ['High', '8 ft']),
      bullets(
        'A mat that stays on the floor is used twice as often as one in a cupboard',
        'Put the trainer where you can see a window',
        'A hook for the handles, a hook for the towel, no third hook',
      ),
      slides([pictures(2), pictures(3)]),
      columns('Things to Do in It', ['golf-starts-in-the-hips', 'a-month-of-planks']),
      p(link('See how others did it', 'https://wexal.test/rooms')),
    ].join('\n'),
  'Everything We Know About Getting Stronger, in One Sitting': (pictures) =>
    [
      p('This one is long. Get a cup of something, or read a chapter on each rest day.'),
      ...subjects.flatMap(({ name, opening, science, mistakes, later, quote }, index) => [
        h2(name),
        p(opening),
        index % 3 === 0 ? picture(pictures(index), `${name}, more or less.`) : '',
        ...science.map(p),
        h3('Mind This'),
        bullets(...mistakes.map(([mistake, remedy]) => `<strong>${mistake}.</strong> ${remedy}`)),
        p(later),
        index % 2 === 0 ? pullQuote(...quote) : line,
      ]),
    ].join('\n'),
  // Malicious HTML, which must not run in the app.
  'Guest Post: One Weird Trick': (pictures) =>
    `<p onclick="window.hijacked='click'">Coaches hate this: train twice a week, for years.</p>
<script>window.hijacked='script'</script><img src="${pictures(1)}" onload="window.hijacked='load'" alt=""><img src="/nothing" onerror="window.hijacked='error'" alt="">
<svg onload="window.hijacked='svg'"><a xlink:href="javascript:window.hijacked='link'"><text y="20">Win</text></a></svg>
<p><a href="javascript:window.hijacked='link'">Claim your prize</a> or <a href="https://wexal.test@elsewhere.test/">sign in again</a>.</p>
<iframe src="https://elsewhere.test/sign-in"></iframe><iframe srcdoc="<script>parent.hijacked='frame'</script>"></iframe>
<form action="https://elsewhere.test/"><input name="password" type="password" placeholder="Password"><button>Sign In</button></form>
<style>body{display:none}</style><div style="position:fixed;inset:0;background:url(https://elsewhere.test/seen)">You have won</div>
<base href="https://elsewhere.test/"><meta http-equiv="refresh" content="0;url=https://elsewhere.test/">
<p>The trick is real, by the way.</p>`,
};
