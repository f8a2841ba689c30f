const {
  AndroidConfig,
  withAndroidManifest,
  withAndroidStyles,
  withAppBuildGradle,
  withMainActivity,
} = require('expo/config-plugins');
const { replaceOnce } = require('./replaceOnce');
const { withChangedPackage } = require('./withChangedPackage');

/** Android only lets an app see the other apps that its manifest declares in `queries`. */
const withOutsideApps = (config) =>
  withAndroidManifest(config, ({ modResults, ...rest }) => {
    const view = { action: [{ $: { 'android:name': 'android.intent.action.VIEW' } }] };
    const intent = ['tel', 'sms', 'mailto', 'geo'].map((scheme) => ({
      ...view,
      data: [{ $: { 'android:scheme': scheme } }],
    }));
    const isOther = (entry) => JSON.stringify(entry) !== JSON.stringify({ intent });
    modResults.manifest.queries = [...(modResults.manifest.queries ?? []).filter(isOther), { intent }];
    return { modResults, ...rest };
  });

/**
 * Google Play takes the permission for the camera to mean that the app can't do without one that focuses, and hides it
 * from all other phones and tablets.
 */
const withOptionalCamera = (config) =>
  withAndroidManifest(config, ({ modResults, ...rest }) => {
    const names = ['android.hardware.camera', 'android.hardware.camera.autofocus'];
    const others = (modResults.manifest['uses-feature'] ?? []).filter(
      ({ $ }) => !names.includes($['android:name']),
    );
    const optional = names.map((name) => ({ $: { 'android:name': name, 'android:required': 'false' } }));
    modResults.manifest['uses-feature'] = [...others, ...optional];
    return { modResults, ...rest };
  });

/**
 * Otherwise Android would restart the app's screens, and lose what the shopper was doing, when they change the phone's
 * text size, bold text or language. The app has a text size and fonts of its own, and speaks only English.
 */
const withChangedSettings = (config) =>
  withAndroidManifest(config, ({ modResults, ...rest }) => {
    const activity = AndroidConfig.Manifest.getMainActivityOrThrow(modResults);
    const known = activity.$['android:configChanges'].split('|');
    const all = new Set([...known, 'fontScale', 'fontWeightAdjustment', 'locale', 'layoutDirection']);
    activity.$['android:configChanges'] = [...all].join('|');
    return { modResults, ...rest };
  });

/**
 * Android 16 turns and resizes apps on tablets even if they ask for "portrait". It stops honouring this property for
 * apps that target Android 17: by then the app needs a layout for wide windows.
 */
const withPortraitTablets = (config) =>
  withAndroidManifest(config, ({ modResults, ...rest }) => {
    const name = 'android.window.PROPERTY_COMPAT_ALLOW_RESTRICTED_RESIZABILITY';
    const application = AndroidConfig.Manifest.getMainApplicationOrThrow(modResults);
    const others = (application.property ?? []).filter(({ $ }) => $['android:name'] !== name);
    application.property = [...others, { $: { 'android:name': name, 'android:value': 'true' } }];
    return { modResults, ...rest };
  });

/**
 * The app has no dark theme. In night mode, Android's default theme would put a dark window behind the dark
 * status icons.
 */
const withLightTheme = (config) =>
  withAndroidStyles(config, ({ modResults, ...rest }) => {
    const theme = modResults.resources.style.find(({ $ }) => $.name === 'AppTheme');
    theme.$.parent = 'Theme.AppCompat.Light.NoActionBar';
    const items = {
      // Some manufacturers force dark mode on light apps.
      'android:forceDarkAllowed': 'false',
      // The theme's own grey would show between the splash and the first screen.
      'android:windowBackground': '@android:color/white',
    };
    theme.item = [
      ...(theme.item ?? []).filter(({ $ }) => !($.name in items)),
      ...Object.entries(items).map(([name, _]) => ({ $: { name }, _ })),
    ];
    return { modResults, ...rest };
  });

