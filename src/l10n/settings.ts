import type { Level } from '#models/catalogue/traits.ts';
import { plural, select } from './message.ts';

export const settingsTexts = {
  account: 'Account',
  accountDeletionRequested: 'Account Deletion Requested',
  accountDetails: 'Account Details',
  activitySettingDescription: 'Allow your username and stats to appear on the public feed.',
  amazonMusic: 'Amazon Music',
  amazonMusicDialogTitle: 'Work out with',
  amazonMusicExplanation:
    'To connect Wexal to Amazon Music, go to settings on your Wexal and tap the audio playlist icon. Next, tap the arrow next to Wexal Radio and choose Amazon Music. Then follow the instructions to connect to Amazon Music.',
  appVersion: 'App Version',
  appleHealth: 'Apple Health',
  appleHealthInstructionTileTitle: 'How to Connect Wexal to Apple Health:',
  appleHealthInstructions1: 'Open the Health app',
  appleHealthInstructions2: 'Tap on your avatar in the top right',
  appleHealthInstructions3: 'Under Privacy, tap “Apps”',
  appleHealthInstructions4: 'Tap Wexal',
  appleHealthInstructions5: 'Tap Turn On All to enable all features',
  appleHealthInstructionsHighlight1: 'Health',
  appleHealthInstructionsHighlight2: 'your avatar',
  appleHealthInstructionsHighlight3: 'Apps',
  appleHealthInstructionsHighlight4: 'Wexal',
  appleHealthInstructionsHighlight5: 'Turn On All',
  appleHealthReadConnectedDescription:
    'Wexal uses your other tracked activities in Apple Health to personalize your experience.',
  appleHealthReadConnectedTitle: 'Other activities sent to Wexal',
  appleHealthReadDisconnectedDescription:
    'Wexal has not yet received any activities from Apple Health. Follow the instructions below to connect to Apple Health. Once all Read permissions are allowed, complete an activity such as a run, bike ride, or walk to start tracking other activities on Wexal.',
  appleHealthReadDisconnectedDescriptionHighlight: 'Read permissions',
  appleHealthReadDisconnectedTitle: 'Other activities not sent to Wexal',
  appleHealthWriteConnectedDescription:
    'Wexal workouts count toward closing your Apple Fitness exercise ring.',
  appleHealthWriteConnectedTitle: 'Wexal activity sent to Apple Health',
  appleHealthWriteDisconnectedDescription:
    'Wexal can send workouts to Apple Health and count toward your Apple Fitness exercise ring.',
  appleHealthWriteDisconnectedTitle: 'Wexal activity not sent to Apple Health',
  appleMusic: 'Apple Music',
  appleMusicAccessRestrictedError: 'Access to the music library is restricted.',
  appleMusicAuthFailed: 'Failed to connect to Apple Music. Please try again.',
  appleMusicAuthSucceeded: 'Successfully connected account to Apple Music!',
  appleMusicExplanation:
    'Connect Wexal to Apple Music so you can listen to over 45 million songs on your Wexal.',
  appleMusicNoSubscription: 'No active Apple Music subscription found.',
  appleMusicRequestMediaPermissionsDialogContent:
    'Please allow Wexal to access\nMedia & Apple Music in Settings to continue.',
  appleMusicRequestMediaPermissionsDialogTitle: 'Permissions Required',
  articlesDescription: 'Keep me in the loop on the latest articles.',
  bodyMeasurements: 'Body measurements',
  bodyMeasurementsProcessDescription:
    'Snap two quick photos of yourself to see your body measurements.',
  change: 'Change',
  changeConfirmation: (item: string) => `Change ${item}`,
  connectAppleHealth: 'Connect Apple Health',
  connectToAppleHealthExplanation1:
    'Count Wexal workouts toward closing your Apple Fitness exercise ring',
  connectToAppleHealthExplanation2:
    'Get recommended Wexal workouts based on other activities you track (Beta)',
  connectToAppleHealthExplanation3:
    'Have running, cycling, and walking activity included in your muscle readiness chart (Beta)',
  connectToAppleHealthTitle: 'Connect to Apple Health and tell a full story about your activity',
  connected: 'CONNECTED',
  connectedApps: 'Connected Apps',
  copiedToClipboard: (item: string) => `${item} copied to clipboard`,
  customerSupport: 'Customer Support',
  daysPerWeek: 'Days per week',
  deleteAccount: 'Delete Account',
  deleteAccountDescription:
    'When your account is deleted, you will no longer have access to data, and data will not be restored if you sign up again.',
  deleteAccountDialogDescription:
    'Your request to have your Wexal account deleted has been submitted. We will process your request within 30 days.',
  deleteAccountDialogFailedDescription:
    'Account deletion request has been failed. Please try again.',
  deleteAccountDialogFailedTitle: 'Account Deletion Request Failed',
  deleteAllVideos: 'Delete all videos',
  deleteAllVideosDialogText:
    'This will permanently remove your videos from Wexal. This action cannot be undone.',
  deleteAllVideosDialogTitle: 'Delete all videos?',
  deleteExternalActivities: 'Delete all activities sent to Wexal',
  deleteExternalActivitiesNote:
    'To delete individual activities sent to Wexal, you must remove them from Apple Health or the third-party app from where it was tracked.',
  deleteProfileImage: 'Delete Profile Photo?',
  disconnect: 'Disconnect',
  dismissed: 'dismissed',
  emailConfirmationHeader: 'Please enter your password to\nchange your email',
  enjoyingTheApp: 'Enjoying the app?',
  externalActivitiesDeletionRequestDescription:
    'This will permanently remove all activities sent to Wexal through Apple Health. This action cannot be undone.',
  externalActivitiesDeletionRequestTitle: 'Delete all activities sent to Wexal?',
  facebookConnectionError: 'Your Facebook account could not be connected. Please try again.',
  facebookDisconnectErrorMessage: 'Could not disconnect from Facebook. Please try again.',
  facebookDisconnectTitle: 'Disconnect from Facebook?',
  facebookPhoto: 'Facebook Photo',
  failedToDeleteVideos: 'Failed to delete the videos',
  failedToSendReport: 'Failed to send report. Please try again',
  fieldsDontMatch: (fieldName: string) => `${fieldName}s don’t match.`,
  formatDaysPerWeek: (count: number) =>
    plural(count, { one: `${count} day per week`, other: `${count} days per week` }),
  getHealthConnectApp: 'Get Health Connect App',
  healthConnect: 'Health Connect',
  healthConnectExerciseSessionPermission: 'Exercise Session',
  healthConnectExplanation:
    'Connect Wexal to Health Connect so you can include your workouts in daily activity tracking.',
  healthConnectHeartRatePermission: 'Heart Rate',
  healthConnectHeightPermission: 'Height',
  healthConnectLimitedUseRequirements: 'Limited Use requirements.',
  healthConnectNotInstalledExplanation1:
    'Health Connect is supported on this device, but is not currently installed.',
  healthConnectNotInstalledExplanation2:
    'To use Wexal, and other apps using Health Connect, please install the Health Connect package from Google Play.',
  healthConnectPrivacyNotice:
    'The use of information received from Health Connect will adhere to the Health Connect Permissions Policy, including ',
  healthConnectReadPermission: 'Read',
  healthConnectTotalCaloriesBurnedPermission: 'Total Calories Burned',
  healthConnectWeightPermission: 'Weight',
  healthConnectWritePermission: 'Write',
  heightAndWeightFieldAreInvalid: 'Height and Weight cannot be zero.',
  heightFieldIsInvalid: 'Height cannot be zero.',
  help: 'Help',
  imageDeleteError: 'Failed to delete image. Please try again.',
  leaderboardSettingDescription:
    'See how you rank against other members while members can see where you rank.',
  legal: 'Legal',
  levelDescription: select<Level>(
    {
      beginner:
        "I may have strength trained before, but it's been awhile and I need plenty of guidance.",
      intermediate: 'I am comfortable with strength training, but I still have lots to learn.',
      advanced:
        'I have been strength training multiple days a week recently and am ready to continue pushing myself.',
      none: '',
    },
    '',
  ),
  manageAccess: 'Manage Access',
  newEmail: 'New Email',
  newPassword: 'New Password',
  notReally: 'Not really',
  optedIn: 'Opted In',
  optedOut: 'Opted Out',
  orContactCustomerCare: 'Or contact customer care',
  passwordConfirmationHeader: 'Please confirm your current password',
  patents: 'Patents',
  phone: 'Phone',
  preferences: 'Preferences',
  primaryDevice: 'Primary Device',
  primaryDeviceInfo:
    'Selecting your primary device ensures that only compatible content is displayed for you. ',
  privacyNotice: 'Privacy Notice',
  productUpdates: 'Product Updates',
  productUpdatesDescription: 'Receive Wexal announcements.',
  publicProfileSettingDescription:
    'Allow members to see your stats and friends when viewing your profile.',
  recommendationsHeader:
    'See curated workouts and programs by selecting your goals, level, days per week, and duration.',
  reconnect: 'Reconnect',
  requestAccountDeletion: 'Request account deletion',
  requestToDeleteAccount: 'Request to Delete Account',
  ruviNotificationSettings: 'Stay updated from Ruvi on my training at the moments that matter.',
  sendFeedback: 'Send Feedback',
  setDays: 'Set Days',
  setDuration: 'Set Duration',
  settingsRecommendations: 'Get workout reminders and motivational messages to keep you on track.',
  shareFeedback: 'Share Feedback',
  shareFeedbackDescription: 'How can we improve Wexal for you?',
  socialActivity: 'Social Activity',
  socialActivityDescription: 'Get notified when someone follows you or reacts to your workouts.',
  strava: 'Strava',
  stravaDisconnectErrorDialog:
    'Your account could not be disconnected from Strava. Please try again.',
  stravaDisconnectTitle: 'Disconnect from Strava?',
  subGoals: 'Sub-goals',
  termsOfServiceModalDescription:
    'We have updated our Privacy Policy, and we have a new Consumer Health Data Privacy Policy for our Members who reside in US States with consumer health data laws.\n\nScroll to the end of the Privacy Policy text to view the Consumer Health Data Privacy Policy. Please review these and then check the box below to continue using our services.',
  turnOnNotifications: 'Turn On Notifications',
  updateFieldError: (fieldName: string) => `Could not update ${fieldName}`,
  updateYourAnswerAnytime: 'Update your answer anytime.',
  version: (version: string) => `Version ${version}`,
  viewProfile: 'VIEW PROFILE',
  viewPublicProfile: 'View Public Profile',
  website: 'Website',
  weightFieldIsInvalid: 'Weight cannot be zero.',
  wexalAccessories: 'Wexal Accessories',
  wexalLumeroDescription:
    'Videos recorded with Lumero are available in your workout summary. To delete videos please proceed below. ',
  workoutDurationDescription: 'You can work out however long you like.',
  workoutPlanDescription: 'You can work out as often as you like.',
  workoutSummariesDescription: 'Send me my stats and monthly reviews.',
  yesDelete: 'Yes, delete',
  yesExclamationPoint: 'Yes!',
} as const;
