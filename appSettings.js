// The settings of src/platform/settings/types.ts, each read from the environment variable of its name in capitals:
// appRegion from APP_REGION. Phone builds take them along (app.config.js); on the web the server writes them into the page.
const { existsSync, readFileSync } = require('node:fs');
const path = require('node:path');

const NAMES = [
  'appRegion',
  'baseUrl',
  'apiUrl',
  'webUrl',
  'releaseChannel',
  'signingKey',
  'publicMediaOrigin',
  'r2PublicUrl',
  'courseV3AssetEnv',
  'vercelEnv',
  'analyticsKey',
  'analyticsHost',
  'remoteLogUrl',
  'supportEmail',
  'slsProject',
  'slsEndpoint',
  'slsLogStore',
  'googleIosClientId',
  'googleWebClientId',
  'wechatUniversalLink',
  'wechatAppId',
  'xpEventStart',
  'xpEventEnd',
  'globalSiteUrl',
  'cnSiteUrl',
  'cnCompanyName',
  'cnDomain',
  'cnPrivacyEmail',
  'cnAddress',
  'cnIcpNumber',
  'cnIcpUrl',
  'cnAppFilingNumber',
  'cnPoliceNumber',
  'cnPoliceCode',
  'cnPoliceUrl',
  'storeBuild',
  'contactWechatId',
  'contactXiaohongshuUrl',
  'phoneSignUpEmailDomain',
  'wechatSignUpEmailDomain',
  'appleSignUpEmailDomain',
  'productionServerUrl',
  'stagingServerUrl',
];

function settingsFromEnvironment(env = process.env) {
  const settings = env.CAP_USE_CUSTOM_GALLERY === 'true' ? { capUseCustomGallery: true } : {};
  for (const name of NAMES) {
    const value = env[name.replace(/[A-Z]/g, (letter) => `_${letter}`).toUpperCase()];
    if (value) settings[name] = value;
  }
  // The first start of the local server makes a key; phone builds of the same machine share it.
  const madeKey = path.resolve(__dirname, env.DATA_DIR || '.data', 'signing-key');
  if (!settings.signingKey && existsSync(madeKey)) settings.signingKey = readFileSync(madeKey, 'utf8').trim();
  return settings;
}

module.exports = { settingsFromEnvironment };
