import type { AnswerRow } from './row.ts';

/** Stands for pages of others, which the app only links to. */
const webPage = (path: string, title: string): AnswerRow => ({
  path,
  method: 'get',
  open: true,
  answer: () => ({
    file: {
      type: 'text/html; charset=utf-8',
      content: `<!doctype html><meta name="viewport" content="width=device-width"><title>${title}</title><h1>${title}</h1>`,
    },
  }),
});

/** The trainer in three dimensions, as far as its file's first letters. */
const trainerModel: AnswerRow = {
  path: '/files/model/wexal.glb',
  method: 'get',
  open: true,
  answer: () => ({ file: { type: 'model/gltf-binary', content: 'glTF' } }),
};

export const webPageAnswers = [
  webPage('/web/*', 'The web site of Wexal'),
  webPage('/store/*', 'The app store'),
  trainerModel,
];
