import {
  assembleThai,
  conceptChoice,
  dialogue,
  dialogueReply,
  lesson,
  meaningToThai,
  reading,
  sentenceCloze,
  sentenceToMeaning,
  snowball,
  speakOwnSentences,
  wordBoundary,
} from '../compose';
import { plasGrandma as grandma, tom } from '../people';

export default lesson(
  ["Grandma's treasure", '外婆的宝贝'],
  [
    dialogue(["Pla's grandma has a secret", '小鱼的外婆有个秘密'], { grandma, tom }, [
      [
        'grandma',
        'ยายมีหีบเก่า ในหีบมีของดีมาก',
        'I have an old chest with something very good in it.',
        '外婆有个旧箱子，里面有很好的东西。',
      ],
      ['tom', 'หีบอยู่ที่ไหนครับ', 'Where is it?', '箱子在哪里？'],
      ['grandma', 'อยู่ใต้ต้นส้ม ข้างวัด', 'Under an orange tree, beside the temple.', '在寺庙旁边的橘子树下。'],
      ['tom', 'ผมไปก่อนนะครับ', "I'm off!", '我先走了！'],
      ['grandma', 'อ่านนี่ก่อน ระวังผึ้งนะ', 'Read this first. And mind the bees!', '先看看这个。当心蜜蜂哦！'],
    ]),
    reading(
      ["Grandma's note", '外婆的纸条'],
      [
        'ออกจากบ้าน ข้ามนา แล้วขึ้นไปข้างวัด มีต้นส้มสองต้น ต้นแรกสวยมาก แต่มีผึ้ง อย่าเข้าใกล้ อีกต้นแห้งแล้ว หีบอยู่ใต้ต้นนั้น',
        "Leave the house, cross the rice field, and go up beside the temple. There are two orange trees. The first one is very beautiful, but there are bees: don't go near. The other one has dried up. The chest is under that one.",
        '出门，穿过稻田，往上走到寺庙旁边。那里有两棵橘子树。第一棵很美，可是有蜜蜂，别靠近。另一棵已经枯了。箱子就在那棵下面。',
      ],
      [
        conceptChoice(
          ['Which tree does Tom have to go to?', '汤姆该去哪棵树？'],
          ['The dry one', '枯了的那棵'],
          [
            ['The beautiful one', '很美的那棵'],
            ['The one in the rice field', '稻田里的那棵'],
          ],
        ),
        conceptChoice(
          ['What does he have to cross on the way?', '路上他要穿过什么？'],
          ['The rice field', '稻田'],
          [
            ['The temple', '寺庙'],
            ['The river', '河'],
          ],
        ),
      ],
    ),
    meaningToThai('ผึ้ง', ['ขึ้น', 'แห้ง'], {
      ask: [
        'Tom read only as far as "very beautiful". Who is waiting for him there?',
        '汤姆只看到“很美”就跑了。谁在那里等他？',
      ],
    }),
    conceptChoice(
      ['He runs, falls, and phones Pla. What hurts?', '他撒腿就跑，摔了一跤，给小鱼打电话。他哪里疼？'],
      ['His knee', '膝盖'],
      [
        ['His ear', '耳朵'],
        ['His arm', '胳膊'],
      ],
      ['ปวดเข่ามากครับ', 'My knee hurts a lot.', '膝盖很疼。'],
    ),
    sentenceToMeaning(
      ['ส่งส้มให้ยายหน่อยนะ', 'Please send Grandma some oranges.', '给外婆送点橘子来吧。'],
      [
        ['Grandma is sending you some oranges.', '外婆给你送橘子来了。'],
        ['Please send Grandma the chest.', '把箱子给外婆送来吧。'],
      ],
      {
        hint: [
          'ส่ง … ให้ is "send to somebody". หน่อยนะ makes a friendly request of it.',
          'ส่ง……ให้ 是“送给某人、寄给某人”；加上 หน่อยนะ，就是客气的请求。',
        ],
        ask: [
          'At last! In the chest lies nothing but another note. What does it say?',
          '终于找到了！可箱子里只有另一张纸条。写的是什么？',
        ],
      },
    ),
    conceptChoice(
      ['So what was Grandma after?', '原来外婆想要什么？'],
      ['Somebody to fetch her oranges', '有人帮她摘橘子'],
      [
        ['Her old chest', '她的旧箱子'],
        ['News from the temple', '寺庙的消息'],
      ],
    ),
    dialogueReply(
      ['ไปต้นแรกใช่ไหม', 'You went to the first tree, right?', '你去了第一棵树，对吧？'],
      'female',
      ['ใช่ครับ ต้นนั้นสวยกว่า', 'Yes. It was prettier.', '对，那棵更好看。'],
      [
        ['ไม่ใช่ครับ ผมไม่ชอบส้ม', "No, I don't like oranges.", '不对，我不喜欢橘子。'],
        ['ใช่ครับ ต้นนั้นแห้งแล้ว', 'Yes. It had dried up.', '对，那棵枯了。'],
      ],
      {
        ask: [
          'Grandma sees his knee and laughs. Tom confesses. What does he say?',
          '外婆看见他的膝盖，笑了。汤姆承认了，他怎么说？',
        ],
      },
    ),
    sentenceCloze(['ข้ามนาไปที่วัด', 'Cross the rice field to the temple.', '穿过稻田到寺庙去。'], 'ข้าม', [
      'ข้าง',
      'ข่าว',
    ]),
    assembleThai(['ส่งข่าวให้แม่ด้วยนะ', 'Send your mum some news, too.', '也给妈妈捎个信哦。'], ['ส้ม'], {
      hint: ['ส่ง is "send", ข่าว is "news".', 'ส่ง 是“寄、送”，ข่าว 是“消息”。'],
    }),
    snowball(
      'map',
      ['Now hide something yourself, and write the way.', '现在你来藏一样东西，把路写下来。'],
      ['ออกจากบ้าน', 'Leave the house', '出门'],
      [
        {
          after: [
            ['ข้ามนา', 'cross the rice field', '穿过稻田'],
            ['ขึ้นรถ', 'get on the bus', '上车'],
            ['ขี่ม้า', 'ride a horse', '骑马'],
          ],
          ask: ['And then?', '然后呢？'],
        },
        {
          after: [
            ['ไปที่วัด', 'to the temple', '到寺庙'],
            ['ไปที่ตลาด', 'to the market', '到市场'],
          ],
          ask: ['Where to?', '到哪里？'],
        },
        {
          after: [
            ['ดูใต้ต้นส้ม', 'look under the orange tree', '看看橘子树下'],
            ['ดูข้างประตู', 'look beside the door', '看看门边'],
            ['ดูในหีบ', 'look into the chest', '看看箱子里'],
          ],
          ask: ['Where is it?', '在哪里？'],
        },
      ],
    ),
    speakOwnSentences([{ trainerId: 'map' }], { ask: ['Read the way aloud', '大声读出这条路线'] }),
    wordBoundary('อย่าลืมส้มของยาย', {
      ask: [
        'Inside the lid of the chest stands one more line. Where does a new word begin?',
        '箱盖里面还有一行字。词与词在哪里分开？',
      ],
    }),
  ],
);
