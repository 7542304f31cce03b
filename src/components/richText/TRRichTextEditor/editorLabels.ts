const NAMES = ['bold', 'italic', 'strikeThrough', 'textColor', 'emoticons', 'formatOL', 'formatUL', 'text'];

/** In the order of the names, by what the editor calls the app's languages. */
const LABELS = {
  en: 'Bold, Italic, Strikethrough, Text colour, Emoticons, Numbered list, List, Text',
  ar: 'غامق, مائل, يتوسطه خط, لون النص, الرموز التعبيرية, قائمة مرقمة, قائمة, نص',
  cs: 'Tučné, Kurzíva, Přeškrtnuté, Barva textu, Emotikony, Číslovaný seznam, Seznam, Text',
  de: 'Fett, Kursiv, Durchgestrichen, Textfarbe, Emoticons, Nummerierte Liste, Liste, Text',
  el: 'Έντονα, Πλάγια, Διαγράμμιση, Χρώμα κειμένου, Emoticon, Αριθμημένη λίστα, Λίστα, Κείμενο',
  es: 'Negrita, Cursiva, Tachado, Color del texto, Emoticonos, Lista numerada, Lista, Texto',
  fr: 'Gras, Italique, Barré, Couleur du texte, Émoticônes, Liste numérotée, Liste, Texte',
  it: 'Grassetto, Corsivo, Barrato, Colore del testo, Emoticon, Elenco numerato, Elenco, Testo',
  ja: '太字, 斜体, 取り消し線, 文字の色, 絵文字, 番号付きリスト, リスト, テキスト',
  ko: '굵게, 기울임꼴, 취소선, 글자 색, 이모티콘, 번호 매기기 목록, 목록, 텍스트',
  nl: 'Vet, Cursief, Doorgestreept, Tekstkleur, Emoticons, Genummerde lijst, Lijst, Tekst',
  pl: 'Pogrubienie, Kursywa, Przekreślenie, Kolor tekstu, Emotikony, Lista numerowana, Lista, Tekst',
  pt_br: 'Negrito, Itálico, Tachado, Cor do texto, Emoticons, Lista numerada, Lista, Texto',
  pt_pt: 'Negrito, Itálico, Rasurado, Cor do texto, Emoticons, Lista numerada, Lista, Texto',
  ru: 'Полужирный, Курсив, Зачёркнутый, Цвет текста, Смайлики, Нумерованный список, Список, Текст',
  sr: 'Podebljano, Kurziv, Precrtano, Boja teksta, Emotikoni, Numerisana lista, Lista, Tekst',
  th: 'ตัวหนา, ตัวเอียง, ขีดทับ, สีข้อความ, อีโมติคอน, รายการลำดับเลข, รายการ, ข้อความ',
  tr: 'Kalın, İtalik, Üstü çizili, Metin rengi, İfadeler, Numaralı liste, Liste, Metin',
  uk: 'Жирний, Курсив, Закреслений, Колір тексту, Смайлики, Нумерований список, Список, Текст',
  vi: 'Đậm, Nghiêng, Gạch ngang, Màu chữ, Biểu tượng cảm xúc, Danh sách đánh số, Danh sách, Văn bản',
  zh_cn: '粗体, 斜体, 删除线, 文字颜色, 表情, 编号列表, 列表, 文本',
};

/** What the toolbar's buttons and the text itself are called. */
export const EDITOR_LABELS = Object.fromEntries(
  Object.entries(LABELS).map(([language, labels]) => [
    language,
    Object.fromEntries(labels.split(', ').map((label, index) => [NAMES[index], label])),
  ]),
);
