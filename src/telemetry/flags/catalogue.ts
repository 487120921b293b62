/*
 * Describes feature flags for the developer tools with compact rows that state little more than
 * what differs from the defaults. When the module loads, `featureFlagCatalogue` copies each row
 * over a set of defaults and keeps the order of the rows; nothing sorts or checks the list at that
 * point. Order and completeness therefore depend on whoever edits the rows, and the tests of the
 * feature flags verify both. The list doesn't decide which flags load: `startFeatureFlags` takes
 * them from `FeatureFlagType.values` and doesn't read the catalogue, so a flag without a row would
 * still get its value.
 */
import type { FeatureFlagType } from '#models/account/featureFlags.ts';

/**
 * These are plain strings, so the compiler rejects a misspelt stage in a row. There is no member
 * for "no stage": a flag such as `mobile_feedback` expresses that with an empty list instead. A
 * new stage has to be added here before a row can use it.
 */
type FeatureFlagStage = 'prototype' | 'inDevelopment' | 'readyForQA';

/** The description of a feature flag in the developer tools. */
export interface FeatureFlagDefinition {
  /**
   * The name of the flag inside the app, which can differ from the text that the service uses.
   * `FeatureFlagType.write` converts it: the service answers with
   * `program-workout-elevation-experiment` for `program_workout_elevation_experiment`. Convert the
   * key before comparing it with keys of the service, as `keysOf` in `startFeatureFlags.ts` does.
   */
  readonly key: FeatureFlagType;
  /**
   * Needed in every row, even in that of the hidden `mobile_developer_tools`, because the defaults
   * contain no title. It is written by hand and not derived from the key, so renaming a key leaves
   * the title as it was.
   */
  readonly title: string;
  /**
   * Stays undefined if the row has none, because the defaults don't include it either. This is the
   * case for `mobile_chatbot` and `mobile_developer_tools`, so code that shows or searches the
   * text has to handle a missing one.
   */
  readonly description?: string;
  /**
   * Empty, not undefined, if the row names no stage, so that readers can loop over it without a
   * check. The type allows several stages at once, although each row that sets the field currently
   * lists a single one.
   */
  readonly stages: readonly FeatureFlagStage[];
  /** True if the developer tools can change the flag on this device. */
  readonly overridable: boolean;
  /** True if the lists of the developer tools leave the flag out. */
  readonly hidden: boolean;
  /** True if the flag is also in the short list of the developer tools. */
  readonly pinned: boolean;
}

/**
 * Only the key and the title are required here; the intersection with `Partial` makes the other
 * fields optional. The defaults in `featureFlagCatalogue` have to make up for that. If
 * `FeatureFlagDefinition` gets another required field, the rows still compile, but the catalogue
 * doesn't until the field has a default there or is required here too.
 */
type Row = Pick<FeatureFlagDefinition, 'key' | 'title'> & Partial<FeatureFlagDefinition>;

/**
 * Keep one row for each value of `FeatureFlagType` except `other`, sorted by the written key in
 * plain code unit order. An underscore comes before lowercase letters, so
 * `mobile_kestrun_new_chip` stands before `mobile_kestrune_pre_order`. A field in a row wins over
 * its default: `mobile_chatbot` sets `stages` and `pinned`, and ends up with `stages:
 * ['prototype']`, `overridable: true`, `hidden: false` and `pinned: true`. Leave a field out to
 * get the default; an explicit `undefined` would replace it, because the spread copies that too.
 */
