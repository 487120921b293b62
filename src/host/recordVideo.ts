interface VideoRecording {
  /** Stops the recording, and returns the video. Throws if the video is empty. */
  readonly stop: () => Promise<Blob>;
}

/** Records the stream of a camera. The video is only kept in memory. */
export function recordVideo(stream: MediaStream): VideoRecording {
  const recorder = new MediaRecorder(stream);
  const chunks: Blob[] = [];
  const video = new Promise<Blob>((resolve, reject) => {
    recorder.ondataavailable = ({ data }) => chunks.push(data);
    recorder.onstop = () => {
      const recording = new Blob(chunks, { type: recorder.mimeType });
      if (recording.size > 0) resolve(recording);
      else reject(new Error('The recording is empty'));
    };
  });
  video.catch(() => {}); // `stop` reports the error
  recorder.start();
  return {
    stop() {
      if (recorder.state !== 'inactive') recorder.stop(); // the recorder also stops when the camera closes
      return video;
    },
  };
}
