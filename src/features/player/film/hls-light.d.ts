/** The same without subtitles, encryption and other things that our films don't have. */
declare module 'hls.js/light' {
  export { default } from 'hls.js';
}
