/*
 * Opens bottom sheets of three kinds by their handles and prints what they report. A button in
 * Opener calls `show` through a ref; the sheet's callbacks then come back through `useNews` and
 * appear as words behind the button's name. The list belongs to the component that called the
 * hook, so the reports of one sheet do not mix with those of another. The simple sheet is opened
 * in the same way but reports nothing.
 */
import { type ComponentProps, useImperativeHandle, useRef, useState } from 'react';
import { StyleSheet, TextInput, View } from 'react-native';
import { TRStyledText } from '@/components/basics/TRStyledText/TRStyledText';
import { TRButton } from '@/components/buttons/TRButton/TRButton';
import { useAppEvent } from '@/components/hooks/useAppEvent';
import { TRBottomSheet } from '@/components/overlays/TRBottomSheet/TRBottomSheet';
import { TRBottomSheetBox } from '@/components/overlays/TRBottomSheetBox/TRBottomSheetBox';
import type { SheetHandle } from '@/components/overlays/TRBottomSheetContainer/types';
import { TRSimpleBottomSheet } from '@/components/overlays/TRSimpleBottomSheet/TRSimpleBottomSheet';
import type { StoryGroup } from '@/playground/types';
import { EVENTS } from '@/services/EventBus';

/**
 * Titles run from `Action 1` to `Action 10`, as the index starts at 0.
 */
const MANY = Array.from({ length: 10 }, (_, index) => ({ title: `Action ${index + 1}` }));

function useNews() {
  const [news, setNews] = useState<string[]>([]);
  // Adds to the newest list by the updater form, so two events told before the next draw are both
  // kept, in their order.
  const tell = (event: string) => setNews((former) => [...former, event]);
  return { news, tell, tellVisible: (isVisible: boolean) => tell(isVisible ? 'shown' : 'gone') };
}

/** Opens a sheet, and lists what the sheet has told since. */
const Opener = ({ text, news = [], open }: { text: string; news?: string[]; open: () => void }) => (
  <>
    <TRButton text={text} onPress={open} />
    <TRStyledText type="s">{[`${text}:`, ...news].join(' ')}</TRStyledText>
  </>
);

/**
 * The remaining props are spread last, so a caller can replace the handlers set here. `text`,
 * `ref` and `actions` are taken out first and do not travel with them. The actions keep their
 * other fields, such as `keepVisibleByPressing`, but their `onPress` is replaced by one that notes
 * the title: pressing Reply adds `Reply` to the news.
 */
function Box({ ref, text, actions = [], ...props }: ComponentProps<typeof TRBottomSheetBox> & { text: string }) {
  const box = useRef<SheetHandle>(null);
  // Box needs the sheet's ref for its own button, so a parent gets a second handle that passes the
  // calls on. `box.current` is read at the time of the call, which is why the empty dependency
  // list does not leave the handle with an old sheet.
  useImperativeHandle(ref, () => ({ show: () => box.current?.show(), hide: () => box.current?.hide() }), []);
  const { news, tell, tellVisible } = useNews();
  return (
    <>
      <Opener text={text} news={news} open={() => box.current?.show()} />
      <TRBottomSheetBox
        ref={box}
        inFront
        onClose={() => tell('closing')}
        onVisibilityChanged={tellVisible}
        actions={actions.map((action) => ({ ...action, onPress: () => tell(String(action.title)) }))}
        {...props}
      />
    </>
  );
}

/** Goes when any box closes, as the menus of a community do. */
function Menu() {
  const menu = useRef<SheetHandle>(null);
  // Hides through the handle that Box exposes. The optional call makes the event harmless while no
  // box is mounted.
  useAppEvent(EVENTS.ON_HIDE_BOTTOM_SHEET_ACTIONS, () => menu.current?.hide());
  return <Box ref={menu} text="Menu" actions={MANY.slice(0, 3)} />;
}

/**
 * The footer closes the sheet through the same ref that opened it, so a sheet whose backdrop does
 * not close it still has a way out. Spreading the props last lets a caller override the footer or
 * the handler.
 */
function Sheet({ text, ...props }: ComponentProps<typeof TRBottomSheet> & { text: string }) {
  const sheet = useRef<SheetHandle>(null);
  const { news, tellVisible } = useNews();
  const [lines, setLines] = useState(['Line 1']);
  return (
    <>
      <Opener text={text} news={news} open={() => sheet.current?.show()} />
      <TRBottomSheet
        ref={sheet}
        inFront
        onChangeVisible={tellVisible}
        renderFooter={() => <TRButton text="Done" onPress={() => sheet.current?.hide()} style={styles.footer} />}
        {...props}
      >
        <View style={styles.sheet}>
          {lines.map((line) => (
            <TRStyledText key={line}>{line}</TRStyledText>
          ))}
          <TextInput aria-label="Comment" style={styles.field} />
          <TRButton text="Another line" type="wire" onPress={() => setLines([...lines, `Line ${lines.length + 1}`])} />
        </View>
      </TRBottomSheet>
    </>
  );
}

/**
 * This sheet stands inside a view of 400 in height and is not given `inFront`, unlike the others.
 */
function SimpleSheet() {
  const sheet = useRef<SheetHandle>(null);
  return (
    <View style={styles.screen}>
      <Opener text="Simple sheet" open={() => sheet.current?.show()} />
      <TRSimpleBottomSheet
        ref={sheet}
        renderContent={() => <TRStyledText>Your password has been changed</TRStyledText>}
      />
    </View>
  );
}

const group: StoryGroup = {
  name: 'Sheets',
  variants: [
    {
      name: 'boxes',
      // The loading box gets the full list of actions as well, so it shows what `isLoading` does
      // while there is something to list. The box without actions passes on an empty list.
      render: () => (
        <>
          <Box
            text="Message"
            title="Message"
            actions={[
              { title: 'Reply', iconName: 'fa-solid fa-comment-lines' },
              { title: 'Delete', iconName: 'fa-solid fa-trash', keepVisibleByPressing: true },
            ]}
          />
          <Box text="Nothing to do" />
          <Box text="Many actions" actions={MANY} />
          <Box text="Loading" isLoading actions={MANY} />
          <Menu />
        </>
      ),
    },
    {
      name: 'any content',
      render: () => (
        <>
          <Sheet text="Sheet" enablePanDownToClose enableOverDrag />
          <Sheet text="Sheet that only its owner closes" enableBackDropClose={false} />
        </>
      ),
    },
    { name: 'in its screen', render: () => <SimpleSheet /> },
  ],
};

export default group;

const styles = StyleSheet.create({
  sheet: { gap: 16, paddingHorizontal: 24 },
  field: { height: 44, padding: 8, borderWidth: 1, borderColor: '#8898AA' },
  footer: { margin: 24 },
  screen: { height: 400 },
});