const activityClass = 'class MainActivity : ReactActivity() {\n';
const activityMethods = `  // While the JavaScript is still starting, it can't hear of a new link or shortcut, but looks for the first one.
  override fun onNewIntent(intent: Intent) {
    setIntent(intent)
    QuickActionsSingleton.launchAction = ExpoQuickActionsModule.convertShortcutIntent(intent)
    super.onNewIntent(intent)
  }

  // expo-screen-capture always listens for screenshots, and Android would tell the user so at each one.
  override fun registerScreenCaptureCallback(executor: Executor, callback: Activity.ScreenCaptureCallback) {}

`;

const activityStart = '    super.onCreate(null)\n';
const dropOldIntent = `    // Android starts an ended app with its first intent again, which may hold a used link.
    val isFromHistory = (intent.flags and Intent.FLAG_ACTIVITY_LAUNCHED_FROM_HISTORY) != 0
    if (savedInstanceState != null || isFromHistory) setIntent(Intent(Intent.ACTION_MAIN))
`;

const backKey = '  override fun invokeDefaultOnBackPressed() {\n';
const leaveActivityOpen = `      // After a link or a shortcut, Android 12 and later would end the activity. The JavaScript goes on without it,
      // and wouldn't hear of the next shortcut.
      if (moveTaskToBack(true)) return
`;

const activityImports = ['android.os.Build', 'android.os.Bundle'].map((name) => `import ${name}\n`).join('');
const moreImports = [
  'android.app.Activity',
  'android.content.Intent',
  'expo.modules.quickactions.ExpoQuickActionsModule',
  'expo.modules.quickactions.QuickActionsSingleton',
  'java.util.concurrent.Executor',
]
  .map((name) => `import ${name}\n`)
  .join('');

/** What the app's only activity does with links, shortcuts, screenshots and the back key. */
const withActivityBehaviour = (config) =>
  withMainActivity(config, ({ modResults, ...rest }) => {
    const changes = [
      [activityImports, activityImports + moreImports],
      [activityClass, activityClass + activityMethods],
      [activityStart, dropOldIntent + activityStart],
      [backKey, backKey + leaveActivityOpen],
    ];
    for (const [text, replacement] of changes) {
      modResults.contents = replaceOnce(modResults.contents, text, replacement);
    }
    return { modResults, ...rest };
  });

const unusedScripts = ['chinese', 'devanagari', 'japanese', 'korean'];
const withoutUnusedScripts = `
// VINs are printed in Latin letters. The recognition of other scripts would add 16 MB.
configurations.configureEach {
${unusedScripts.map((script) => `    exclude group: 'com.google.mlkit', module: 'text-recognition-${script}'\n`).join('')}}
`;

const withLatinTextOnly = (config) =>
  withAppBuildGradle(config, ({ modResults, ...rest }) => {
    if (!modResults.contents.includes(withoutUnusedScripts)) modResults.contents += withoutUnusedScripts;
    return { modResults, ...rest };
  });

const keychainFile = '    name = KEYCHAIN_DATA,\n';
const startOver = `    corruptionHandler = androidx.datastore.core.handlers.ReplaceFileCorruptionHandler {
      androidx.datastore.preferences.core.emptyPreferences()
    },
`;

/**
 * A damaged keychain file, as after a power cut, would fail every read and write from then on, and the app would never
 * start again. This way the shopper is only signed out. It can go with the first version after 11.0.0 that has a
 * `corruptionHandler`.
 */
const withReplaceableKeychain = withChangedPackage(
  'android',
  'react-native-keychain',
  'android/src/main/java/com/oblador/keychain/DataStorePrefsStorage.kt',
  keychainFile,
  keychainFile + startOver,
);

module.exports = [
  withOutsideApps,
  withOptionalCamera,
  withChangedSettings,
  withPortraitTablets,
  withLightTheme,
  withActivityBehaviour,
  withLatinTextOnly,
  withReplaceableKeychain,
];
