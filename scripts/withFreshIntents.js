const { AndroidConfig, withMainActivity } = require('expo/config-plugins');

const { addImports, appendContentsInsideDeclarationBlock } = AndroidConfig.CodeMod;

const CREATION = 'super.onCreate(null)';

// After Android has ended the app, it begins by handing over what has started it before, as if it were pressed again.
const FORGET_FORMER = `if (savedInstanceState != null || (intent.flags and Intent.FLAG_ACTIVITY_LAUNCHED_FROM_HISTORY) != 0) {
      setIntent(Intent(Intent.ACTION_MAIN))
    }
    `;

// What is pressed now comes right after that, and the script, which is not there yet, will ask for it.
const KEEP_LATEST = `
  override fun onNewIntent(intent: Intent) {
    setIntent(intent)
    super.onNewIntent(intent)
  }
`;

const change = (project) => {
  const { contents } = project.modResults;
  if (!contents.includes(CREATION)) throw new Error('The generated activity is created in another way');
  const withImport = addImports(contents, ['android.content.Intent'], false);
  const withCreation = withImport.replace(CREATION, FORGET_FORMER + CREATION);
  project.modResults.contents = appendContentsInsideDeclarationBlock(withCreation, 'class MainActivity', KEEP_LATEST);
  return project;
};

/** A pressed link or notification opens its own page, also when the app has to start for it. */
module.exports = (config) => withMainActivity(config, change);
