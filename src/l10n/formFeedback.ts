export const formFeedbackTexts = {
  clipsWithCoachingCuesDescription:
    'The most important cue you received during this workout will appear as the clip plays. When cues appear, swipe up for details on how to improve your form.\n\nThe clip may automatically pause to highlight any visual coaching cues.',
  clipsWithFeedbackDescription:
    'These are clips from your latest workout with form feedback. To see all clips from this workout, go to the Workout Summary and tap on the Movements tab.',
  clipsWithFeedbackTitle: 'These clips have coaching cues',
  coachingCue: 'Coaching Cue',
  connecting: 'Connecting...',
  cvCameraIsNotReadyDescription:
    'Give Wexal Lumero access to your camera or go to Settings > Privacy > Camera',
  cvCameraSetUpErrorAngle: 'Reposition your mobile camera with your entire side profile in frame.',
  cvCameraSetUpErrorNotInFrame: 'Not in frame',
  cvInstructionsPage1Description:
    'Place your phone perpendicular relative to Wexal, so that the camera can see your full body from the side.',
  cvInstructionsPage1Title: 'Find your camera position',
  cvInstructionsPage2Description:
    'Be sure to keep your phone upright, and use the front facing camera. Use the camera preview on Wexal for support.',
  cvInstructionsPage2Title: 'Capture your entire side profile',
  cvSetUpCameraDescriptionStep1:
    'Position your phone upright, about 6 feet away from your body to capture your side profile.',
  cvSetUpCameraDescriptionStep2:
    'Check the preview on Wexal to confirm your side profile is fully in the frame.',
  getMoreInformationHere: 'Get more information here.',
  introToWexalLumeroBody1:
    'Welcome to Wexal Lumero! Every workout has an intention to break a sweat, to build muscle, to get more limber. However, across all these workouts it is important to remain focused on good form. Now, with unmatched precision, Wexal will help improve your form. Wexal Lumero will unlock new ways for Wexal’s intelligence to assess your form with precise video analysis.',
  introToWexalLumeroBody2:
    'First, make sure your Wexal is on and connected to the same Wi-Fi and account as your phone. Second, find a safe place to put your phone. We recommend placing the phone perpendicular to Wexal, about 7 feet away and about 3 feet off the ground. No need to meet these distance and height requirements exactly, just make sure the camera can see your full body.',
  introToWexalLumeroBody3:
    'We want you to move freely and enjoy your workout on Wexal. Before you begin your workout, you will have the opportunity to review your camera position and make adjustments. Please make your full body is in the frame as you can see from the image above. Once reviewed, you’re ready to begin your workout! \n\nWith Wexal Lumero you can be confident you’re performing movement safely and correctly, keeping you on track to being your strongest!',
  introToWexalLumeroSubtitle1: 'Getting Started',
  introToWexalLumeroSubtitle2: 'Setting Up Your Phone',
  introToWexalLumeroSubtitle3: 'Checking Your Position',
  introducingWexalLumero: (onTwoLines: boolean) =>
    onTwoLines ? 'Introducing Wexal\nLumero' : 'Introducing Wexal Lumero',
  lumeroConnectionErrorBody:
    'Check your internet connection and make sure your Wexal and mobile device are on the same Wi-Fi network.',
  lumeroConnectionErrorTitle: 'We could not connect to your Wexal',
  lumeroConnectionSuccessFooter: 'Great! You’re all set.',
  lumeroSearchingErrorAdditionalBody:
    'Lumero is only available with an active membership. If your membership is inactive, follow the instructions on your Wexal home screen to reactivate.',
  lumeroSearchingErrorBody:
    'Check that you’re signed in to your account on Wexal and the mobile app. Make sure your Wexal is turned on and connected to the same Wi-Fi network as your mobile device.',
  lumeroSearchingErrorTitle: 'Wexal Not Found',
  lumeroSearchingForWexalBody:
    'Make sure your Wexal is turned on, you are signed in, and connected to the same Wi-Fi network as your mobile device',
  lumeroSearchingForWexalFooter: 'This may take a brief moment...',
  lumeroSearchingForWexalTitle: 'Searching for your Wexal',
  lumeroTermsAndConditionsTitle: 'Wexal Lumero terms and conditions',
  magsafePhoneStand: 'Magsafe Phone Stand',
  recommendedPhoneStands: 'Recommended Phone Stands',
  reconnecting: 'Re-connecting...',
  repNumber: (repNumber: number) => `rep ${repNumber}`,
  reviewMovementDemo:
    'Review the demo above to improve your form the next time you perform this movement.',
  reviewed: 'Reviewed',
  searchAgain: 'Search Again',
  viewInstructions: 'View Instructions',
  watch: 'Watch',
  workoutTimeLapseSavedDescription:
    'Videos will be added to your workout summary. This can take up to five minutes.',
  workoutTimeLapseSavedTitle: 'Great workout!',
} as const;

/** What a member is told, also aloud, who doesn't stand as a photo needs it. */
export const poseHints = {
  notInFrame: "I can't see you",
  tooClose: 'You are too close',
  tooFar: 'Get closer',
  invalidCameraAngleFront: 'Stand facing the camera',
  invalidFeetPositionFront: 'Spread your legs to shoulder width apart',
  invalidArmsPositionFront: 'Spread your arms to take an A pose',
  invalidCameraAngleRight: 'Stand facing left',
  invalidShouldersPositionRight: 'Look straight',
} as const;
