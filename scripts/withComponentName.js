const { withAppDelegate, withMainActivity } = require('expo/config-plugins');

// The generated projects start a component named "main"; ours is registered under the app's own name.
const rename = (project) => {
  if (!project.modResults.contents.includes('"main"'))
    throw new Error('The generated project starts no component named "main"');
  project.modResults.contents = project.modResults.contents.replace('"main"', '"tarvion"');
  return project;
};

module.exports = (config) => withAppDelegate(withMainActivity(config, rename), rename);
