/**
 * Holds the fixed English texts for connecting a phone to a Wexal on the same Wi-Fi network, from
 * the permission for local network access through the search to the result. The search and the
 * connection have separate errors with different advice: a failed search points to the account,
 * the power and the network, a failed connection to the internet and the network. The names must
 * stay in alphabetical order, which texts.test.ts checks.
 */
export const trainerLinkTexts = {
  connecting: 'Connecting...',
  getMoreInformationHere: 'Get more information here.',
  grantLocalNetworkAccessAndroid: 'Please grant nearby devices access from device settings.',
  grantLocalNetworkAccessTitle: 'Grant Local Network Access',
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
  rep: 'Rep',
  searchAgain: 'Search Again',
} as const;
