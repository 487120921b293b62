export const devicesTexts = {
  allowBluetoothPermission: 'Allow Bluetooth permission',
  appleWatchIsOccupiedByTrainer: 'Apple Watch is occupied by trainer',
  appleWatchIsOccupiedByTrainerDescription:
    'Apple Watch is already used in workout with trainer. To use Apple Watch in the mobile workout, you will need to end workout on trainer.',
  availableDevices: 'Available devices',
  bluetoothNeedToBeEnabled: 'Bluetooth needs to be enabled',
  bluetoothNeedToBeEnabledDescription:
    'Wexal needs to connect to Bluetooth to pair devices. Please enable Bluetooth in Settings to continue.',
  bluetoothPermissionDescription:
    'We need Bluetooth to discover, connect and share information with other nearby devices. Please enable Bluetooth permission in Settings to continue.',
  bluetoothUnsupported: 'No Bluetooth here',
  bluetoothUnsupportedDescription:
    'This browser can’t connect to heart rate monitors. Please use Chrome or Edge, or the Wexal app on your phone.',
  chooseDeviceToConnectTo: 'Choose a device to connect to',
  enableBluetooth: 'Enable Bluetooth',
  enableBluetoothDescription:
    'We need Bluetooth to discover, connect and share information with other nearby devices.',
  enableBluetoothPermission: 'Enable Bluetooth permission',
  failedToConnectToHRM: 'Failed to connect to HRM',
  healthConnectElsewhere:
    'Health Connect is a part of Android phones. Open the Wexal app on your phone to connect it.',
  healthConnectNewPermissionDescription:
    'The Health Connect integration is now even better! New permissions may be required. Please visit the Health Connect screen to update.',
  healthConnectNewPermissionTitle: 'New data available in Health Connect',
  findHrm: 'Find a heart rate monitor',
  hrmBluetooth: 'Heart rate bluetooth',
  hrmConnected: 'HRM Connected',
  hrmNotConnected: 'Heart rate monitor not connected',
  locationIsNeeded: 'Location is Needed',
  locationIsNeededDescription:
    'To connect Bluetooth Low Energy devices, please allow access to your location. Wexal does not use your location data.',
  pairedDevices: 'Paired devices',
  permissionGranted: 'Allowed',
  permissionMissing: 'Not allowed',
  removeDevice: (name: string) => `Remove ${name}`,
  removeBluetothDeviceQuestion: 'Remove bluetooth device?',
  yourDeletionRequestWasCompleted: 'Your deletion request was completed',
} as const;
