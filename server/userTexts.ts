import type { Course, HalfDay, User } from './scenarios/types';

type Texts = Record<Course['type'] | HalfDay, string>;

const NAMES: (keyof Texts)[] = ['physical', 'elearning', 'blended', 'remote', 'physical_remote', 'am', 'pm'];

const ENGLISH =
  'Face-to-face | E-learning | Blended learning | Virtual classroom | Face-to-face and virtual | Morning | Afternoon';

/** In the order of the names. */
const TRANSLATIONS: Record<string, string | undefined> = {
  ar: 'حضوري | تعلّم إلكتروني | تعلّم مدمج | صف افتراضي | حضوري وافتراضي | الصباح | بعد الظهر',
  bg: 'Присъствено | Електронно обучение | Смесено обучение | Виртуална класна стая | Присъствено и виртуално | Сутрин | Следобед',
  cs: 'Prezenčně | E-learning | Kombinovaná výuka | Virtuální učebna | Prezenčně a virtuálně | Dopoledne | Odpoledne',
  de: 'Präsenz | E-Learning | Blended Learning | Virtuelles Klassenzimmer | Präsenz und virtuell | Vormittag | Nachmittag',
  el: 'Διά ζώσης | E-learning | Μικτή μάθηση | Εικονική τάξη | Διά ζώσης και εικονικά | Πρωί | Απόγευμα',
  es: 'Presencial | En línea | Formación mixta | Aula virtual | Presencial y virtual | Mañana | Tarde',
  fr: 'Présentiel | E-learning | Formation mixte | Classe virtuelle | Présentiel et classe virtuelle | Matin | Après-midi',
  it: 'In aula | E-learning | Formazione mista | Aula virtuale | In aula e virtuale | Mattina | Pomeriggio',
  ja: '対面 | eラーニング | ブレンド型 | 仮想クラスルーム | 対面と仮想クラスルーム | 午前 | 午後',
  ko: '대면 | 이러닝 | 혼합형 | 가상 강의실 | 대면 및 가상 강의실 | 오전 | 오후',
  nl: 'Klassikaal | E-learning | Blended learning | Virtueel klaslokaal | Klassikaal en virtueel | Ochtend | Middag',
  no: 'Fysisk | E-læring | Blandet læring | Digitalt klasserom | Fysisk og digitalt | Formiddag | Ettermiddag',
  pl: 'Stacjonarnie | E-learning | Nauka mieszana | Wirtualna klasa | Stacjonarnie i wirtualnie | Przed południem | Po południu',
  pt: 'Presencial | E-learning | Formação mista | Sala de aula virtual | Presencial e virtual | Manhã | Tarde',
  ru: 'Очно | Электронное обучение | Смешанное обучение | Виртуальный класс | Очно и виртуально | До обеда | После обеда',
  sr: 'Uživo | E-učenje | Kombinovano učenje | Virtuelna učionica | Uživo i virtuelno | Pre podne | Posle podne',
  th: 'ในห้องเรียน | อีเลิร์นนิง | แบบผสมผสาน | ห้องเรียนเสมือนจริง | ในห้องเรียนและเสมือนจริง | ช่วงเช้า | ช่วงบ่าย',
  tr: 'Yüz yüze | E-öğrenme | Karma öğrenme | Sanal sınıf | Yüz yüze ve sanal | Öğleden önce | Öğleden sonra',
  uk: 'Очно | Електронне навчання | Змішане навчання | Віртуальний клас | Очно та віртуально | До обіду | Після обіду',
  vi: 'Trực tiếp | E-learning | Học kết hợp | Lớp học ảo | Trực tiếp và lớp học ảo | Buổi sáng | Buổi chiều',
  zh: '面授 | 电子学习 | 混合式学习 | 虚拟课堂 | 面授与虚拟课堂 | 上午 | 下午',
};

/** In the language that the user has chosen. */
export function nameFor({ locale }: User, name: keyof Texts): string {
  const texts = TRANSLATIONS[locale.slice(0, 2)] ?? ENGLISH;
  return texts.split(' | ')[NAMES.indexOf(name)] ?? '';
}

const TRAINING_TYPES: Course['type'][] = ['physical', 'elearning', 'blended', 'remote', 'physical_remote'];

export const listTrainingTypes = (user: User): { value: string; label: string }[] =>
  TRAINING_TYPES.map((value) => ({ value, label: nameFor(user, value) }));