const rows: readonly Row[] = [
  {
    key: 'mobile_ankle_straps_new_chip',
    title: 'Ankle Straps New Chip',
    description: 'Enables the Ankle Straps "New" chip',
    stages: ['readyForQA'],
    pinned: true,
  },
  {
    key: 'mobile_ar_debug',
    title: 'Wexal AR: Debug',
    description: 'Enables debug overlay on Wexal AR screen',
    stages: ['prototype'],
  },
  {
    key: 'mobile_ar_show_training_area',
    title: 'Wexal AR: Training Area',
    description: 'Show area around the trainer',
    stages: ['prototype'],
  },
  {
    key: 'mobile_bodygram',
    title: 'Bodygram',
    description: 'Enable Bodygram measurement technology',
    stages: ['prototype'],
    pinned: true,
  },
  { key: 'mobile_chatbot', title: 'AI Chatbot POC', stages: ['prototype'], pinned: true },
  {
    key: 'mobile_chatbot_v2',
    title: 'Chatbot V2 (Ruvi)',
    description: 'Enables the chatbot V2 (Ruvi) experience in the mobile app',
    stages: ['inDevelopment'],
    pinned: true,
  },
  {
    key: 'mobile_chromecast',
    title: 'Chromecast Casting',
    description: 'Cast on-the-go workouts to an Chromecast device.',
    stages: ['inDevelopment'],
  },
  {
    key: 'mobile_closed_caption',
    title: 'Closed Captions',
    description: 'Enable Closed Captions',
    stages: ['prototype'],
  },
  {
    key: 'mobile_create_custom_workout_from_details',
    title: 'Mobile Create Custom Workout From Details',
    description: 'Save a Guided Content as a Custom Workout',
    stages: ['readyForQA'],
  },
  {
    key: 'mobile_custom_programs',
    title: 'Custom Programs',
    description: 'Enables the Custom Programs',
    stages: ['prototype'],
  },
  {
    key: 'mobile_custom_workout_coach',
    title: 'Custom Workout Coach',
    description: 'Enable selection of the coach in Workout Builder',
    stages: ['prototype'],
  },
  {
    key: 'mobile_debug_share_lumero_set',
    title: 'Share Lumero set',
    description: 'Allows QA to extract set with feedback files',
  },
  { key: 'mobile_developer_tools', title: 'Developer Tools', overridable: false, hidden: true },
  {
    key: 'mobile_disable_for_you_tab',
    title: 'Disable For You Tab',
    description: 'Disable For You tab on Explore',
    stages: ['readyForQA'],
  },
  {
    key: 'mobile_enhanced_referral',
    title: 'Mobile Enhanced Referral',
    description: 'Enables the enhanced referral program',
    stages: ['readyForQA'],
    pinned: true,
  },
  {
    key: 'mobile_enhanced_referral_promo',
    title: 'Mobile Enhanced Referral Promo Banner',
    description: 'Enables promo banner for enhances referral',
    stages: ['readyForQA'],
    pinned: true,
  },
  {
    key: 'mobile_estimated_volume',
    title: 'Estimated Volume',
    description: 'Show estimated volume callouts on programs and workouts',
    pinned: true,
  },
  {
    key: 'mobile_feedback',
    title: 'Mobile Feedback',
    description: 'Enable Feedback option in Settings to send feedback to Slack.',
  },
  {
    key: 'mobile_generated_custom_workouts',
    title: 'Generated Custom Workouts',
    description: 'Tap + on the Custom screen to access "Wexal Recommendation" workouts.',
    stages: ['prototype'],
  },
  {
    key: 'mobile_healthcare_clinic_account',
    title: 'Healthcare Clinic Account',
    description: 'Hides some part of UI for the healthcare clinic accounts',
    stages: ['readyForQA'],
    pinned: true,
  },
  {
    key: 'mobile_hide_debug_ribbon',
    title: 'Hide Debug Ribbon',
    description: 'Hides red debug ribbon',
    stages: ['readyForQA'],
  },
  {
    key: 'mobile_hrm_and_aw',
    title: 'HRM & AW Integration',
    description: 'Allows to connect HRM to track HR & AW to control the workout',
    stages: ['inDevelopment'],
    pinned: true,
  },
  {
    key: 'mobile_increase_referral_incentive',
    title: 'Increase the referral incentive',
    description: 'Increases the referral incentive to $500 for the purchaser',
    stages: ['readyForQA'],
    pinned: true,
  },
  {
    key: 'mobile_kestrun',
    title: 'Kestrun',
    description: 'Enables the Kestrun',
    stages: ['readyForQA'],
    pinned: true,
  },
  {
    key: 'mobile_kestrun_new_chip',
    title: 'Kestrun New Chip',
    description: 'Enables the Kestrun "New" Chip',
    stages: ['readyForQA'],
    pinned: true,
  },
  {
    key: 'mobile_kestrune_pre_order',
    title: 'Kestrune Pre-Order',
    description: 'Enables the Kestrune pre-order state',
    stages: ['readyForQA'],
    pinned: true,
  },
  {
    key: 'mobile_kestrune_promo',
    title: 'Kestrune Promo',
    description: 'Enables Kestrune promotions',
    stages: ['readyForQA'],
    pinned: true,
  },
  {
    key: 'mobile_kestrune_promo_banner',
    title: 'Kestrune Promo Banner',
    description: 'Enables Kestrune Promo Banner',
    stages: ['readyForQA'],
    pinned: true,
  },
  {
    key: 'mobile_leaderboard_filters',
    title: 'New Leaderboard Filters',
    description: 'Filter leaderboard by gender, age, goal, and level',
  },
  {
    key: 'mobile_left_and_right_movements_workout_builder',
    title: 'Left & Right Movements Enablement for Workout Builder',
    description: 'Support for right/left side distinction in the workout builder',
    stages: ['readyForQA'],
  },
  {
    key: 'mobile_live_bookmarks',
    title: 'Live Bookmarks',
    description: 'Enable bookmarks for Live Workouts.',
  },
  {
    key: 'mobile_log_weight_syncs',
    title: 'Log HealthKit Weight Syncs',
    description: 'Internal FF to collect more data for MOB-6632',
  },
  {
    key: 'mobile_mobility_assessment_poc',
    title: 'Mobility Assessment POC',
    description: 'Allow a user to perform movement to determine mobility issues.',
    stages: ['prototype'],
  },
  {
    key: 'mobile_p2p_disable_stun',
    title: 'WebRTC disable STUN traversal',
    description: 'WebRTC disable STUN traversal',
    stages: ['readyForQA'],
    pinned: true,
  },
  {
    key: 'mobile_playback_debug_overlay',
    title: 'Playback Debug Overlay',
    description: 'Enable debug information showing on top of a workout video',
  },
  {
    key: 'mobile_player_log',
    title: 'Mobile Player Log',
    description:
      'Enable in order to collect logs during a mobile workout. Currently available only for Android',
  },
  {
    key: 'mobile_pose_detection_debug_overlay',
    title: 'Pose Detection Debug Overlay',
    description: 'Turn on skeleton overlay during workout with Lumero enabled',
    stages: ['inDevelopment'],
  },
  {
    key: 'mobile_program_workouts_bookmarks',
    title: 'Program Workouts Bookmarks',
    description: 'Enables bookmarks for the program workouts',
    stages: ['readyForQA'],
  },
  {
    key: 'mobile_tabular_numerals',
    title: 'Tabular Numerals',
    description: 'Use tabular figures for numerals',
    stages: ['prototype'],
  },
  {
    key: 'mobile_test_flag',
    title: 'Mobile Test Flag',
    description:
      'A feature flag for testing LaunchDarkly in the mobile app. It does not control anything except the toggle in the Developer Tools.',
    overridable: false,
  },
  {
    key: 'mobile_timelapse_recording',
    title: 'Timelapse Recording',
    description: 'Enable timelapse recording for workout.',
    stages: ['prototype'],
  },
  {
    key: 'mobile_wexal_ar',
    title: 'Wexal AR',
    description: 'See what Wexal would look like on any wall in the real world.',
    stages: ['readyForQA'],
  },
  {
    key: 'mobile_wexal_vision_skip_upload_data',
    title: 'Wexal Lumero - skip upload',
    description: 'Disable uploading recorded workout data to S3.',
    pinned: true,
  },
  {
    key: 'mobile_wide_front_camera',
    title: 'Wide Front Camera',
    description: 'Enables support for wider camera angle',
    stages: ['readyForQA'],
    pinned: true,
  },
  {
    key: 'mobile_year_in_review',
    title: 'Year in Review',
    description: 'Summary of workout data.',
  },
  {
    key: 'program_workout_elevation_experiment',
    title: 'Program Workout elevation',
    description: 'Move Program Workouts to the first place in the filter results list',
    stages: ['readyForQA'],
    pinned: true,
  },
  {
    key: 'server_maintenance_active',
    title: 'Server Maintenance Active',
    description: 'Wexal services are unavailable.',
    overridable: false,
  },
  {
    key: 'server_maintenance_upcoming',
    title: 'Server Maintenance Upcoming',
    description:
      'Provide warnings throughout the app that Wexal services will be unavailable shortly.',
  },
];

/** All feature flags, sorted by key. Flags without a value are off. */
export const featureFlagCatalogue: readonly FeatureFlagDefinition[] = rows.map((row) => ({
  stages: [],
  overridable: true,
  hidden: false,
  pinned: false,
  ...row,
}));
