const { mkdirSync, writeFileSync } = require('node:fs');
const path = require('node:path');
const { AndroidConfig, withAndroidManifest, withDangerousMod } = require('expo/config-plugins');

const NAME = 'network_security_config';

const allow = (rule) => `<?xml version="1.0" encoding="utf-8"?>
<network-security-config>
  ${rule}
</network-security-config>
`;

const DEVICE_ALONE = allow(
  '<domain-config cleartextTrafficPermitted="true"><domain>127.0.0.1</domain></domain-config>',
);
/** The bundler and the local platform have no certificates. */
const EVERYWHERE = allow('<base-config cleartextTrafficPermitted="true" />');

const RULES = { main: DEVICE_ALONE, debug: EVERYWHERE, debugOptimized: EVERYWHERE };

const writeRules = (project) => {
  for (const [build, rules] of Object.entries(RULES)) {
    const folder = path.join(project.modRequest.platformProjectRoot, 'app/src', build, 'res/xml');
    mkdirSync(folder, { recursive: true });
    writeFileSync(path.join(folder, `${NAME}.xml`), rules);
  }
  return project;
};

const nameRules = (project) => {
  const { $: settings } = AndroidConfig.Manifest.getMainApplicationOrThrow(project.modResults);
  settings['android:networkSecurityConfig'] = `@xml/${NAME}`;
  return project;
};

// Android forbids connections without encryption, also to the server that the app itself runs on the device.
module.exports = (config) => withDangerousMod(withAndroidManifest(config, nameRules), ['android', writeRules]);
