/** The prepared recordings of letters and vowels: what is said, and the name of its file. */

type Clip = [text: string, file: string];

/** How each letter is called. */
// prettier-ignore
const CONSONANT_CLIPS: readonly Clip[] = [
  ['กอ ไก่', '12741ed0bef97609b671cd7d2384e981d46d055d220b466cdd49feac7e6e8d9b'],
  ['ขอ ไข่', 'c8b6a8640ad3d4dc996357a0182d345e709182734c88f4f9d7cf71624f3f3eeb'],
  ['คอ ควาย', '2291f172354537dd9ebb9a86241b8816e74cf16b5771d64e64d8389f9cbe8979'],
  ['ฆอ ระฆัง', '77515c9ea724ef2d33563dc5b5706678091402e465742758fe2933f6ac7b1e49'],
  ['งอ งู', '8cf0b2a071dfaafeab52983490b1182bf89bdf95394856c7411c430cbe14702b'],
  ['จอ จาน', 'ee81a0c6c85e196095f21f11cecf76b029ba23768c4de5de354578501e7f6ae2'],
  ['ฉอ ฉิ่ง', '2d0a01c91ae60e5020be3598fda0bb781c49f0cc96c51f736698126c34ceae72'],
  ['ชอ ช้าง', '0b394d5e2c6392c49653c183882b74416d0a66fc3ac2959606aa4af148f28c55'],
  ['ซอ โซ่', '2605a316c5708d953c84b0f7841253a517b9c54cd01da89ddcdf7cbd89c77a8a'],
  ['ฌอ เฌอ', 'ca6801064c282cb65b9e15f1e76e45369136ed17133935e8f93a249a85d7dbe2'],
  ['ญอ หญิง', 'c674018cf93581ae7612159a40ad56854a10a8bf2ffb240ec1e50fc879549b83'],
  ['ฎอ ชฎา', 'd68c38544348d986ab655094f80e776fa4773fea45525ecb39e999ee7cb10d98'],
  ['ฏอ ปฏัก', '733c0b08c975786628322ce7b67885a6c7ca906e0d54b97d78d784a93f60b0b4'],
  ['ฐอ ฐาน', '8a98ecdb720b0422a9fcfc96fa0d4cf6d92cd9b2278aa5ecce0408e32c4d04b0'],
  ['ฑอ มณโฑ', '26f6e1c27f0aa00db36c5d10700118552ec8b59266cbbc8d8dc9aed09e3e1cdf'],
  ['ฒอ ผู้เฒ่า', '5ad1fd821e8aa49fb8c7f73f97662a4777c7ce69980b9ac75fdec5051910e98e'],
  ['ณอ เณร', 'a95bba8a695ab8305113ae2a9f59ca381d0dad21ad67a74c9e4a4b119b8fecd3'],
  ['ดอ เด็ก', 'bdf310d84d790e3374a36773c6f777626fb4b9ca4cbde0680a4f0b5248c2b162'],
  ['ตอ เต่า', 'a4579f8fa7bd0b4da97533c1a32da534b8b1428d562c3569a299fa37ab606c15'],
  ['ถอ ถุง', '2ba7a3e4d4076c4495fef6c8d4b3ef9f8c7bfb08636be457e7447da1ccafb37c'],
  ['ทอ ทหาร', '8523ca1943b9d83d079ec1c53961d9e9a71a2a4c8d3c9448d3f5201cfda72477'],
  ['ธอ ธง', '7ee1d8ce0d016d23ab267a3ccfa3b241c5f9b34895746c571253e08aebbdd47c'],
  ['นอ หนู', '2126bf88428a5d84260711d2cb4d14903f855f03fbe0f94da37c4dfdc4461ffc'],
  ['บอ ใบไม้', '68bf03fa8ab42ba36b679356a6d8a6362b4117557652b5151444327db85ab448'],
  ['ปอ ปลา', '4c50a617b09a18b91246688abbc572449fc5e9e7d4f7faca1f3cb72d7fcf5939'],
  ['ผอ ผึ้ง', 'eb6f1e79227b0fd26a49b28a9a7178116ade2ee7f1654fa5d5e8638abcaab08f'],
  ['ฝอ ฝา', 'dcef37dfb9350ad5794fe281ca1bbe7232aec722b5545d9c5b435acd1571183c'],
  ['พอ พาน', '3f35021d3743fe830556e4c195fce2947535bac1e0bb3e05ab96689ac7e9cc00'],
  ['ฟอ ฟัน', '22ae1e374550f7986ec678724a75d3518634496e3c667eedd069b00cd1496ee4'],
  ['ภอ สำเภา', '82f9a169b79e318b876acf261dbf4e14eae6466669e9071ec785732ac8dfbef2'],
  ['มอ ม้า', 'd0227dd02b5d3e9cc55e4c8cb17638a32493d839ee7717154a1c561d142c776f'],
  ['ยอ ยักษ์', 'df8d5239c7403159bef9e1869bf37a3cebcc9873b4eb15247046c3deec74433f'],
  ['รอ เรือ', 'bcb02885d34159542ed15c8c7decbfab0d654bd6df011c49e019736a1e90d54e'],
  ['ลอ ลิง', '049002e36d0400d273439fa0e30aeb9b3ae0e1ef9048c08b0da57f517550c542'],
  ['วอ แหวน', '1e7a1e8a9dae3b5b77d143e893924dd3fbb748f0af492640f92a02213713d5b4'],
  ['ศอ ศาลา', '2caa583dd58e12d8d4d4eb170e056a8873c45bf89495cb5b53ba661d6f43ef32'],
  ['ษอ ฤๅษี', '7ee8d3a5e1f0e814b691bac77dbc07375c3cc652307b2bd8d7c65f8d1675ccbf'],
  ['สอ เสือ', '4182d91a24a0061d851997fb62600f945f3c16b2bab0cfdbb6264e42b49ef197'],
  ['หอ หีบ', 'a24b8bde7158349a28984c74fdbe5399be600ccaecf5fe400a2c6ca7570ddcd5'],
  ['ฬอ จุฬา', '4323d629e0ccb27d16e6f50fa936825f2f422ea593b4b2eadd3678d7baf117cc'],
  ['ออ อ่าง', '8b11d2200cfaa87e3e148e201145c036f1be33e96d24f1ea9dd4631354ecd9d7'],
  ['ฮอ นกฮูก', '97d5cbc17499dfd3d8a8258dcbe2a360ccceb9083db3959a02627665805cb4aa'],
];

