import AppWindow from 'lucide-react-native/icons/app-window';
import ArchiveArrowUp from 'lucide-react-native/icons/archive-arrow-up';
import ArrowDown from 'lucide-react-native/icons/arrow-down';
import ArrowLeft from 'lucide-react-native/icons/arrow-left';
import ArrowLeftRight from 'lucide-react-native/icons/arrow-left-right';
import ArrowRight from 'lucide-react-native/icons/arrow-right';
import ArrowRightLeft from 'lucide-react-native/icons/arrow-right-left';
import ArrowUp from 'lucide-react-native/icons/arrow-up';
import AudioWaveform from 'lucide-react-native/icons/audio-waveform';
import Award from 'lucide-react-native/icons/award';
import BadgeCheck from 'lucide-react-native/icons/badge-check';
import BadgeExclamationPoint from 'lucide-react-native/icons/badge-exclamation-point';
import Bell from 'lucide-react-native/icons/bell';
import Book from 'lucide-react-native/icons/book';
import BookBookmark from 'lucide-react-native/icons/book-bookmark';
import BookOpen from 'lucide-react-native/icons/book-open';
import BookOpenText from 'lucide-react-native/icons/book-open-text';
import Bookmark from 'lucide-react-native/icons/bookmark';
import BookmarkMinus from 'lucide-react-native/icons/bookmark-minus';
import BookmarkPlus from 'lucide-react-native/icons/bookmark-plus';
import Bot from 'lucide-react-native/icons/bot';
import Brain from 'lucide-react-native/icons/brain';
import Bug from 'lucide-react-native/icons/bug';
import BuildingComplex from 'lucide-react-native/icons/building-complex';
import Calendar from 'lucide-react-native/icons/calendar';
import CalendarClock from 'lucide-react-native/icons/calendar-clock';
import Camera from 'lucide-react-native/icons/camera';
import CameraOff from 'lucide-react-native/icons/camera-off';
import CarTaxiFront from 'lucide-react-native/icons/car-taxi-front';
import CaseSensitive from 'lucide-react-native/icons/case-sensitive';
import ChartColumn from 'lucide-react-native/icons/chart-column';
import ChartLine from 'lucide-react-native/icons/chart-line';
import Check from 'lucide-react-native/icons/check';
import ChevronDown from 'lucide-react-native/icons/chevron-down';
import ChevronLeft from 'lucide-react-native/icons/chevron-left';
import ChevronRight from 'lucide-react-native/icons/chevron-right';
import ChevronUp from 'lucide-react-native/icons/chevron-up';
import Circle from 'lucide-react-native/icons/circle';
import CircleCheck from 'lucide-react-native/icons/circle-check';
import CircleExclamationPoint from 'lucide-react-native/icons/circle-exclamation-point';
import CircleFadingArrowUp from 'lucide-react-native/icons/circle-fading-arrow-up';
import CirclePause from 'lucide-react-native/icons/circle-pause';
import CirclePlay from 'lucide-react-native/icons/circle-play';
import CirclePlus from 'lucide-react-native/icons/circle-plus';
import CircleQuestionMark from 'lucide-react-native/icons/circle-question-mark';
import CircleX from 'lucide-react-native/icons/circle-x';
import Clock from 'lucide-react-native/icons/clock';
import CloudOff from 'lucide-react-native/icons/cloud-off';
import CloudUpload from 'lucide-react-native/icons/cloud-upload';
import Code from 'lucide-react-native/icons/code';
import Coffee from 'lucide-react-native/icons/coffee';
import Compass from 'lucide-react-native/icons/compass';
import Construction from 'lucide-react-native/icons/construction';
import Copy from 'lucide-react-native/icons/copy';
import CreditCard from 'lucide-react-native/icons/credit-card';
import Download from 'lucide-react-native/icons/download';
import Earth from 'lucide-react-native/icons/earth';
import EighthNotes from 'lucide-react-native/icons/eighth-notes';
import Ellipsis from 'lucide-react-native/icons/ellipsis';
import EllipsisVertical from 'lucide-react-native/icons/ellipsis-vertical';
import ExclamationMark from 'lucide-react-native/icons/exclamation-mark';
import Eye from 'lucide-react-native/icons/eye';
import EyeOff from 'lucide-react-native/icons/eye-off';
import FaceSlightlyFrowning from 'lucide-react-native/icons/face-slightly-frowning';
import FaceSlightlySmiling from 'lucide-react-native/icons/face-slightly-smiling';
import FileInput from 'lucide-react-native/icons/file-input';
import FileQuestionMark from 'lucide-react-native/icons/file-question-mark';
import FileText from 'lucide-react-native/icons/file-text';
import FileType from 'lucide-react-native/icons/file-type';
import Flag from 'lucide-react-native/icons/flag';
import Flame from 'lucide-react-native/icons/flame';
import Folder from 'lucide-react-native/icons/folder';
import FolderHeart from 'lucide-react-native/icons/folder-heart';
import FolderOpen from 'lucide-react-native/icons/folder-open';
import Gem from 'lucide-react-native/icons/gem';
import Gift from 'lucide-react-native/icons/gift';
import Globe from 'lucide-react-native/icons/globe';
import Hand from 'lucide-react-native/icons/hand';
import Headphones from 'lucide-react-native/icons/headphones';
import Heart from 'lucide-react-native/icons/heart';
import Hourglass from 'lucide-react-native/icons/hourglass';
import House from 'lucide-react-native/icons/house';
import ImageGlyph from 'lucide-react-native/icons/image';
import ImagePlus from 'lucide-react-native/icons/image-plus';
import Inbox from 'lucide-react-native/icons/inbox';
import InfinityGlyph from 'lucide-react-native/icons/infinity';
import Info from 'lucide-react-native/icons/info';
import Key from 'lucide-react-native/icons/key';
import Keyboard from 'lucide-react-native/icons/keyboard';
import Languages from 'lucide-react-native/icons/languages';
import LayoutGrid from 'lucide-react-native/icons/layout-grid';
import Library from 'lucide-react-native/icons/library';
import Lightbulb from 'lucide-react-native/icons/lightbulb';
import Link from 'lucide-react-native/icons/link';
import List from 'lucide-react-native/icons/list';
import LoaderCircle from 'lucide-react-native/icons/loader-circle';
import Lock from 'lucide-react-native/icons/lock';
import LogOut from 'lucide-react-native/icons/log-out';
import Mail from 'lucide-react-native/icons/mail';
import MapPin from 'lucide-react-native/icons/map-pin';
import Medal from 'lucide-react-native/icons/medal';
import Menu from 'lucide-react-native/icons/menu';
import MessageCircle from 'lucide-react-native/icons/message-circle';
import MessageSquareMore from 'lucide-react-native/icons/message-square-more';
import MessageSquareText from 'lucide-react-native/icons/message-square-text';
import Mic from 'lucide-react-native/icons/mic';
import MicOff from 'lucide-react-native/icons/mic-off';
import Minus from 'lucide-react-native/icons/minus';
import Moon from 'lucide-react-native/icons/moon';
import Move from 'lucide-react-native/icons/move';
import MoveLeft from 'lucide-react-native/icons/move-left';
import Newspaper from 'lucide-react-native/icons/newspaper';
import NotebookPen from 'lucide-react-native/icons/notebook-pen';
import Palette from 'lucide-react-native/icons/palette';
import PanelLeft from 'lucide-react-native/icons/panel-left';
import Paperclip from 'lucide-react-native/icons/paperclip';
import Pause from 'lucide-react-native/icons/pause';
import Pencil from 'lucide-react-native/icons/pencil';
import Play from 'lucide-react-native/icons/play';
import Plus from 'lucide-react-native/icons/plus';
import Pointer from 'lucide-react-native/icons/pointer';
import Puzzle from 'lucide-react-native/icons/puzzle';
import Quote from 'lucide-react-native/icons/quote';
import Ratio from 'lucide-react-native/icons/ratio';
import RefreshCw from 'lucide-react-native/icons/refresh-cw';
import Repeat from 'lucide-react-native/icons/repeat';
import Repeat1 from 'lucide-react-native/icons/repeat-1';
import Reply from 'lucide-react-native/icons/reply';
import Rocket from 'lucide-react-native/icons/rocket';
import RotateCcwClock from 'lucide-react-native/icons/rotate-ccw-clock';
import Ruler from 'lucide-react-native/icons/ruler';
import ScanText from 'lucide-react-native/icons/scan-text';
import School from 'lucide-react-native/icons/school';
import Scissors from 'lucide-react-native/icons/scissors';
import Search from 'lucide-react-native/icons/search';
import SearchX from 'lucide-react-native/icons/search-x';
import Send from 'lucide-react-native/icons/send';
import Settings from 'lucide-react-native/icons/settings';
import Shield from 'lucide-react-native/icons/shield';
import Shuffle from 'lucide-react-native/icons/shuffle';
import SkipBack from 'lucide-react-native/icons/skip-back';
import SkipForward from 'lucide-react-native/icons/skip-forward';
import SlidersHorizontal from 'lucide-react-native/icons/sliders-horizontal';
import Smartphone from 'lucide-react-native/icons/smartphone';
import Sparkles from 'lucide-react-native/icons/sparkles';
import Speech from 'lucide-react-native/icons/speech';
import Square from 'lucide-react-native/icons/square';
import SquareArrowUpRightExit from 'lucide-react-native/icons/square-arrow-up-right-exit';
import SquareDashed from 'lucide-react-native/icons/square-dashed';
import SquareFunction from 'lucide-react-native/icons/square-function';
import Star from 'lucide-react-native/icons/star';
import StarOff from 'lucide-react-native/icons/star-off';
import Sun from 'lucide-react-native/icons/sun';
import Tag from 'lucide-react-native/icons/tag';
import Target from 'lucide-react-native/icons/target';
import Terminal from 'lucide-react-native/icons/terminal';
import TestTube from 'lucide-react-native/icons/test-tube';
import TextCursorInput from 'lucide-react-native/icons/text-cursor-input';
import ThumbsUp from 'lucide-react-native/icons/thumbs-up';
import Ticket from 'lucide-react-native/icons/ticket';
import Trash from 'lucide-react-native/icons/trash';
import TriangleExclamationPoint from 'lucide-react-native/icons/triangle-exclamation-point';
import Trophy from 'lucide-react-native/icons/trophy';
import Type from 'lucide-react-native/icons/type';
import User from 'lucide-react-native/icons/user';
import Users from 'lucide-react-native/icons/users';
import Utensils from 'lucide-react-native/icons/utensils';
import Vibrate from 'lucide-react-native/icons/vibrate';
import VideoOff from 'lucide-react-native/icons/video-off';
import Volume2 from 'lucide-react-native/icons/volume-2';
import VolumeX from 'lucide-react-native/icons/volume-x';
import WandSparkles from 'lucide-react-native/icons/wand-sparkles';
import WifiOff from 'lucide-react-native/icons/wifi-off';
import X from 'lucide-react-native/icons/x';
import Zap from 'lucide-react-native/icons/zap';

