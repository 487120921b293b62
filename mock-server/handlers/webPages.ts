import type { MockHandler } from './handler.ts';

/** Replaces an external web page that the app links to. */
const webPage = (path: string, title: string): MockHandler => ({
  path,
  method: 'get',
  open: true,
  respond: () => ({
    file: {
      type: 'text/html; charset=utf-8',
      content: `<!doctype html><meta name="viewport" content="width=device-width"><title>${title}</title><h1>${title}</h1>`,
    },
  }),
});

/** The trainer's 3D model. The file only contains the magic number of the format. */
const trainerModel: MockHandler = {
  path: '/files/model/wexal.glb',
  method: 'get',
  open: true,
  respond: () => ({ file: { type: 'model/gltf-binary', content: 'glTF' } }),
};

export const webPageHandlers = [
  webPage('/web/*', 'The web site of Wexal'),
  webPage('/store/*', 'The app store'),
  trainerModel,
];
