/** Texts about a subject. Each type of article uses some of them. */
export interface Subject {
  /**
   * Serves both as a title and as a key. The long article uses it as a heading, and monthOf puts
   * it on a button, as in "Start With Pull Ups". laterInLife and coachesOn write it in lower case
   * within a sentence, so it should read well as "pull ups", too. In articleTexts.ts, subject()
   * looks it up by exact comparison: renaming Protein, Deadlifts or Rest Days here without
   * changing the calls there makes the articles that use them throw when they are written. Names
   * must be unique, because the lookup stops at the first match.
   */
  readonly name: string;
  /**
   * One paragraph that introduces the subject without relying on anything before it. It must end
   * with a complete sentence, because monthOf continues in the same paragraph with "So three of us
   * tried it for a month." It doesn't always come first: laterInLife shows it beside a picture
   * under the title "Why Bother?", after the text about age. The opening of Rest Days also begins
   * the article about sleep, so a change to it shows up there as well. coachesOn is the one
   * builder that leaves it out.
   */
  readonly opening: string;
  /**
   * Each string becomes a paragraph of its own, in this order, so a string must not contain a
   * paragraph element itself. The builders map over the whole array, which means that a third
   * string would appear without any change to them, and an empty array would leave the heading
   * "What We Know" with nothing below it but the picture. scienceOf and the long article use these
   * texts for the subject at hand. Those of Protein also close the article about breakfasts,
   * directly after a recipe, so they should make sense there.
   */
  readonly science: readonly string[];
  /**
   * The order counts. mistakesWith numbers the mistakes from 1 and places its picture after the
   * second, so with fewer than two there is no picture. laterInLife takes the first three remedies
   * without naming the mistakes, and coachesOn quotes the first remedy as something that a coach
   * says. These remedies must therefore make sense on their own. A mistake is a short title
   * without a full stop, because scienceOf adds one: "Jerking" becomes "Jerking." in bold,
   * followed by the remedy. A remedy is made of complete sentences and brings its own punctuation.
   * At least one pair is required, since coachesOn reads the first without a check.
   */
  readonly mistakes: readonly (readonly [mistake: string, remedy: string])[];
  /**
   * One paragraph on how the subject changes with age. In laterInLife it is the very first text,
   * so it can't refer to anything said earlier. In scienceOf it answers the heading "Does It
   * Change With Age?", and in monthOf it follows the slides, where no heading announces it. It has
   * to fit all three places, besides the long article, where it comes after the list of mistakes.
   * The text of Deadlifts is used once more, as the last paragraph of the story about five
   * deadlifts.
   */
  readonly later: string;
  /**
   * One entry for each week, where the position is the number of the week. scienceOf prints index
   * + 1 beside each entry, so the third becomes the row "3", and monthOf leaves the numbers to an
   * ordered list. Moving an entry therefore changes the plan. Entries have no full stop at the
   * end: coachesOn takes the first one and continues with ". Then one more." An empty array would
   * print the word undefined there. Four entries suit monthOf, whose fixed text tells of a whole
   * month and mentions the first, second and third week.
   */
  readonly weeks: readonly string[];
  /**
   * Pairs for a list of terms, with the term first. The figures are strings, because some contain
   * a unit or a separator, such as "18 g" or "7,500", and nothing calculates with them. scienceOf
   * shows them with figures() as a grid, monthOf the same pairs with facts() as an inline list, so
   * a term must be short enough for both. The field has the same name as that block function. The
   * builders that use both therefore rename the field to numbers while destructuring; otherwise it
   * would hide the function, and the call would fail.
   */
  readonly figures: readonly (readonly [term: string, figure: string])[];
  /**
   * The text comes without quotation marks, because pullQuote adds them, and the pair is spread
   * into its two parameters, so the order must stay text, then coach. laterInLife ignores the text
   * and uses only the coach, as the person to write to. There the name passes through coachLink,
   * which turns it into the end of a path. Since that function replaces just the first space, the
   * names in this list consist of exactly two words. A title or an age after the name would end up
   * in the path as well.
   */
  readonly quote: readonly [text: string, coach: string];
  /**
   * A question and its reply, passed as one pair to question(), which adds no punctuation. The
   * question must bring its own question mark. The reply may lean on the question, as "They may."
   * does, because the two are always shown together. mistakesWith ends with this pair, while
   * scienceOf places it after the notes about studies and before the table of weeks. The other
   * builders leave it out, so nothing that a reader must know should stand only here. Don't
   * confuse the field with the second element of its pair, which has the same label.
   */
  readonly answer: readonly [question: string, answer: string];
}

