/*
 * Builds the agreements that a member can sign, as sample texts in several formats. Lists of
 * clauses pass through `document`, which sets the id, the type and the acceptance line and renders
 * HTML; the other helpers take its result and put their own content over it. `allSigned` derives
 * one signature from each entry of `terms`, so an agreement added there also counts as signed by
 * the members that use it.
 */
import {
  TermsOfService,
  TermsOfServiceContent,
  TermsOfServiceRecord,
} from '#models/account/terms.ts';
import { COACH_TERMS } from '#models/account/termsValues.ts';
import { Description, Substring, TextBlock } from '#models/catalogue/richText.ts';
import { formatJson } from '#models/kernel/json.ts';
import { momentAt } from '../days.ts';

/**
 * Both parts go into the HTML as they stand, so a text can contain a link, as the last clause of
 * `privacy` does, and a literal ampersand has to be written as an entity.
 */
type Clause = readonly [heading: string, text: string];

/**
 * Renders the clauses in list order below a heading with the display name. Except for the coach,
 * the id follows from the type: 'privacy-policy' becomes `terms-privacy-policy`, so two entries
 * with the same type would share an id. An empty list leaves just the heading, which the callers
 * that pass one replace. The default prefix stops before the name of the document, while
 * `scanAgreement` and `filmingTerms` pass whole sentences.
 */
const document = (
  termsType: string,
  displayName: string,
  clauses: readonly Clause[],
  acceptancePrefix = 'I agree to the',
) =>
  TermsOfService.make({
    // The app signs the terms of the AI coach by this id.
    id: termsType === 'chatbot-ruvi' ? COACH_TERMS : `terms-${termsType}`,
    termsType,
    displayName,
    acceptancePrefix,
    content: `<h2>${displayName}</h2>${clauses.map(([heading, text]) => `<h3>${heading}</h3><p>${text}</p>`).join('')}`,
  });

/**
 * Creates an agreement in the format of the body-scan service, with blocks and escaped line breaks.
 */
const scanAgreement = (
  termsType: string,
  displayName: string,
  clauses: readonly Clause[],
): TermsOfService => ({
  ...document(termsType, displayName, [], `I agree to the ${displayName}.`),
  content: clauses
    .map(([heading, text], index) => `<div>${index + 1}. ${heading}\\n${text}</div>`)
    .join(''),
});

/**
 * Both filming agreements have the same display name, so the type and the id made from it tell
 * them apart. The content has to come after the spread: before it, the bare heading from
 * `document` would win. A doubled backslash in the text puts a backslash and an n into the
 * content, not a line break.
 */
const filmingTerms = (termsType: string, acceptancePrefix: string, content: string) => ({
  ...document(termsType, 'Wexal Lumero Terms', [], acceptancePrefix),
  content: `<p>${content}</p>`,
});

/**
 * Structured text instead of clauses: the last entry of `terms` writes it as JSON into its
 * content. Each substring repeats words of the text beside it, such as 'Contact us', and adds a
 * path, so whoever rewords one has to reword the other.
 */
const sharingGuidelines = TermsOfServiceContent.make({
  title: 'Sharing Workouts Guidelines',
  description: Description.make({
    text: 'Shared workouts are seen by other members. Keep them kind, honest and safe. Contact us if one is not.',
    substrings: [Substring.make({ text: 'Contact us', link: '/contact' })],
    options: ['No insults, no slurs', 'No medical promises', 'Nobody else’s personal details'],
    paragraphs: [
      TextBlock.make({
        text: 'A workout that breaks these rules, or the Terms of Service, may be taken down.',
        substrings: [Substring.make({ text: 'Terms of Service', link: '/terms-of-services' })],
      }),
    ],
  }),
});

// Sample texts for development, without legal meaning.

const service: readonly Clause[] = [
  [
    'Your account',
    'An account belongs to one person. Keep your password to yourself, and tell us if somebody else has used it.',
  ],
  [
    'Your membership',
    'The membership is renewed every month until you cancel it. You can do so at any time; it then ends with the month that you have paid for.',
  ],
  [
    'Training safely',
    'Ask a doctor before you begin if you are ill, injured or pregnant. Stop when something hurts. The trainer can’t see how you feel.',
  ],
  [
    'What is ours, and what is yours',
    'Our workouts, films and pictures are for your own training: please don’t copy or sell them. What you build and write yourself stays yours.',
  ],
  [
    'When things change',
    'If we change these terms, the app shows you the new ones before they count. Older ones stand on <a href="https://wexal.test/legal">our legal page</a>.',
  ],
];

const privacy: readonly Clause[] = [
  [
    'What we know of you',
    'What you tell us when you sign up, what you lift, and how you use the app. With your consent also your heart rate and your measurements.',
  ],
  [
    'What it is for',
    'It sets your weights, counts your progress and shows us what doesn’t work. We don’t sell it.',
  ],
  [
    'Who else sees it',
    'Other members see what you show them under Social Privacy. Firms that work for us get only what they need for it.',
  ],
  [
    'How long we keep it',
    'As long as you have an account. When you delete it, your data goes within thirty days, but for the bills that the law makes us keep.',
  ],
  [
    'Your rights',
    'You can read, correct, take along or delete your data. Write to us by <a href="https://wexal.test/legal">our legal page</a>.',
  ],
];

