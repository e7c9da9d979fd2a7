// For phone builds that speak to a local server without encryption: Android refuses such addresses in finished apps.
// iPhones allow them in the local network.
const { withAndroidManifest } = require('expo/config-plugins');

module.exports = (config) =>
  withAndroidManifest(config, (change) => {
    change.modResults.manifest.application[0].$['android:usesCleartextTraffic'] = 'true';
    return change;
  });