/**
 * The order affects the long article, which goes through the whole list. It shows a picture for
 * each index divisible by 3, and asks for that index as the number of the picture: with nine
 * subjects these are 0 for Squats, 3 for Planks and 6 for Stretching. Subjects at even indexes end
 * with their quote, the others with a line. Inserting a subject in the middle shifts both patterns
 * for all that follow, while appending one leaves the earlier chapters as they are. Protein,
 * Deadlifts and Rest Days must remain, since other articles look them up by name.
 */
export const subjects: readonly Subject[] = [
  {
    name: 'Squats',
    opening:
      'You squat every time you sit down, get up, or look for the lid that rolled under the sofa. The gym only adds weight and a mirror. That is why a better squat shows up everywhere: on stairs, on hikes, and on the last bus, when the only free seat is a low one.',
    science: [
      'Most of the work is done by the thighs and the glutes, but which of them does more depends on your trunk. Lean forward and the hips take over; stay upright and the knees do. Neither is wrong. Long thighs make everybody lean, so copying the angle of a friend with short ones is a poor plan.',
      'Depth matters less than control. Muscles grow well wherever they are loaded while long, and for most people that is around the point at which the thighs are level with the floor. Go lower if your heels stay down and your back keeps its shape. If not, stop there, and go a finger’s width lower next month.',
    ],
    mistakes: [
      [
        'Starting with the knees',
        'Let hips and knees bend together, as if there were a chair that you don’t quite trust.',
      ],
      [
        'Rising on the toes',
        'Press the whole foot into the floor: heel, big toe, little toe. A tripod doesn’t tip.',
      ],
      [
        'Looking at the ceiling',
        'Your neck is part of your back. Look at a spot on the floor three steps ahead.',
      ],
      [
        'Dropping into the bottom',
        'Take two seconds on the way down. You will need less weight and get more out of it.',
      ],
      [
        'Adding weight every time',
        'Add a repetition first. When all sets have two more than planned, add the smallest step.',
      ],
    ],
    later:
      'Knees that creak are not knees that are broken. Most people past forty squat without pain once they shorten the way down, slow it, and build up over weeks instead of days. A box behind you helps: touch it, don’t sit on it, and lower it as you get stronger.',
    weeks: [
      'Three sets of eight to a chair, without weight',
      'The same, with two seconds on the way down',
      'Goblet squats with a light weight, no chair',
      'Front squats, three sets of six, and a walk afterwards',
    ],
    figures: [
      ['Sets a Week', '9'],
      ['Seconds Down', '2'],
      ['Minutes of Rest', '2'],
    ],
    quote: ['The chair is the oldest piece of gym equipment. Respect it.', 'Ravi Thamby'],
    answer: [
      'Should my knees pass my toes?',
      'They may. In a deep squat they nearly always do, and they are made for it.',
    ],
  },
  {
    name: 'Deadlifts',
    opening:
      'Something heavy lies on the floor. You would like it to be at your waist. No other exercise has such a clear plot, and none is as often told badly. A deadlift is not a squat with the arms hanging, and it is not a pull with the back. It is a hinge: the hips go back, then they come forward.',
    science: [
      'The back hardly moves in a good deadlift, and that is its job. The muscles along the spine work like the ropes of a mast: they hold still so that the hips can do the lifting. Trained in this way they grow stronger without ever bending under load.',
      'Digital weight adds something that iron can’t do: it can be a little heavier on the way down than on the way up. Since muscles are stronger while they lengthen, the lowering half of the lift is usually the one that gets too little. It is also the half that makes you sore, so begin with less than you think.',
    ],
    mistakes: [
      ['Bending the knees too much', 'If your hips are as low as your knees, you are squatting.'],
      [
        'Letting the weight wander',
        'Keep it so close that it brushes your shins. Every inch ahead of you feels like ten pounds.',
      ],
      ['Jerking', 'Pull the slack out first. Then push the floor away.'],
      ['Leaning back at the top', 'Stand tall. That is the whole finish.'],
      [
        'Never training the grip',
        'Hold the last repetition of each set for ten seconds. Jars will fear you.',
      ],
    ],
    later:
      'Picking things up without thinking about it is what most people miss first. Begin with the weight raised to the height of your knees, where the back has an easy job, and work down over a couple of months. If a doctor has told you to be careful with your back, show them this paragraph and ask which part of it applies to you.',
    weeks: [
      'Hinges with a broomstick along your back, three sets of ten',
      'Light deadlifts from knee height',
      'The same weight from the floor',
      'Three sets of five, with as much as you can lower in three seconds',
    ],
    figures: [
      ['Sets a Week', '6'],
      ['Repetitions', '5'],
      ['Minutes of Rest', '3'],
    ],
    quote: ['Push the floor away. The bar will come along.', 'Piet Harlow'],
    answer: [
      'How often should I deadlift?',
      'Once or twice a week. It tires more than it feels like at the time.',
    ],
  },
  {
    name: 'Pull Ups',
    opening:
      'Nobody is too weak for pull ups. Some people are merely not there yet, and the way is well known: hang, lower yourself, get help, get less help. It takes most beginners three to six months. It takes everybody who skips the hanging part a little longer.',
    science: [
      'The broad muscle of the back starts the movement, the biceps finish it, and the small muscles between the shoulder blades decide whether it feels smooth. A pulldown trains the same muscles with less than your own weight, which makes it the best stepping stone there is.',
      'You get good at what you practice, and that includes the last few inches. Lowering yourself from the top for five seconds trains exactly the places where most attempts end. Four such repetitions are a full set. You will understand why on the next morning.',
    ],
    mistakes: [
      [
        'Starting from a dead hang with loose shoulders',
        'Pull them down first, as if into your back pockets.',
      ],
      ['Kicking', 'It is a different exercise. Cross your ankles and leave the legs out of it.'],
      ['Stretching the chin over the bar', 'Bring the chest to it instead. The chin will follow.'],
      ['Trying your maximum every day', 'Do half of what you could, more often.'],
      [
        'Forgetting the rows',
        'For each vertical pull do a horizontal one. Your shoulders will last.',
      ],
    ],
    later:
      'Shoulders like a warm-up more each year. Hang for twenty seconds with your feet on a stool, roll the shoulders, then pull. With a wide grip that pinches, change to a neutral one: palms facing each other is the kindest way up.',
    weeks: [
      'Hang for twenty seconds, five times',
      'Pulldowns, three sets of eight, and one slow lowering',
      'Three slow lowerings of five seconds',
      'Try one. Then write down the date',
    ],
    figures: [
      ['Seconds of Hanging', '20'],
      ['Seconds Down', '5'],
      ['Days Between', '2'],
    ],
    quote: ['The first one takes half a year. The second one takes a week.', 'Mara Velden'],
    answer: [
      'Do pulldowns count?',
      'Yes. When you can pull four fifths of your weight eight times, the first pull up is close.',
    ],
  },
  {
    name: 'Planks',
    opening:
      'The record for holding a plank is longer than most films. You don’t need it. After half a minute of a good plank there is little left to gain, except a strong wish to be elsewhere. What helps more is to make the same half minute harder.',
    science: [
      'The muscles around your waist have two jobs: to move the trunk and to keep it from moving. In daily life the second one is asked for far more often, whenever you carry a bag on one side or push a door. Planks train precisely that.',
      'A short, hard hold beats a long, lazy one. Pull the elbows towards the toes without moving either, and squeeze everything in between. Ten seconds of that, five times, does more than two minutes of sagging, and leaves you time for the other side.',
    ],
    mistakes: [
      ['Sagging in the middle', 'Tuck the hips under, as if you were closing a belt.'],
      ['Raising the hips', 'It feels better because it is easier.'],
      ['Holding the breath', 'Count aloud. Whoever talks breathes.'],
      ['Staying longer and longer', 'Lift a foot instead, or move the elbows ahead.'],
      ['Leaving out the sides', 'A side plank for each plank keeps the trunk honest.'],
    ],
    later:
      'If wrists or toes complain, put your forearms on a bench. The more upright you are, the lighter it gets, and the trunk learns the same lesson. Lower the bench when thirty seconds no longer impress you.',
    weeks: [
      'Five holds of ten seconds, on the knees if you like',
      'The same on the toes',
      'Add a side plank for each side',
      'Lift one foot for each breath',
    ],
    figures: [
      ['Seconds', '30'],
      ['Holds', '5'],
      ['Minutes in All', '4'],
    ],
    quote: ['If you can read a magazine in it, it is not a plank.', 'Ines Caldor'],
    answer: [
      'Will planks give me visible abs?',
      'They make them strong. Whether you see them is decided in the kitchen.',
    ],
  },
  {
    name: 'Rest Days',
    opening:
      'Training makes you weaker. That is no secret; you can feel it on the stairs afterwards. You get stronger later, while you sleep, eat, and look out of the window. A rest day is not a hole in the plan. It is the part in which the plan works.',
    science: [
      'After hard sets a muscle repairs itself for one to three days, and adds a little. Train it again while it is busy and you interrupt the builders. Wait two weeks and they have gone home. Somewhere in between is your rhythm, and for most people it is two or three sessions a week for each muscle.',
      'The nervous system needs a break, too. When familiar weights feel heavy, your grip is poor and you are short with your family, you aren’t lazy. You are tired. One easy week in every six or eight gives back more than it costs.',
    ],
    mistakes: [
      ['Resting only when it hurts', 'Plan the day before you need it.'],
      ['Making up for it tomorrow', 'A missed session is gone. Do the next one as planned.'],
      ['Lying still all day', 'A walk or ten minutes of stretching moves the soreness along.'],
      ['Eating less because you did not train', 'The repair happens today. It needs bricks.'],
      ['Feeling guilty', 'Look at your last four weeks instead of your last four hours.'],
    ],
    later:
      'Recovery takes a little longer with the years; strength does not mind waiting. Many of our members past fifty do best with every third day instead of every second, and with the same weights as before.',
    weeks: [
      'Train on Monday, Wednesday and Friday, walk on the others',
      'Go to bed half an hour earlier',
      'Swap one session for an easy one',
      'Look at your scores, and at how you feel on the stairs',
    ],
    figures: [
      ['Days Off', '3'],
      ['Hours of Sleep', '8'],
      ['Easy Weeks a Year', '7'],
    ],
    quote: ['Nobody has ever seen a muscle grow during a set.', 'Tove Lindgaard'],
    answer: [
      'Can I do yoga on a rest day?',
      'Gladly. If you could chat through it, it counts as rest.',
    ],
  },
  {
    name: 'Protein',
    opening:
      'There is a shelf in every supermarket that would like to talk to you about protein. You can walk past it. Eggs, beans, yogurt, fish, tofu and lentils have been doing the job for some time, and they don’t come with a shaker.',
    science: [
      'Muscles are rebuilt from protein all day long, and training makes them ask for more. For people who lift, studies agree on a range of about 0.7 to 1 gram for each pound of body weight a day. Above that little happens, except to your wallet.',
      'How you spread it matters less than how much it is in total. Still, three or four meals with a palm-sized portion each are easier than one heroic dinner. Breakfast is where most people fall short: toast with jam has less protein than the milk in your coffee.',
    ],
    mistakes: [
      ['Saving it for dinner', 'Put an egg, yogurt or tofu into your breakfast.'],
      ['Trusting the word on the wrapper', 'Read the back. Some bars are sweets with a gym card.'],
      ['Forgetting plants', 'Beans with rice or bread have all that you need.'],
      ['Drinking it in a hurry', 'The famous half hour after training is closer to half a day.'],
      [
        'Dropping everything else',
        'Carbohydrates pay for the session. Vegetables pay for the rest.',
      ],
    ],
    later:
      'Older muscles are a little hard of hearing: they need a louder signal to grow. A slightly larger portion with each meal, together with two sessions of lifting a week, speaks up for you. With a kidney disease, ask your doctor before you change anything.',
    weeks: [
      'Write down what you eat for three days, without judging it',
      'Add one portion to breakfast',
      'Cook a pot of beans or lentils on Sunday',
      'Try one dish that you can’t pronounce',
    ],
    figures: [
      ['Eggs', '6 g'],
      ['Cup of Lentils', '18 g'],
      ['Cup of Yogurt', '20 g'],
    ],
    quote: ['The best supplement is a second helping of lentils.', 'Cassia Boone'],
    answer: ['Do I need a shake?', 'No. It is food for people who have no time to chew.'],
  },
  {
    name: 'Stretching',
    opening:
      'Touching your toes is a fine party trick and a poor goal. What you want is to reach the top shelf, turn round while parking, and tie your shoes without planning it. Ten minutes, three times a week, get you there, and strength training does half of it for free.',
    science: [
      'In the first weeks a muscle doesn’t get longer. You merely learn to tolerate the pull. Real change in the tissue takes two or three months of regular work, which is why a single heroic session does nothing but hurt.',
      'Lifting through a full range makes people about as flexible as stretching does. A slow Romanian deadlift is a hamstring stretch that pays interest. Keep the long, quiet holds for the evening: right before a heavy set they cost you a little strength.',
    ],
    mistakes: [
      ['Bouncing', 'Go to where it pulls, breathe out, wait.'],
      [
        'Stretching what hurts',
        'Pain is often a weak muscle, not a short one. Try strengthening it.',
      ],
      ['Holding for five seconds', 'Thirty are the price of admission.'],
      ['Only doing the favorites', 'The stretch that you hate is the one that you need.'],
      ['Waiting until you are stiff', 'Do it while the kettle boils.'],
    ],
    later:
      'Stiffness in the morning is normal and usually gone after a shower. Choose three places that matter to you, such as hips, upper back and calves, and give each a minute a day. That beats an hour on Sunday.',
    weeks: [
      'One minute for each calf, after brushing your teeth',
      'Add the hips: one foot on a chair, lean forward',
      'Add the upper back over a rolled towel',
      'Do all three in the morning and see how the day feels',
    ],
    figures: [
      ['Seconds a Hold', '30'],
      ['Times a Week', '3'],
      ['Weeks to Change', '8'],
    ],
    quote: ['You are not stiff. You are out of practice.', 'Tove Lindgaard'],
    answer: [
      'Before or after training?',
      'After. Before it, move the joints you will use instead.',
    ],
  },
  {
    name: 'Walking',
    opening:
      'It needs no shoes that you don’t own, no subscription and no playlist. It is also the exercise that people are most ashamed to call exercise. A brisk half hour a day does more for your heart than the bicycle that holds your laundry.',
    science: [
      'The famous ten thousand steps began as the name of a pedometer. In studies most of the benefit is there at seven or eight thousand, and the largest step of all is the one from nearly none to four thousand. Brisk means that you can talk but would rather not sing.',
      'Walking doesn’t steal from your strength training. It brings blood to tired muscles without asking anything of them, and people who walk on their rest days report less soreness. Hills count twice.',
    ],
    mistakes: [
      ['Waiting for a free hour', 'Three walks of ten minutes are the same half hour.'],
      ['Strolling only', 'Walk as if the shop were about to close.'],
      ['Looking at the phone', 'Put it into a pocket. The steps are counted there, too.'],
      ['Taking the flat way', 'A hill or a stair once a day wakes up the glutes.'],
      ['Stopping in winter', 'There is a coat for that.'],
    ],
    later:
      'How fast somebody walks says a good deal about how well they will be in ten years. The nice part is that it works in both directions: train your pace, and much else comes along. Calf raises on the bottom stair are the shortcut.',
    weeks: [
      'Ten minutes after lunch, every day',
      'The same, a little faster between two lamp posts',
      'Add a second walk in the evening',
      'Find a hill and introduce yourself',
    ],
    figures: [
      ['Steps', '7,500'],
      ['Minutes', '30'],
      ['Hills', '1'],
    ],
    quote: ['The dog was right all along.', 'Cassia Boone'],
    answer: [
      'Does it replace cardio?',
      'Brisk walking is cardio. Add something that makes you breathless once a week.',
    ],
  },
  {
    name: 'Warm Ups',
    opening:
      'Five minutes sound like nothing until you have to spend them on ankle circles. So let’s not. A good warm-up is simply the workout, played softly: the same movements, with less weight and more attention.',
    science: [
      'Warm muscles contract faster and tolerate more, and joints move more smoothly once their fluid has been stirred. You can measure it: after a light set or two most people lift a few percent more in the first heavy one.',
      'There is a second effect that no thermometer shows. The first sets remind your nervous system of the pattern. That is why the best preparation for a squat is a squat, and why ten minutes on a bicycle warm you up for cycling.',
    ],
    mistakes: [
      ['Skipping it when time is short', 'Skip the last set instead.'],
      ['Doing so much that you are tired', 'You should be warm, not done.'],
      ['Holding long stretches', 'Swing, roll and step. Save the holds for later.'],
      [
        'Always doing the same',
        'Prepare what comes: shoulders before presses, hips before squats.',
      ],
      ['Jumping to the full weight', 'Half, three quarters, all: three sets, two minutes.'],
    ],
    later:
      'Cold garages and warm-ups belong together, and so do birthdays with a zero and warm-ups. Take eight minutes instead of five, and begin with whatever was stiff this morning. The first working set will feel like the second.',
    weeks: [
      'March on the spot and circle the arms for two minutes',
      'Add one light set of the first exercise',
      'Add a second one with three quarters of the weight',
      'Leave out what you no longer need',
    ],
    figures: [
      ['Minutes', '5'],
      ['Light Sets', '2'],
      ['Excuses', '0'],
    ],
    quote: ['Your first set is a question. Ask it politely.', 'Ravi Thamby'],
    answer: ['Do I have to sweat?', 'No. If you want to take off a layer, you are ready.'],
  },
];
