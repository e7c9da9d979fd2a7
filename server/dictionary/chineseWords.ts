/** Other names for what the bank has, above all those of Taiwan. In Simplified script, as the server reads Chinese. */
const OTHER_NAMES: Record<string, string> = {
  便利商店: '便利店',
  便当: '盒饭',
  提款机: '取款机',
  榴梿: '榴莲',
  公车: '公交车',
  冷气: '空调',
  凤梨: '菠萝',
  化妆室: '洗手间',
  卫生间: '洗手间',
  卫生纸: '纸巾',
  国小: '小学',
  塑料袋: '袋子',
  塑胶袋: '袋子',
  外带: '打包',
  幼稚园: '幼儿园',
  影片: '视频',
  捷运: '地铁',
  机车: '摩托车',
  普吉岛: '普吉',
  杀价: '讲价',
  汤匙: '勺子',
  的士: '出租车',
  笔电: '笔记本电脑',
  简讯: '短信',
  网路: '网络',
  结帐: '结账',
  脚踏车: '自行车',
  芭乐: '番石榴',
  药局: '药店',
  虾子: '虾',
  行动电源: '充电宝',
  计程车: '出租车',
  载我: '送我',
  讯息: '信息',
  起司: '奶酪',
  软体: '软件',
  优格: '酸奶',
  饭店: '餐厅',
  饭馆: '餐厅',
};

/** 司机车上 has no 机车 in it, and 勇敢的士兵 no 的士. */
const ANY_NAME = new RegExp(`(?<![司飞手办])(?:${Object.keys(OTHER_NAMES).join('|')})(?![兵气])`, 'g');

/** One takes a vehicle: 搭计程车, 搭捷运, 搭飞机. */
const TAKES = /搭乘?(?=.{0,2}车|捷运|高铁|飞机|船)/g;

/** "我想搭计程车" with the words that the bank has. */
export const readChinese = (text: string): string =>
  text.replace(TAKES, '坐').replace(ANY_NAME, (name) => OTHER_NAMES[name]);
