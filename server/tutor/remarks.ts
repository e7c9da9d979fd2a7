// What Tiko says around the Thai, in several ways, so that no way comes twice in a row. {…} is filled in.
import type { Texts } from './types';

type Remarks = Record<string, Texts[]>;

export const REMARKS = {
  /** Before the Thai for what somebody said in English or Chinese. */
  inThai: [
    ["In Thai, that's:", '用泰语说：'],
    ['Here it is in Thai. Say it aloud once:', '这句话的泰语是这样的，大声说一遍：'],
    ['That goes like this:', '泰语是这么说的：'],
    ['Got it. A Thai would say:', '明白了。泰国人会说：'],
    ['The same in Thai:', '换成泰语就是：'],
    ['Good. This is how it sounds:', '好。听听泰语怎么说：'],
    ["Sure! Here's your line:", '好的！你的台词是：'],
    ['Got you. Next time, say it like this:', '懂了。下次就这么说：'],
  ],
  /** For somebody who said more than the line does. */
  inShort: [
    ['In short:', '简短点可以说：'],
    ['The short version:', '要点用泰语说：'],
    ["There's a short line for that:", '有一句短的：'],
  ],
  exact: [
    ['Perfect!', '完美！'],
    ['Spot on.', '完全正确。'],
    ["That's just how Thais say it.", '泰国人就是这么说的。'],
    ['Great, clear as day.', '漂亮！清清楚楚。'],
    ['Yes! You can use that tomorrow.', '对！明天就能用上。'],
    ['Well said.', '说得好。'],
    ['Exactly right.', '没错，就是这句。'],
    ['Lovely, that sounded natural.', '真棒，说得很自然。'],
  ],
  near: [
    ["Got it! You'll often hear it like this:", '听懂了！平时常听到的是：'],
    ['That works. Another way to say it:', '可以！还能这么说：'],
    ['I know what you mean. This one always works:', '我明白。这句到哪儿都合适：'],
    ['I see. A Thai might say:', '明白。泰国人可能会这么说：'],
    ["Good, people will understand. I'd put it like this:", '好，对方听得懂。换作我会说：'],
  ],
  inLetters: [
    ['Right! In Thai letters:', '对了！用泰文写是：'],
    ["Exactly. And this is how it's written:", '没错。写出来是这样：'],
    ['Very good! In Thai script:', '很好！泰文写作：'],
    ["Yes! Here's how it looks:", '对！看看泰文怎么写：'],
    ['Well done. The spelling is:', '说得好。泰文拼写：'],
  ],
  addPolite: [
    [
      'Men end polite sentences with "kráp", women with "kâ". Tell me which you are, and I\'ll write only yours.',
      '礼貌的句子，男性以「kráp」结尾，女性以「kâ」结尾。告诉我你是男是女，以后我只写你该说的。',
    ],
  ],
  ownEnding: [['Good to know! Your polite ending is "{ending}".', '知道了！你的礼貌词是「{ending}」。']],
  youCouldSay: [
    ['You could say:', '你可以说：'],
    ['Try this one:', '试试这句：'],
    ['If you like, say:', '可以这样回答：'],
    ['One way to put it:', '可以这么说：'],
    ['A good answer:', '这样回答也行：'],
    ['A line for you:', '给你一句：'],
    ['In case you need it:', '用得上的话：'],
  ],
  /** Back to the scene after something else: to Tiko's question, or to what the learner was to say. */
  askedYou: [
    ['And now back to us: "{line}"', '说回刚才：「{line}」'],
    ['Where were we? Ah yes: "{line}"', '刚才说到哪儿了？对了：「{line}」'],
    ['Back to my question: "{line}"', '回到我的问题：「{line}」'],
    ['So, once more: "{line}"', '那我再说一次：「{line}」'],
  ],
  yourTurn: [
    ['And now back to us. It was your turn: "{line}"', '说回刚才，轮到你说：「{line}」'],
    ['Shall we go on? You say: "{line}"', '接着来？该你说：「{line}」'],
    ['Back to our scene. You say: "{line}"', '回到场景里，你来说：「{line}」'],
    ['Your turn again: "{line}"', '轮到你了，台词是：「{line}」'],
  ],
  /** Nothing understood: first the choices, then a line to copy, then on. */
  choices: [
    ["I didn't catch that. Did you mean {choices}?", '这句我没听懂。你想说的是{choices}？'],
    ['That went over my head. Which is closer: {choices}?', '这句把我难住了。哪个更接近：{choices}？'],
    ['Help me out here. Is it {choices}?', '帮帮我，是{choices}吗？'],
  ],
  copyThis: [
    ["Let's make it easy. Just copy this line, or say it aloud:", '简单点，照着这句打，或者大声读出来：'],
    ['No hurry. Take this one and read it aloud:', '不着急。就用这句，大声读一遍：'],
    ["I still don't follow, but here's a line for you:", '我还是没懂，不过给你准备了一句：'],
  ],
  goOn: [
    ["Never mind, I'll say it for you. On we go:", '没关系，我替你说了。继续：'],
    ["Let's leave that and see what happens next:", '先放一放，看看接下来怎么样：'],
    ["We'll get back to that another day. Next:", '这句以后再学。下一步：'],
  ],
  honest: [
    [
      "To be honest, I'm just the small Tiko that comes with this app. Without a language model I only know {scenes} situations and {words} words, but those I know well.",
      '说实话，我只是这个 App 自带的小 Tiko，没有接语言模型，只会 {scenes} 个场景和 {words} 个词，不过这些我很熟。',
    ],
  ],
  unsure: [
    ['Psst, try this:', '那我悄悄告诉你：'],
    ["That's what I'm here for. Take this one:", '有我在呢，用这句：'],
    ["I'd say this:", '换作我会这么说：'],
    ['No problem, borrow my words:', '没问题，借你一句：'],
  ],
  selfDoubt: [
    [
      "You're doing better than you think. There's no hurry here, so try just this:",
      '你比自己想的好多了。这里不用着急，就试这一句：',
    ],
    ["It's hard for everybody at first. Here's a small one:", '刚开始谁都觉得难。来句短的：'],
    ['One small step at a time is enough. Say this twice, aloud:', '一步一步来就好。大声说两遍：'],
  ],
  insult: [
    [
      'Ouch. Thais have a lovely phrase for moments like this, "cool heart":',
      '哎哟。这种时候泰国人有句好话，字面是「心凉一点」：',
    ],
    ["I've been called worse, by a parrot. In Thai you'd hear:", '连鹦鹉都骂过我，没事。泰国人会说：'],
    ["Let's skip that one. This is more useful:", '这个就不教了。这句更值得学：'],
  ],
  laugh: [
    [
      'In Thailand you type 555 for that: five is "hâa", so it reads ha-ha-ha.',
      '泰国人打字笑是「555」：五读作「hâa」，连起来就是哈哈哈。',
    ],
    ['I\'m glad. In Thai you can say "that\'s fun":', '开心就好。泰语可以说「真好玩」：'],
    ["Glad you're having fun!", '你开心就好！'],
  ],
  joke: [
    [
      'Try saying this three times, fast: "New wood doesn\'t burn". Take away the tones, and all you have is "mai mai mai mai":',
      '那就快速说三遍。意思是「新木头不着火」，没有声调就只剩「mai mai mai mai」：',
    ],
    ['My other one is about eggs. Say it as fast as you can:', '还有一句说鸡蛋的，看你能说多快：'],
  ],
  love: [
    [
      "That's sweet, but I'm a program, and married to my dictionary. Save this for somebody with a heartbeat:",
      '嘴真甜，可我是个机器人，早就跟词典过日子了。这句留给有心跳的人吧：',
    ],
    [
      'I bet you say that to all your tutors! Practise it for the right person:',
      '你对每个老师都这么说吧！留给对的人：',
    ],
  ],
  /** "And you?" */
  askedBack: [
    ["And me? I'm a program, so I'm easy. Thanks for asking!", '我呢？我是机器人，怎么都行。谢谢你问！'],
    ['Thanks for asking! Programs have an easy life.', '谢谢关心！机器人的日子很轻松。'],
  ],
  praise: [
    ["Thank you! In Thai you'd answer a compliment like this:", '谢谢！有人用泰语夸你时，就这么回：'],
    ["That's kind! But you're doing the hard part.", '谢谢！不过难的部分都是你在做。'],
    ["I'd blush if I could.", '要是机器人会脸红，我已经红了。'],
  ],
  thanks: [
    ["You're welcome!", '不客气！'],
    ['My pleasure!', '很乐意！'],
    ["Any time. That's what I'm here for.", '随时效劳，我就是干这个的。'],
  ],
  goodNight: [['Good night! And in Thai:', '晚安！用泰语说就是：']],
  bye: [
    ['See you! And in Thai:', '回头见！用泰语说就是：'],
    ["Take care! I'm here whenever you like. One last line:", '保重！我随时都在。最后一句：'],
  ],
  who: [
    [
      "I'm Tiko, a program that practises Thai with you. I'm not a person, and right now I'm not a language model either: I work with rules and a word list on this app's own server. If whoever runs the server connects a real model, I can talk about anything.",
      '我是 Tiko，陪你练泰语的机器人，不是真人。现在还没有接大语言模型，靠的是自带的规则和词库。等有人给我接上真正的模型，我就什么都能聊了。',
    ],
    ['Still Tiko, still a program. But a patient one.', '还是 Tiko，还是个机器人，不过很有耐心。'],
  ],
  whatCanYouDo: [
    [
      'We can play scenes, like {topics}. I can quiz you on your words. You can ask "how do you say …", "what does … mean" or "is this right: …". And if something is too fast, say "slower" or "in English".',
      '一起演场景，比如{topics}。考考你学过的词。你可以问「……怎么说」「……什么意思」「……对吗」。觉得太快，就说「慢一点」或「用中文」。',
    ],
  ],
  hello: [
    ["Good to see you! I'm Tiko.", '你来啦，真好！我是 Tiko。'],
    ['Hello again!', '又见面啦！'],
    ['Hi! Good to see you again.', '嗨！又见到你了。'],
  ],
  howAreYou: [
    ['Very well, thanks for asking! You can answer like this:', '一直很好，谢谢关心！你也可以这么回答：'],
    ["Fine as ever. Programs don't catch colds.", '老样子，很好。机器人不会感冒。'],
  ],
  slower: [
    ['Word by word:', '一个词一个词来：'],
    ['Slowly, bit by bit:', '慢慢来，拆成小块：'],
    ['Here are the pieces:', '拆开看是这样：'],
  ],
  repeat: [
    ['Once more:', '再来一遍：'],
    ['Sure, again:', '好的，再说一次：'],
    ['Here it is again:', '再说一次：'],
  ],
  translate: [
    ['That means:', '意思是：'],
    ['Put simply:', '简单说就是：'],
    ['In other words:', '换句话说：'],
  ],
  howToSay: [
    ['"{typed}" is:', '「{typed}」是：'],
    ['Good question! "{typed}" in Thai:', '问得好！「{typed}」用泰语说：'],
    ['For "{typed}" you say:', '「{typed}」可以这么说：'],
    ['Here you are, "{typed}":', '来，「{typed}」：'],
  ],
  inLine: [
    [
      'I can\'t say just "{typed}", but I know "{meaning}":',
      '「{typed}」本身我没把握，但我会说「{meaning}」：',
    ],
    ['The closest I have for "{typed}" is "{meaning}":', '跟「{typed}」最接近的我有一句，「{meaning}」：'],
  ],
  cannotSay: [
    [
      'I\'m not sure about "{typed}", and I don\'t want to teach you anything wrong.',
      '「{typed}」的泰语我没把握，不想教错你。',
    ],
    [
      'I don\'t know "{typed}" in Thai yet. Try something shorter, or just one word.',
      '「{typed}」我还不会。说短一点，或者只问一个词试试。',
    ],
    [
      'I\'d only be guessing at "{typed}". The dictionary in this app may help.',
      '「{typed}」我只能瞎猜，还是算了。可以查查 App 里的词典。',
    ],
  ],
  means: [
    ['{thai}: "{meaning}"', '{thai}：「{meaning}」'],
    ['{thai}: that is "{meaning}"', '{thai}：就是「{meaning}」'],
    ['{thai}: you say it for "{meaning}"', '{thai}：用来说「{meaning}」'],
  ],
  severalWords: [
    [
      '"{typed}" can be several words. The Thai letters and the tones tell them apart:',
      '「{typed}」可能是好几个词。看泰文、听声调就分得清：',
    ],
  ],
  meaningUnknown: [
    ["I don't know {typed} as a whole.", '{typed} 这个整体我不认识。'],
    ['{typed} is new to me.', '{typed} 我没见过。'],
  ],
  wordGroup: [
    ['Here they are. Say them after me:', '都在这儿，跟我念：'],
    ['Gladly! Listen first, then say them aloud:', '好的！先听，再大声念：'],
  ],
  compare: [['Put side by side:', '放在一起看：']],
  partsKnown: [['But I know some of its words:', '不过里面有几个词我认识：']],
  right: [
    ['Yes, that\'s right. It means "{meaning}"', '对，没问题。意思是：「{meaning}」'],
    ['Right! That is "{meaning}"', '正确！就是：「{meaning}」'],
  ],
  sendSentence: [
    [
      'Gladly! Put your sentence behind the question, like this: "Is this right: ผมชอบแมว"',
      '好呀！把句子连着问题一起发给我，比如：「ผมชอบแมว 对吗」',
    ],
  ],
  soundRight: [
    ["Yes, that's a good Thai sentence.", '对，这是一句正确的泰语。'],
    ['Right, you can say it like that.', '没错，就是这么说。'],
  ],
  almostRight: [
    ['Nearly! I know it like this:', '差一点！我知道的说法是：'],
    ["Compare it with this one, which I'm sure of:", '跟这句比比看，这句我有把握：'],
  ],
  cannotJudge: [
    [
      "I can't judge that one: without a language model I only know the sentences I've learned.",
      '这句我判断不了：没有语言模型，我只认得学过的句子。',
    ],
    ["That one's beyond me, so I won't say right or wrong.", '这句超出我的能力了，我不敢说对错。'],
  ],
  slipQuestion: [
    [
      'Nearly! Questions take the high one, ไหมคะ, not ไหมค่ะ. So:',
      '就差一点：问句结尾用高调，写 ไหมคะ，不写 ไหมค่ะ。应该是：',
    ],
  ],
  slipStatement: [
    [
      "Nearly! Statements take the falling one, as in ดีค่ะ. Without the mark it's for questions. So:",
      '就差一点：陈述句结尾用降调，写 ดีค่ะ。不带声调符号的用在问句里。应该是：',
    ],
  ],
  slipSoft: [["Nearly! It's ไปนะคะ, not ไปนะค่ะ. So:", '就差一点：写 ไปนะคะ，不写 ไปนะค่ะ。应该是：']],
  namedWord: [
    ['Ah, "{meaning}"! In Thai:', '啊，「{meaning}」！泰语是：'],
    ['"{meaning}", I know that one:', '「{meaning}」，这个我会：'],
    ['Did you say "{meaning}"? Here\'s the Thai:', '你说「{meaning}」？泰语是这样：'],
    ['I have a word for "{meaning}":', '「{meaning}」，我有个词：'],
  ],
  /** Of Thai that no rule knows, but each of its words. */
  readWords: [
    ['Word by word I read: "{meaning}".', '我逐字读到的是：「{meaning}」。'],
    ['So: "{meaning}", to say it word by word.', '也就是说，逐字来讲：「{meaning}」。'],
    ['"{meaning}": I can follow that, word by word.', '「{meaning}」，逐字读，我能跟上。'],
  ],
  /** Of Thai that the rules can't follow. */
  caughtWord: [
    [
      'I caught "{thai}", "{meaning}", but not the whole sentence.',
      '我听到了「{thai}」，就是「{meaning}」。整句话我还听不懂。',
    ],
    [
      'Something about "{thai}", "{meaning}"? I missed the rest.',
      '跟「{thai}」（{meaning}）有关？别的我没听懂。',
    ],
    [
      'I know "{thai}", "{meaning}". For the rest I\'d need a language model.',
      '「{thai}」我认识，是「{meaning}」。其余的要有语言模型才行。',
    ],
  ],
  inSentence: [
    ['And in a sentence:', '放进句子里：'],
    ["You'll hear it like this:", '平时会这样听到：'],
    ['For example:', '比如：'],
  ],
  anotherExample: [
    ['Another one:', '再来一个：'],
    ['Here is one more:', '还有一个：'],
    ['Sure:', '没问题：'],
    ['One more like that:', '同一类的：'],
  ],
  understoodThai: [
    ['"{meaning}", and in Thai! I like that.', '你说「{meaning}」，还是用泰语说的，真好！'],
    ['"{meaning}": I understood every word.', '「{meaning}」：每个词我都听懂了。'],
    ['Nice sentence! "{meaning}"', '好句子！「{meaning}」'],
  ],
  /** A free chat needs a next step. */
  offer: [
    ['What do you feel like now: {first}, or {second}?', '接下来想练什么：{first}，还是{second}？'],
    ['Shall we try {first}, or {second}?', '要不要练练{first}？或者{second}？'],
    ["There's more: {first}, for example, or {second}.", '还有别的，比如{first}，或者{second}。'],
    ['How about {first}, or {second}?', '{first}怎么样？或者{second}？'],
    ['Your choice: {first} or {second}?', '你来选：{first}还是{second}？'],
  ],
  lost: [
    ["I didn't understand that one.", '这句我没听懂。'],
    ["That's outside my little world.", '这超出了我的小世界。'],
    ["You've lost me there.", '这下我跟不上了。'],
    ["I don't have an answer to that.", '这个我答不上来。'],
    ["I'm not sure what to say to that.", '这个我不知道怎么接。'],
  ],
  sceneDone: [
    ['And that was {title}, from beginning to end. Well done!', '「{title}」从头到尾都练完了，真棒！'],
    ['Finished! You have your lines for {title} now.', '完成！「{title}」要说的话你都有了。'],
    ["That's it for {title}. Nice work!", '「{title}」就到这里，辛苦啦！'],
  ],
  learned: [
    ['You already know {word} from your lessons.', '{word} 你在课上学过。'],
    ['Look, {word} is one of your words.', '看，{word} 是你学过的词。'],
    ["{word} again! You've learned that one.", '又见到 {word}！这个你学过。'],
  ],
  recording: [
    [
      "Speaking is the best practice! I can't make out the words without a language model, so compare it with this:",
      '开口说就是最好的练习！没有语言模型，我听不出内容，跟这句对比一下吧：',
    ],
    ['Good! Did it sound like this?', '很好！听起来像这句吗？'],
    ['Got your message! Compare it with this:', '收到你的声音了！对比这句：'],
  ],
  recordingAlone: [
    [
      "Got your message, but I can't make out the words without a language model. Type it for me, or say this aloud:",
      '我听到你的声音了，但没有语言模型，听不出内容。打字告诉我，或者大声说这句：',
    ],
  ],
  picture: [
    [
      "A picture! I can't see what's on it without a language model. What is it? You can start like this:",
      '一张图片！没有语言模型，我看不出内容。你来告诉我：这是什么？可以这样开头：',
    ],
    ["Another picture! What's on it? Start like this:", '又一张图片！上面是什么？用泰语这样开头：'],
  ],
  document: [['Here are some words from your document:', '你的文件里有这些词：']],
  emptyDocument: [
    [
      "I can't read any Thai in this document. Type a sentence from it, and we'll look at that.",
      '这个文件里我读不出泰文。打一句里面的话，我们一起看。',
    ],
  ],
  quizDue: [
    [
      'With pleasure! We begin with what is due for you. What does this mean?',
      '好呀！先考你该复习的词。这个是什么意思？',
    ],
  ],
  quizLatest: [
    [
      "No word is due today, well done! Then let's see about those that you learned last. What does this mean?",
      '今天没有要复习的词，真棒！那就考考你最近学的。这个是什么意思？',
    ],
  ],
  quizMore: [
    ['Here are more of your words. What does this mean?', '再考你几个学过的词。这个是什么意思？'],
    ['Good, on we go! What is this?', '好，接着考！这个呢？'],
  ],
  quizNothing: [
    [
      "You haven't learned any words yet that I could ask. Your first lesson waits under Course, or you begin right here:",
      '你还没学过词，我没什么可考的。可以去「课程」上第一课，也可以现在就跟我开始：',
    ],
  ],
  quizRight: [
    ['Right!', '对了！'],
    ['Yes, exactly!', '没错！'],
    ['Correct, well remembered!', '答对了，记得真牢！'],
  ],
  quizNear: [['Nearly!', '差一点！']],
  quizWrong: [
    ['Not quite. This is:', '不太对。它是：'],
    ["No, that's another one. This is:", '不是这个。它是：'],
  ],
  /** For somebody who named another word. */
  quizOther: [
    ['"{typed}" would be {thai}. But this is:', '「{typed}」是 {thai}。而这个是：'],
    ['Not quite, "{typed}" is {thai}. And this is:', '不太对，「{typed}」是 {thai}。这个是：'],
  ],
  quizTold: [
    ['No problem, here it is:', '没关系，它是：'],
    ["That's what practice is for:", '练的就是这个：'],
  ],
  quizSound: [["That's how it sounds! And what does it mean?", '读得对！那它是什么意思呢？']],
  quizNext: [
    ['And this one?', '那这个呢？'],
    ['What does this mean?', '这个是什么意思？'],
  ],
  quizLast: [['And the last one?', '最后一个呢？']],
  /** Back to the open word after something else. */
  quizBack: [
    ['Back to our quiz. What does this mean?', '接着考：这个是什么意思？'],
    ['And now to your word again:', '再看看刚才的词：'],
    ['We still have this one:', '还有这个没答呢：'],
  ],
  quizAll: [
    ['All of them right, great! Shall I ask you some more?', '全对，太棒了！要不要再考几个？'],
    ['Not a single mistake! Some more?', '一个都没错！再来几个？'],
  ],
  quizSome: [
    [
      'That makes {right} of {count}. Shall I ask you some more?',
      '{count} 个答对了 {right} 个。要不要再考几个？',
    ],
  ],
  quizNone: [
    [
      "Those were hard ones. They'll come again in your reviews. Do you want to try others?",
      '这几个有点难，复习时还会再见到。要不要换几个试试？',
    ],
  ],
  quizStopped: [["All right, that's enough for now.", '好，那就先考到这里。']],
  number: [
    ['{typed} is:', '{typed} 是：'],
    ['{typed} in Thai:', '{typed} 用泰语说：'],
  ],
} satisfies Remarks;

export type RemarkName = keyof typeof REMARKS;
