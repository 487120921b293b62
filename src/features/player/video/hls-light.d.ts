/**
 * A smaller build of the library, without subtitles, encryption and other features that we don't
 * use.
 */
declare module 'hls.js/light' {
  export { default } from 'hls.js';
}
