// Why the app asks for a permission, by Info.plist's names, in each of its languages.
module.exports = {
  en: {
    NSCameraUsageDescription:
      'Velmarion reads Thai text and names objects that you photograph, and sends your tutor the photos that you take for it.',
    NSMicrophoneUsageDescription:
      'Velmarion records your voice when you practise speaking, to tell you how it sounds.',
    NSPhotoLibraryUsageDescription:
      'Velmarion reads Thai text and names objects in photos that you pick, and sends your tutor those that you attach.',
    NSLocalNetworkUsageDescription: 'Velmarion speaks to its server in your network.',
  },
  'zh-Hans': {
    NSCameraUsageDescription: 'Velmarion 会识别你拍下的泰文和物品，并把你在聊天中拍的照片发给 Tiko。',
    NSMicrophoneUsageDescription: '练习口语时，Velmarion 会录下你的声音，告诉你说得怎么样。',
    NSPhotoLibraryUsageDescription:
      'Velmarion 会识别你所选照片里的泰文和物品，并把你在聊天中添加的照片发给 Tiko。',
    NSLocalNetworkUsageDescription: 'Velmarion 需要连接你所在网络中的服务器。',
  },
  'zh-Hant': {
    NSCameraUsageDescription: 'Velmarion 會識別你拍下的泰文和物品，並把你在聊天中拍的照片傳給 Tiko。',
    NSMicrophoneUsageDescription: '練習口語時，Velmarion 會錄下你的聲音，告訴你說得怎麼樣。',
    NSPhotoLibraryUsageDescription:
      'Velmarion 會識別你所選照片裡的泰文和物品，並把你在聊天中加入的照片傳給 Tiko。',
    NSLocalNetworkUsageDescription: 'Velmarion 需要連接你所在網路中的伺服器。',
  },
};