import { CameraPlus } from './CameraPlus';

/** The app's own icon words and what draws them. Each glyph comes from its own path, so that only these are bundled. */
export const GLYPHS = {
  abc: CaseSensitive,
  add: Plus,
  add_a_photo: CameraPlus,
  add_circle: CirclePlus,
  add_photo_alternate: ImagePlus,
  all_inclusive: InfinityGlyph,
  analytics: ChartLine,
  android: Bot,
  apps: LayoutGrid,
  arrow_back: ArrowLeft,
  arrow_back_ios_new: ChevronLeft,
  arrow_downward: ArrowDown,
  arrow_forward: ArrowRight,
  arrow_upward: ArrowUp,
  article: Newspaper,
  attach_file: Paperclip,
  auto_awesome: Sparkles,
  auto_fix_high: Sparkles,
  auto_stories: BookOpenText,
  backspace: ChevronLeft,
  bar_chart: ChartColumn,
  bolt: Zap,
  book: Book,
  book_2: BookBookmark,
  bookmark: Bookmark,
  bookmark_add: BookmarkPlus,
  bookmark_border: Bookmark,
  bookmark_remove: BookmarkMinus,
  brightness_auto: Sun,
  bug_report: Bug,
  calculate: SquareFunction,
  calendar_today: Calendar,
  camera_off: CameraOff,
  cancel: CircleX,
  card_giftcard: Ticket,
  card_membership: Medal,
  category: LayoutGrid,
  celebration: Trophy,
  center_focus_strong: Target,
  chat: MessageCircle,
  chat_bubble: MessageCircle,
  check: Check,
  check_circle: CircleCheck,
  chevron_left: ChevronLeft,
  chevron_right: ChevronRight,
  circle: Circle,
  clear: X,
  close: X,
  cloud_off: CloudOff,
  cloud_upload: CloudUpload,
  code: Code,
  compare_arrows: ArrowRightLeft,
  compress: ArrowRightLeft,
  construction: Construction,
  content_copy: Copy,
  content_cut: Scissors,
  credit_card: CreditCard,
  crop_landscape: Ratio,
  crop_portrait: Smartphone,
  crop_square: SquareDashed,
  dark_mode: Moon,
  dashboard: LayoutGrid,
  delete: Trash,
  delete_outline: Trash,
  description: FileText,
  diamond: Gem,
  diversity_3: Users,
  document_scanner: ScanText,
  done: Check,
  download: Download,
  edit: Pencil,
  edit_note: NotebookPen,
  email: Mail,
  emoji_events: Trophy,
  error: CircleExclamationPoint,
  error_outline: CircleExclamationPoint,
  exit_to_app: LogOut,
  expand_less: ChevronUp,
  expand_more: ChevronDown,
  explore: Compass,
  explore_off: SearchX,
  extension: Puzzle,
  fast_forward: SkipForward,
  favorite: Star,
  feedback: MessageSquareText,
  fitness_center: Target,
  flag: Flag,
  flight: SkipForward,
  flip: Shuffle,
  folder: Folder,
  folder_open: FolderOpen,
  folder_special: FolderHeart,
  font_download: Type,
  format_list_bulleted: List,
  format_quote: Quote,
  forum: MessageCircle,
  functions: SquareFunction,
  graphic_eq: AudioWaveform,
  grid_4x4: LayoutGrid,
  grid_view: LayoutGrid,
  group_add: Users,
  heart: Heart,
  headphones: Headphones,
  hearing: Speech,
  help: CircleQuestionMark,
  help_outline: CircleQuestionMark,
  history: RotateCcwClock,
  home: House,
  hourglass_empty: Hourglass,
  hourglass_top: Hourglass,
  hub: ArrowRightLeft,
  image: ImageGlyph,
  import_contacts: BookOpen,
  inbox: Inbox,
  info: Info,
  insights: ChartLine,
  inventory_2: Folder,
  join_inner: ArrowRightLeft,
  key: Key,
  keyboard: Keyboard,
  language: Globe,
  last_page: ChevronRight,
  library_add: BookmarkPlus,
  library_books: Library,
  light_mode: Sun,
  lightbulb: Lightbulb,
  link: Link,
  local_cafe: Coffee,
  local_fire_department: Flame,
  local_library: Library,
  local_taxi: CarTaxiFront,
  location_city: BuildingComplex,
  lock: Lock,
  logout: LogOut,
  looks_one: Tag,
  mail: Mail,
  menu: Menu,
  menu_book: BookOpen,
  mic: Mic,
  mic_off: MicOff,
  military_tech: Award,
  monitor: AppWindow,
  more_horiz: Ellipsis,
  more_vert: EllipsisVertical,
  music_note: EighthNotes,
  new_releases: BadgeExclamationPoint,
  notifications: Bell,
  open_in_browser: AppWindow,
  open_in_new: SquareArrowUpRightExit,
  open_with: Move,
  output: FileInput,
  palette: Palette,
  pause: Pause,
  pause_circle: CirclePause,
  people: Users,
  person: User,
  phone_android: Smartphone,
  phone_iphone: Smartphone,
  photo_camera: Camera,
  photo_library: ImageGlyph,
  picture_as_pdf: FileType,
  place: MapPin,
  play_arrow: Play,
  play_circle: CirclePlay,
  preview: MessageSquareMore,
  priority_high: ExclamationMark,
  progress_activity: LoaderCircle,
  psychology: Brain,
  psychology_alt: Brain,
  public: Earth,
  puzzle: Puzzle,
  quiz: FileQuestionMark,
  recommend: ThumbsUp,
  record_voice_over: Speech,
  redeem: Gift,
  refresh: RefreshCw,
  remove: Minus,
  repeat: Repeat,
  repeat_one: Repeat1,
  replay: RefreshCw,
  reply: Reply,
  restaurant: Utensils,
  restore: ArchiveArrowUp,
  rocket_launch: Rocket,
  route: Target,
  rule: Ruler,
  schedule: CalendarClock,
  school: School,
  science: TestTube,
  search: Search,
  search_off: SearchX,
  send: Send,
  sentiment_dissatisfied: FaceSlightlyFrowning,
  sentiment_satisfied: FaceSlightlySmiling,
  settings: Settings,
  share: Send,
  shield: Shield,
  short_text: TextCursorInput,
  shuffle: Shuffle,
  skip_next: SkipForward,
  skip_previous: SkipBack,
  slow_motion_video: Hourglass,
  smart_toy: Brain,
  smartphone: Smartphone,
  spellcheck: CaseSensitive,
  sports_esports: FileQuestionMark,
  star: Star,
  star_border: StarOff,
  stop: Square,
  style: Palette,
  swap_direction: ArrowLeftRight,
  swap_horiz: ArrowRightLeft,
  swap_vert: ArrowRightLeft,
  swipe: MoveLeft,
  sync: RefreshCw,
  system_update: CircleFadingArrowUp,
  tag: Tag,
  target: Target,
  temple_buddhist: School,
  terminal: Terminal,
  text_fields: Type,
  timer: Clock,
  tips_and_updates: WandSparkles,
  toc: List,
  touch_app: Pointer,
  track_changes: Target,
  translate: Languages,
  trending_down: ArrowDown,
  trending_flat: ArrowRight,
  trending_up: ArrowUp,
  tune: SlidersHorizontal,
  update: CircleFadingArrowUp,
  upload: CloudUpload,
  verified: BadgeCheck,
  vibration: Vibrate,
  videocam_off: VideoOff,
  view_module: LayoutGrid,
  view_sidebar: PanelLeft,
  visibility: Eye,
  visibility_off: EyeOff,
  volume_off: VolumeX,
  volume_up: Volume2,
  warning: TriangleExclamationPoint,
  waves: AudioWaveform,
  waving_hand: Hand,
  wifi_off: WifiOff,
  workspace_premium: Medal,
  xmark: X,
};
