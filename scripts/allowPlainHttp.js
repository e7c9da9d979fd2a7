// For phone builds that speak to a local server without encryption: Android refuses such addresses in finished apps.
// iPhones allow them in the local network, once their owner has agreed to this text.
const { withAndroidManifest, withInfoPlist } = require('expo/config-plugins');

const { en: reasons } = require('./permissionTexts');

module.exports = (config) => {
  const forIphones = withInfoPlist(config, (change) => {
    change.modResults.NSLocalNetworkUsageDescription = reasons.NSLocalNetworkUsageDescription;
    return change;
  });
  return withAndroidManifest(forIphones, (change) => {
    change.modResults.manifest.application[0].$['android:usesCleartextTraffic'] = 'true';
    return change;
  });
};
