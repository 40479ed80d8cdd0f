/*
 * Shows tooltips, menus that open on a long press, and a popover tied to a button. One string in
 * state says which tooltip or panel is open, and they all share the same close function. The menus
 * aren't part of that: they get no visible prop, and only report a choice, which ends up in the
 * mood or the number of roses in the section's title.
 */
import { type Ref, useRef, useState } from 'react';
import { Pressable, StyleSheet, Text, View } from 'react-native';
import { ConnectedTooltip, type TooltipPosition } from '#/ui/overlays/ConnectedTooltip';
import { LongPressMenu, type LongPressMenuOption } from '#/ui/overlays/LongPressMenu';
import { Popover } from '#/ui/overlays/Popover';
import { colors } from '#/ui/theme/colors';
import { DemoPage, Section } from './Section';

/**
 * Each position is also the key, the button's text and the name under which its tooltip opens.
 */
const positions: TooltipPosition[] = ['bottom-right', 'bottom-left', 'top-right', 'top-left'];
const text = 'She remembers what you tell her. Open her memory here whenever you like.';

export function TooltipsAndMenusDemo() {
  // Holds a position, "portal", "timed" or "panel". As there is only one value, opening one hint
  // closes the one before it.
  const [shown, setShown] = useState('');
  const [mood, setMood] = useState('none');
  // Grows in two ways on the same button: a press adds 1, and an option of its menu adds that
  // option's count.
  const [roses, setRoses] = useState(0);
  // Goes back to a value that matches none of the names, so everything is closed.
  const close = () => setShown('');
  // Filled by Button, which passes the ref on to its Pressable. Popover gets the ref itself, not
  // the view, because the view doesn't exist yet during the first render.
  const panelButton = useRef<View>(null);

  // The options are placed by hand, which goes with autoArrange={false} below. The angles come to
  // -160, -125 and -90 at the same distance of 82. Read as degrees, neighbours then stand about 49
  // apart, so options of size 40 don't overlap; a step much smaller than 35 would make them touch.
  const multiples = [20, 100, 500].map(
    (count, index): LongPressMenuOption => ({
      id: String(count),
      component: <Text style={styles.count}>x{count}</Text>,
      color: colors.accent,
      angle: -160 + index * 35,
      distance: 82,
      // Adds to the latest number instead of the one from the render that built this option, so no
      // press is lost: 1 rose and then x20 gives 21.
      onPress: () => setRoses((n) => n + count),
    }),
  );
  // The icon is its own id, so the title can print the chosen mood as it is. The popover reuses
  // the list but takes only the icons, and its buttons close the panel without setting the mood.
  const moods = ['🌙', '☕', '🌹', '🔥'].map((icon) => ({ id: icon, icon, color: '#4A3340' }));

  // The empty blocks of 120 and the menus' top padding of 70 leave room around the buttons for
  // what opens above or below them.
  return (
    <DemoPage>
      <View style={styles.space} />
      <Section title="Hints">
        <View style={styles.row}>
          {positions.map((position) => (
            <ConnectedTooltip
              key={position}
              position={position}
              visible={shown === position}
              onClose={close}
              content={{ emoji: '🧠', text }}
            >
              <Button text={position} onPress={() => setShown(position)} />
            </ConnectedTooltip>
          ))}
        </View>
        <View style={styles.row}>
          <ConnectedTooltip
            visible={shown === 'portal'}
            onClose={close}
            modalType="portal"
            portalHost="GalleryTooltip"
            closeOnOverlayPress={false}
            showCloseButton
            style={{ width: 320 }}
            content={{ text }}
          >
            <Button text="Closes by its mark" onPress={() => setShown('portal')} />
          </ConnectedTooltip>
          <ConnectedTooltip
            visible={shown === 'timed'}
            onClose={close}
            autoHide={{ enabled: true }}
            content={{ emoji: '⏳', text: 'Gone in three seconds.' }}
          >
            <Button text="Goes by itself" onPress={() => setShown('timed')} />
          </ConnectedTooltip>
        </View>
      </Section>
      <View style={styles.space} />
      <Section title={`Hold a button; mood: ${mood}, roses: ${roses}`}>
        <View style={styles.menus}>
          <LongPressMenu options={moods} disabled>
            <Button text="Disabled" />
          </LongPressMenu>
          <LongPressMenu options={moods} onSelect={({ id }) => setMood(id)}>
            <Button text="Around" />
          </LongPressMenu>
          <LongPressMenu options={multiples} autoArrange={false} optionSize={40} overlayColor="transparent">
            <Button text="🌹" onPress={() => setRoses((n) => n + 1)} />
          </LongPressMenu>
        </View>
      </Section>
      <View style={styles.space} />
      <Section title="A panel stands where there is room">
        <View style={styles.row}>
          <Button ref={panelButton} text="Moods" onPress={() => setShown('panel')} />
        </View>
        <Popover open={shown === 'panel'} onClose={close} anchor={panelButton}>
          {moods.map(({ icon }) => (
            <Button key={icon} text={icon} onPress={close} />
          ))}
        </Popover>
      </Section>
    </DemoPage>
  );
}

/**
 * React hands ref over as an ordinary prop here, so it has to be passed on explicitly; without
 * that the popover's anchor would stay null. onPress is optional because two of the menus' buttons
 * only serve to be held.
 */
function Button({ text, onPress, ref }: { text: string; onPress?: () => void; ref?: Ref<View> }) {
  return (
    <Pressable ref={ref} role="button" onPress={onPress} style={styles.button}>
      <Text style={styles.text}>{text}</Text>
    </Pressable>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', flexWrap: 'wrap', justifyContent: 'space-between', gap: 8 },
  menus: { flexDirection: 'row', justifyContent: 'space-between', paddingTop: 70 },
  space: { height: 120 },
  button: { borderRadius: 16, paddingHorizontal: 12, paddingVertical: 8, backgroundColor: '#4A3340' },
  text: { color: colors.text, fontSize: 13 },
  count: { color: colors.text, fontSize: 13, fontWeight: '700' },
});
