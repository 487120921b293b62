export const devicesTexts = {
  allowBluetoothPermission: 'Allow Bluetooth permission',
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
  availableDevices: 'Available devices',
  bluetoothNeedToBeEnabled: 'Bluetooth needs to be enabled',
  bluetoothNeedToBeEnabledDescription:
    'Wexal needs to connect to Bluetooth to pair devices. Please enable Bluetooth in Settings to continue.',
  bluetoothPermissionDescription:
    'We need Bluetooth to discover, connect and share information with other nearby devices. Please enable Bluetooth permission in Settings to continue.',
  bluetoothUnsupported: 'Bluetooth Not Available',
  bluetoothUnsupportedDescription:
    'This browser can’t connect to heart rate monitors. Please use Chrome or Edge, or the Wexal app on your phone.',
  chooseDeviceToConnectTo: 'Choose a device to connect to',
  connectAppleHealth: 'Connect Apple Health',
  connectToAppleHealthExplanation1:
    'Count Wexal workouts toward closing your Apple Fitness exercise ring',
  connectToAppleHealthExplanation2:
    'Get recommended Wexal workouts based on other activities you track (Beta)',
  connectToAppleHealthExplanation3:
    'Have running, cycling, and walking activity included in your muscle readiness chart (Beta)',
  connectToAppleHealthTitle: 'Connect to Apple Health and tell a full story about your activity',
  deleteExternalActivities: 'Delete all activities sent to Wexal',
  deleteExternalActivitiesNote:
    'To delete individual activities sent to Wexal, you must remove them from Apple Health or the third-party app from where it was tracked.',
  enableBluetooth: 'Enable Bluetooth',
  enableBluetoothDescription:
    'We need Bluetooth to discover, connect and share information with other nearby devices.',
  enableBluetoothPermission: 'Enable Bluetooth permission',
  externalActivitiesDeletionRequestDescription:
    'This will permanently remove all activities sent to Wexal through Apple Health. This action cannot be undone.',
  externalActivitiesDeletionRequestTitle: 'Delete all activities sent to Wexal?',
  failedToConnectToHRM: 'Failed to connect to HRM',
  findHrm: 'Find Heart Rate Monitor',
  getHealthConnectApp: 'Get Health Connect App',
  healthConnectElsewhere:
    'Health Connect is only available on Android phones. Open the Wexal app on your phone to connect it.',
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
  hrmConnected: 'HRM Connected',
  hrmNotConnected: 'Heart rate monitor not connected',
  locationIsNeeded: 'Location is Needed',
  locationIsNeededDescription:
    'To connect Bluetooth Low Energy devices, please allow access to your location. Wexal does not use your location data.',
  manageAccess: 'Manage Access',
  pairedDevices: 'Paired devices',
  permissionGranted: 'Allowed',
  permissionMissing: 'Not allowed',
  privacyNotice: 'Privacy Notice',
  removeBluetothDeviceQuestion: 'Remove bluetooth device?',
  removeDevice: (name: string) => `Remove ${name}`,
  yourDeletionRequestWasCompleted: 'Your deletion request was completed',
} as const;