/** The vowels on their carrier. */
// prettier-ignore
const VOWEL_CLIPS: readonly Clip[] = [
  ['ใอ', 'af3305dae0d407d7024a9e30587af2074eb6b4b31b6651615647a646b139da40'],
  ['ไอ', 'a4384696a65d930d22611d0e4b8fa03c5e1fabc723fb2e417c6892798bad09c8'],
  ['อำ', '7ee2e77426317f3866dab4a4a814df7fbdc7ce87a541a62ae5951da0448836f3'],
  ['เอา', '15bcd448442b261917ab1d2852ab0d7828c08025f306f40079b4d79653d5b9e5'],
  ['เอีย', '79188e767c06096ab3ef9f093c83eed3fda73241aed6e808c2597592b861f8c8'],
  ['เอียะ', '394db9f1e6b3f6b5d02053ca146e652163b9bbf9af67ed1d37343f2e07a7cf27'],
  ['อัว', '86fe036b3d76790a4b7fba63a650a0e34078feb87973ff7b1e0be8a269cf0197'],
  ['อัวะ', 'cca2d061a33b55627452cdde9f88d062e519f9eeb469185fefed5e3ce97cc21e'],
  ['เอือ', '0242d0d262cac950ddeba6e90f07ebd5cc38934b9b8664e3b918a0148ed990dc'],
  ['เอือะ', '6f658b2054121a56ea39fd88468d555be8695a371b9453826b4ce6cf5840e5cb'],
  ['อา', 'bd194a62bff6496f5559276515f1ac8a1a8adba0607eea8888f1ed569e70ee33'],
  ['เอ', '44fe39111aa69896e864c8dc3a8b1a64089d19672193a9e7bcc825c139ad6ad6'],
  ['อี', '5d50e40c0db9ce1daa11d3f5a4186212bda2f5c67277e92241b1a246649efdce'],
  ['โอ', '9222e457c826d7fff764ccefd42b459d1d60279ec0a8a37631d13df13cd53cb9'],
  ['อู', '175499f844e0ff0416f1cb0876addece6985c76a7ba6857b3abf1dba0bdb0c4f'],
  ['ออ', '40c607ead57e011ac8c46fb1326b35fbb492bca8568b6a5da332958cd8dcdb12'],
  ['เออ', 'fa9bc6a2c9b6bf687a7a99ea93722c1d7b269deb7e7568db67c01f33aab7a199'],
  ['แอ', '97718392662c13ce27cc36510d9e65717dc6dcbb5aeab38c0ea62a814441d5ff'],
  ['อื', '0f356f9bd9a1bea407489a836167dfc94c323dd719339e6c3496a50ff54334e5'],
  ['อะ', 'd99ee285489f4e001ef767f56e4cd660657290822a1e2cafe62295cfe3888d8c'],
  ['เอะ', '23b8e70d7c21fa878ed56338a4e5202c36b04af10b9241b3bd280c851fa71fbd'],
  ['อิ', '0f45105ccbef7be3e1cb930fe4ce5d45283e21e0c5129e06e806b97cc6a89624'],
  ['โอะ', 'c1ae6163e9e236d4808c74b32cda312398eac8655aa4dfca5a8b7785809ac3e1'],
  ['อุ', '550ad9cd7d3126393a16961b3378075d4325e2b4aa78879498319fdbd2bcbd1c'],
  ['เอาะ', 'de2aa76a62f85289adde903f8634c42340f23402256283bc1f208d7f4919b26c'],
  ['เออะ', '412a4fc4227bea9360b84e94b23b531b8eb57f720bc383d684730249384afd16'],
  ['แอะ', '4572b5f74f35c6082556c45fba62ff1100fbe9442b50fc98fd2f22215313cf66'],
  ['อึ', '8defb743f8f3a39597d07b9a4b3213f61962a2cb6eb16bbceea4490c5eb3c02f'],
  ['ฦ', 'b43d6386db0b5d7f830a4433a98c58dbc3368068468f905b42fec9794d53457a'],
  ['ฦๅ', '91c32beba115c968eb59f3113790c46584d11bb6794e545a563d968d459435ab'],
  ['ฤ', '08ce5b7c8b59075eca5586e6fca7fcc8b0356dba3a04457daed7971c77fad9d0'],
  ['ฤๅ', '97e05d66e98ed0e55e56610c08fa410d5dc31ca98eb0b2a5c721aeaeaa05fe3c'],
];

interface GrammarAudioEntry {
  text: string;
  /** Its path on the media origin. */
  cdnKey: string;
}

export interface GrammarAudioManifest {
  generatedAt: string;
  /** The voice. */
  provider: string;
  consonants: ReadonlyMap<string, GrammarAudioEntry>;
  vowels: ReadonlyMap<string, GrammarAudioEntry>;
}

function entriesOf(clips: readonly Clip[], folder: string): GrammarAudioManifest['consonants'] {
  return new Map(
    clips.map(([text, file]) => [text, { text, cdnKey: `thai/prod/audio/grammar/${folder}/${file}.mp3` }]),
  );
}

export const GRAMMAR_AUDIO_MANIFEST: GrammarAudioManifest = {
  generatedAt: '2027-01-01T00:00:00.000Z',
  provider: 'local',
  consonants: entriesOf(CONSONANT_CLIPS, 'consonants'),
  vowels: entriesOf(VOWEL_CLIPS, 'vowels'),
};
