import { hostChannel } from './channel.ts';

const channel = hostChannel('com.wexal.mobile/form_camera');

/** The phone drops its own copies of the member's videos. Those on the server are gone either way. */
export const tellCameraOfDeletedMedia = (): void => {
  channel.call('onDeleteMediaRequested').catch(() => {});
};
