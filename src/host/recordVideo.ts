interface VideoRecording {
  /** Ends it and gives the film. Fails if there is none. */
  readonly stop: () => Promise<Blob>;
}

/** Films what a camera sees. The film is in memory only. */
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
  film.catch(() => {}); // whoever stops it hears of it
  recorder.start();
  return {
    stop() {
      if (recorder.state !== 'inactive') recorder.stop(); // it ends by itself with the camera
      return film;
    },
  };
}
