import { plural } from './message.ts';

export const coachChatTexts = {
  aboutChatbot: 'About Ruvi',
  aboutWexi: 'About WEXi',
  aboutWexiHeadline: 'WEXi is an AI-powered fitness assistant. Here’s what you need to know.',
  aboutYourData: 'About your data',
  askChatbotSomething: 'Ask Ruvi something',
  askForCoachWorkouts: 'Can you show me new workouts with Mara Velden?',
  askForShortWorkout:
    'I only have 20 minutes. Can you suggest a workout with both strength and cardio?',
  askWexiAnything: 'Ask WEXi anything',
  atAnyTime: ' at any time.',
  buildAPersonalizedWorkout: 'Build a Personalized Workout',
  builtForYou: 'Built For You',
  builtForYouBeta: 'Built for you (Beta)',
  chatHasBeenRefreshed: 'Chat has been refreshed.',
  chatWillClearIn: (count: number) =>
    plural(count, {
      zero: 'Chat will clear in under 1 min',
      one: 'Chat will clear in under 1 min',
      other: `Chat will clear in ${count} min`,
    }),
  chatWithRuvi: 'Chat with Ruvi',
  chatbotAlwaysLearning:
    'Ruvi is always learning and may not factor in all aspects of your training history or preferences unless you mention them.',
  chatbotAnnoucementDescription:
    'Your new AI fitness assistant is here to support you. Want help staying consistent on Wexal? Have questions about training? WEXi has your back.',
  chatbotDataRefresh:
    "Your chat refreshes daily, but past interactions may be used to improve the Ruvi experience, as per Wexal's Privacy Policy.",
  chatbotDeleteDataDetails: "You can find more details on how to delete your data in Wexal's ",
  chatbotDisclaimer:
    'Ruvi is powered by AI. Use your judgment before following any guidance. This chat refreshes daily.',
  chatbotExplanationDescription1:
    'Want to work out more regularly? WEXi checks in with you to help you stay consistent. Have training questions? WEXi provides answers. Don’t ask WEXi to plan your vacation or provide medical advice, though; this optional BETA chatbot is focused on fitness. Silence WEXi at any time in your Wexal notification settings.',
  chatbotExplanationDescription2:
    'WEXi is powered by advanced artificial intelligence and uses inputs from your user profile and activity, Wexal’s data, and fitness pros to answer your questions. However, WEXi is still a work in progress in BETA, and may provide suggestions that are inaccurate or inappropriate. WEXi does not represent human expertise, so consult a professional where needed.',
  chatbotExplanationDescription3:
    'Follow best practices for interacting with chatbots by avoiding sharing information that is too personal or sensitive. WEXi doesn’t need to know your secrets. To request the deletion of your chat history, contact customer care at ',
  chatbotExplanationHeadline1: 'Get Help From WEXi',
  chatbotExplanationHeadline2: 'Prioritize Your Safety',
  chatbotExplanationHeadline3: 'Share With Care',
  chatbotExplanationSubscript3:
    'You understand and agree that the contents of chats with WEXi may be recorded and retained by us or by our third-party service providers, and used as described in our Privacy Policy.',
  chatbotGreeting: "Hi, I'm Ruvi!",
  chatbotHowToUse: 'How to use Ruvi',
  chatbotIsInBeta: 'Ruvi is currently in Beta',
  chatbotMedicalDisclaimer:
    'Ruvi cannot diagnose, treat, or advise on any medical conditions. Always consult a qualified professional for any questions about injury, illness, or pregnancy.',
  chatbotPoweredByAI: 'Ruvi is a virtual assistant, powered by OpenAI.',
  chatbotProvideFeedback:
    'Use the feedback buttons under each response to let us know how Ruvi can improve in the future.',
  chatbotRecommendations:
    'Currently, Ruvi is able to recommend workouts or programs and give insights on your recent training. Always use your own judgment before following Ruvi’s guidance. Check for accuracy and make sure that recommendations are appropriate for you.',
  chatbotTapASuggestion: 'Tap a suggestion below, or ask me something else.',
  chatbotVersionDescription: 'This version of WEXi was last updated on',
  copyMessage: 'Copy',
  copyMessagesOrSaveRecommendations:
    'Copy messages or save recommendations you want to keep before the chat refreshes automatically.',
  createA15MinuteWorkout: 'Can you create a 15-minute upper-body workout for me?',
  customWorkoutBuilt: "I've built this custom workout for you.",
  decline: 'Decline',
  deleteConversationHistory: 'Delete Conversation History',
  deleteConversationHistoryDescription:
    'To request the deletion of your chat history, contact customer care at ',
  describeYourWorkout:
    "Describe what type of workout you're looking for and Ruvi will create a custom workout built just for you.",
  diveDeepIntoProgress:
    'Dive deeper into your recent progress on Wexal and identify areas for improvement. You can ask:',
  enableRuviNotifications: 'Enable Ruvi Notifications',
  enableRuviNotificationsDescription:
    'Enabling Ruvi notifications does not change your other notification settings. You can manage your notifications at any time in Settings.',
  enableRuviNotificationsToGetUpdates:
    'Enable Ruvi notifications to get updates on your training at the moments that matter, including a Weekly Report from Ruvi.',
  failedToAcceptToTheTermsAndConditions: 'Failed to accept to the terms and conditions',
  findYourNextWorkout: 'Find Your Next Workout or Program',
  getTrainingInsights: 'Get Training Insights',
  giveFeedback: 'Give feedback',
  howMuchDidILift: 'How much did I lift this month?',
  howMuchVolumeDidILift: 'How much volume did I lift this month?',
  howWasUpperBodyStrength: 'How has my upper-body strength changed recently?',
  iAccept: 'I Accept',
  introducing: 'Introducing',
  meetRuvi:
    'Meet Ruvi, your Wexal Intelligent Assistant. You can ask Ruvi for insights about your recent training, or get a recommendation for your next workout or program.',
  messageCopied: 'Message copied to clipboard',
  messageFailedToSend: 'Message failed to send. Tap to retry.',
  more: 'More',
  numPrograms: (count: number) =>
    plural(count, { one: `${count} Program`, other: `${count} Programs` }),
  numWeeksShort: (count: number) => plural(count, { one: `${count} Wk`, other: `${count} Wks` }),
  ruviBetaFeedback:
    'Ruvi is in Beta and always learning. Use the feedback buttons under each response to tell us if it met your needs.',
  ruviTermsOfService: 'Ruvi Terms of Service',
  scrollHint: 'Scroll hint',
  send: 'Send',
  serviceIsTemporarilyUnavailable: 'Service is temporarily unavailable. Check back again shortly.',
  showFewerOptions: 'Show Fewer Options',
  showMeWeeklyReport: 'Can you show me my Weekly Report?',
  showMoreOptions: 'Show More Options',
  stayUpdatedOnProgress: 'Stay Updated on Your Progress',
  thanksForMessageFeedback: 'Thanks for your feedback on this message.',
  thanksForTheFeedback: 'Thanks for the feedback',
  thumbDown: 'Thumb Down',
  thumbUp: 'Thumb Up',
  wexi: 'WEXi',
  whatHaveIDoneWell: 'What have I been doing well and where do I need to focus?',
  whatProgramToChoose: 'What program should I do while training for a marathon?',
  whatProgramToSelect: 'What program can help me make progress towards my goals?',
  whatShouldIDoNext: 'What should I do next?',
  whatToDoNext:
    "Looking for what to do next? Tell Ruvi what you're interested in to find the best match. You can ask:",
  whatsGoingWell: "What's going well this month, and what needs more focus?",
  workoutByRuvi: 'Workout by Ruvi',
  youCanReview: 'You can review the ',
  yourFeedbackMatters: 'Your Feedback Matters',
} as const;
