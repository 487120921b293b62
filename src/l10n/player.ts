export const playerTexts = {
  appleWatch: 'Apple Watch',
  appleWatchIsOccupiedByTrainer: 'Apple Watch is occupied by trainer',
  appleWatchIsOccupiedByTrainerDescription:
    'Apple Watch is already used in workout with trainer. To use Apple Watch in the mobile workout, you will need to end workout on trainer.',
  closedCaptions: 'Closed Captions',
  connectionInterrupted: 'Connection interrupted',
  defaultQuestionHint: 'Type your answer here',
  dislike: 'Dislike',
  endVideo: 'End Video',
  endWorkout: 'End Workout',
  endWorkoutDialogTitle: 'Do you want to save this workout?',
  enrollInProgramDialogDescription: (programName: string) =>
    `Looks like you're enjoying the ${programName} program.\nJoin this program now to track your results.`,
  enrollInProgramDialogTitle: (workoutNumber: number, count: number) =>
    `Workout ${workoutNumber} of ${count} completed!\nJoin this program?`,
  failedToCollectHeartRateData: 'Failed to collect heart rate data',
  failedToCollectLogs: 'Failed to collect logs',
  failedToCollectOrShareLogs: 'Failed to collect or share logs',
  feedbackQuestion: 'How was your workout?',
  feedbackSurvey: 'Feedback Survey',
  hrmBluetooth: 'Heart rate bluetooth',
  join: 'Join',
  like: 'Like',
  networkIssueMessage: 'Wexal is experiencing a network issue.',
  networkIssueWorkoutMessage:
    'Don’t worry, your workout data was saved and will sync with Wexal as soon as the problem is fixed.',
  nextChapter: 'Next Chapter',
  no: 'No',
  playNext: 'Play Next',
  previousChapter: 'Previous Chapter',
  restart: 'Restart',
  resume: 'Resume',
  resumeWorkout: 'Resume Workout',
  resumeWorkoutDescription: (workoutName: string) =>
    `It looks like you haven't finished your last workout ${workoutName}.\nDo you want to continue?`,
  rewind: 'Rewind',
  shareLogs: 'Share logs of your workout',
  side: 'Side',
  streamingError: 'Streaming error',
  streamingErrorMessage: 'An error occurred streaming your workout. Please retry or exit.',
  streamingMovementDemoErrorMessage:
    'An error occurred streaming the movement demo. Please retry or exit.',
  streamingUnretriableErrorMessage:
    'An error occurred streaming your workout. Please try again later.',
  streamingUnretriableMovementDemoErrorMessage:
    'An error occurred streaming the movement demo. Please try again later.',
  surveyHeader: 'We’d love\nyour feedback',
  upNext: 'Up Next',
  yes: 'Yes',
  yourWorkoutWillBeSaved: 'Your workout will be saved when Internet connection is restored',
} as const;