const account: readonly Clause[] = [
  [
    'Who can join',
    'You are at least eighteen years old, and the name and birthday that you give are your own.',
  ],
  [
    'Your e-mail address',
    'We write to it when something concerns your account. Confirm it, or you can’t get back in without your password.',
  ],
  [
    'Other people at home',
    'Everybody who trains gets an account of their own, so that nobody lifts somebody else’s weights.',
  ],
  ['Your trainer', 'Several accounts can share one trainer. Whoever bought it decides which.'],
  [
    'Leaving',
    'Delete the account in the settings whenever you like. The trainer then works as a plain weight machine.',
  ],
];

/**
 * Used with the type 'chatbot-ruvi', the one value that `document` compares with. If the type were
 * renamed in `terms` alone, this agreement would get an id with the `terms-` prefix instead of
 * `COACH_TERMS`.
 */
const coach: readonly Clause[] = [
  [
    'What Ruvi is',
    'Ruvi is a computer program that writes like a coach. It knows a lot about training, and is sometimes wrong.',
  ],
  [
    'What Ruvi isn’t',
    'It is no doctor. Don’t ask it whether an injury is serious, and don’t wait for its answer in an emergency.',
  ],
  [
    'What it reads',
    'Your messages, your goals and your last workouts: without them it could only guess.',
  ],
  [
    'What we read',
    'Some conversations, without the names, to make Ruvi better. You can delete yours at any time.',
  ],
  ['Good manners', 'Ruvi doesn’t answer insults. Whoever goes on all the same may lose the chat.'],
];

/**
 * The agreement of type 'shared-custom-workout', rendered as HTML. The similarly named
 * 'custom-workout-sharing' is a separate entry with the JSON of `sharingGuidelines`.
 */
const sharing: readonly Clause[] = [
  ['Who sees it', 'Everybody who has the link sees the workout, your username and your picture.'],
  [
    'What they can do',
    'They can train with it, and keep a copy that they may change. Your own stays as it is.',
  ],
  ['What you promise', 'The title and the description are yours to share, and insult nobody.'],
  [
    'Reports',
    'Members can report a workout without being named. We look at each report, and may take the workout down.',
  ],
  [
    'Taking it back',
    'Delete the workout and its link ends. Copies that others have made stay theirs.',
  ],
];

/**
 * Evaluated when the module loads, so the clause lists and helpers have to be declared above it.
 * The content differs by entry: headings and paragraphs from `document`, numbered blocks from
 * `scanAgreement` (the second clause of the image agreement starts with '2. Where they go'), a
 * single paragraph from `filmingTerms`, and a JSON string in the last one, where the content again
 * follows the spread to replace the heading.
 */
export const terms: readonly TermsOfService[] = [
  document('terms-of-service', 'Terms of Service', service),
  document('privacy-policy', 'Privacy Policy', privacy, 'I have read the'),
  document('create-account', 'Account Terms', account),
  document('chatbot-ruvi', 'Ruvi Terms of Service', coach),
  document('shared-custom-workout', 'Sharing Terms', sharing),
  scanAgreement('bodygram-measurements-agreement', 'Body Measurements Agreement', [
    [
      'What is measured',
      'Your waist, hips, arms and legs, computed from two photos, your height and your weight.',
    ],
    ['How exact it is', 'To about a centimeter. Loose clothes and poor light make it worse.'],
    ['What it is for', 'To show you how your body changes. It is no medical advice.'],
    ['Who keeps the figures', 'We do, with your account, until you delete them.'],
  ]),
  scanAgreement('bodygram-image-agreement', 'Image Agreement', [
    ['Two photos', 'The phone takes one from the front and one from the side.'],
    [
      'Where they go',
      'To the firm that measures you, by an encrypted connection, and to nobody else.',
    ],
    ['How long they are kept', 'Until the measurement is done. Then they are deleted.'],
    ['Changing your mind', 'You can refuse, and use everything else in the app as before.'],
  ]),
  filmingTerms(
    'wexal-lumero-1',
    'I agree that my phone films me while I train.',
    'The camera films your sets, not your rests, and the videos are deleted after ninety days.\\n\\nYou can delete each of them before.',
  ),
  filmingTerms(
    'wexal-lumero-2',
    'I agree that the videos are used to judge my form.',
    'A program looks for mistakes in your form. People see a video only if you send it to them. The Privacy Policy tells more.',
  ),
  {
    ...document('custom-workout-sharing', 'Sharing Workouts Guidelines', []),
    content: formatJson(TermsOfServiceContent.write(sharingGuidelines)),
  },
];

/** Returns the signatures of a member who has accepted all documents. */
export const allSigned = (daysAgo: number): readonly TermsOfServiceRecord[] =>
  terms.map(({ id: termsId, termsType }) =>
    TermsOfServiceRecord.make({ termsId, termsType, signedDate: momentAt(-daysAgo, 8) }),
  );
