interface VideoRecording {
  /** Stops the recording, and returns the video. Throws if the video is empty. */
  readonly stop: () => Promise<Blob>;
}

/** Records the stream of a camera. The video is only kept in memory. */
export function recordVideo(stream: MediaStream): VideoRecording {
  const recorder = new MediaRecorder(stream);
  const pieces: Blob[] = [];
  const film = new Promise<Blob>((resolve, reject) => {
    recorder.ondataavailable = ({ data }) => pieces.push(data);
    recorder.onstop = () => {
      const whole = new Blob(pieces, { type: recorder.mimeType });
      if (whole.size > 0) resolve(whole);
      else reject(new Error('The recording is empty'));
    };
  });
  film.catch(() => {}); // `stop` reports the error
  recorder.start();
  return {
    stop() {
      if (recorder.state !== 'inactive') recorder.stop(); // the recorder also stops when the camera closes
      return film;
    },
  };
}
