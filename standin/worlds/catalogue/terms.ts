/*
 * Holds the agreements that a member can be asked to accept, and the records of having signed
 * them. A base builder gives every agreement its id, name and opening words; variants reuse it and
 * replace the content with the format their kind needs, be it headed clauses, plain blocks, one
 * paragraph or JSON text. The signed records are derived from the finished list, so a new
 * agreement is signed there too without further work.
 */
import {
  TermsOfService,
  TermsOfServiceContent,
  TermsOfServiceRecord,
} from '#models/account/terms.ts';
import { Description, Substring, TextBlock } from '#models/catalogue/richText.ts';
import { formatJson } from '#models/kernel/json.ts';
import { momentAt } from '../days.ts';

/**
 * Clauses are numbered from 1, though `at` counts from 0.
 */
const paragraphs = (title: string, count: number): string =>
  `<h2>${title}</h2>${Array.from(
    { length: count },
    (_, at) =>
      `<h3>${at + 1}. Sample clause</h3><p>This text stands where the lawyers' text will stand. It is long enough to scroll, has a <a href="https://wexal.test/legal">link</a>, and binds nobody to anything.</p>`,
  ).join('')}`;

const document = (termsType: string, displayName: string, acceptancePrefix = 'I agree to the') =>
  TermsOfService.make({
    // The app signs the coach's terms by this id.
    id:
      termsType === 'chatbot-ruvi' ? '9a9276bb-6e8b-4184-adaf-f58cbb0db397' : `terms-${termsType}`,
    termsType,
    displayName,
    acceptancePrefix,
    content: paragraphs(displayName, 12),
  });

/** The firm that measures bodies writes its agreements in blocks, and ends lines in its own way. */
const scanAgreement = (termsType: string, displayName: string): TermsOfService => ({
  ...document(termsType, displayName, `I agree to the ${displayName}.`),
  content: Array.from(
    { length: 4 },
    (_, at) =>
      `<div>${at + 1}. Sample clause\\nThis text stands where the lawyers' text will stand. It is long enough to scroll, and binds nobody to anything.</div>`,
  ).join(''),
});

/**
 * The clauses made by `document` are thrown away here; its id, type and prefix are kept. Both
 * filming agreements have the same display name, so only the type, the prefix and the text tell
 * them apart. A doubled backslash in the text passed in stays in the content as a backslash and an
 * n, not as a line break.
 */
const filmingTerms = (termsType: string, acceptancePrefix: string, content: string) => ({
  ...document(termsType, 'Wexal Lumero Terms', acceptancePrefix),
  content: `<p>${content}</p>`,
});

/**
 * Each substring repeats words that occur in the text beside it, here "Contact us" and "Terms of
 * Service". If the text is reworded, the substring must change with it, or the link has no words
 * to belong to.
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

/**
 * The last entry differs from the rest: its content is the guidelines above, written out as JSON
 * text instead of HTML. It is also a separate agreement from 'shared-custom-workout', with its own
 * id, so signing one does not sign the other.
 */
export const terms: readonly TermsOfService[] = [
  document('terms-of-service', 'Terms of Service'),
  document('privacy-policy', 'Privacy Policy', 'I have read the'),
  document('create-account', 'Account Terms'),
  document('chatbot-ruvi', 'Ruvi Terms of Service'),
  document('shared-custom-workout', 'Sharing Terms'),
  scanAgreement('bodygram-measurements-agreement', 'Body Measurements Agreement'),
  scanAgreement('bodygram-image-agreement', 'Image Agreement'),
  filmingTerms(
    'wexal-lumero-1',
    'I agree that my phone films me while I train.',
    "This text stands where the lawyers' text will stand. It says what the camera records, and how long it is kept.\\n\\nIt binds nobody to anything.",
  ),
  filmingTerms(
    'wexal-lumero-2',
    'I agree that the videos are used to judge my form.',
    'This text says who sees the videos. The Privacy Policy tells more about it.',
  ),
  {
    ...document('custom-workout-sharing', 'Sharing Workouts Guidelines'),
    content: formatJson(TermsOfServiceContent.write(sharingGuidelines)),
  },
];

/** What a member has signed who has agreed to everything. */
export const allSigned = (daysAgo: number): readonly TermsOfServiceRecord[] =>
  terms.map(({ id: termsId, termsType }) =>
    TermsOfServiceRecord.make({ termsId, termsType, signedDate: momentAt(-daysAgo, 8) }),
  );
