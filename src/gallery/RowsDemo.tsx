/*
 * Shows list-like controls in their variants: setting cells, avatars, check boxes, tags and
 * bulleted explanations. Most of it is fixed props. Two booleans drive the rest, one shared by
 * both switches and one for the first check box.
 */
import { useState } from 'react';
import { Pressable, StyleSheet, Text, View } from 'react-native';
import { WexlyCell } from '#/ui/controls/WexlyCell';
import { WexlyCheckBox } from '#/ui/controls/WexlyCheckBox';
import { WexlySwitch } from '#/ui/controls/WexlySwitch';
import { CreatorAvatar } from '#/ui/icons/CreatorAvatar';
import { WexlyAvatar } from '#/ui/icons/WexlyAvatar';
import { GuideBulletItem } from '#/ui/text/GuideBulletItem';
import { TagDisplayLabel } from '#/ui/text/TagDisplayLabel';
import { colors } from '#/ui/theme/colors';
import { portrait } from './portrait';
import { DemoPage, Section } from './Section';

/**
 * User ids are kept as strings because numbers of this size lie far above 2^53, where JavaScript
 * can no longer tell neighbouring integers apart.
 */
const early = '1700000000000000000';
/**
 * Both ids have 19 digits, so this one is the greater whether they are compared as numbers or as
 * text. The avatars below differ in little but the id, the picture and a few flags, which makes
 * the effect of each easy to compare.
 */
const later = '1760000000000000000';

/**
 * The tags take different routes through TagDisplayLabel: no icon, an emoji with a text colour,
 * and a picture, for which icon_type is "asset" and icon_value holds an image source instead of
 * text. Tags 3 to 5 carry only an id and a name, so anything special in their look has to come
 * from those. tag_id is the list key and must be unique.
 */
const tags = [
  { tag_id: '1', desc: 'Plain' },
  { tag_id: '2', desc: 'Romance', icon_value: '🌹', text_color: colors.accentLight },
  { tag_id: '3', desc: 'Halloween 2025' },
  { tag_id: '4', desc: 'Christmas 2025' },
  { tag_id: '5', desc: 'Valentines2026' },
  { tag_id: '6', desc: 'With a picture', icon_type: 'asset', icon_value: portrait },
] as const;

export function RowsDemo() {
  // Both switches read this one value, the second inverted, so they always stand opposite each
  // other. At the start the first is on and the second off; pressing the second stores !true,
  // which turns the first off and the second on. The second must not pass setOn directly: it would
  // store its own new value, true, and nothing would change.
  const [on, setOn] = useState(true);
  // Belongs to the first check box only. The Pressable around it takes the press and carries the
  // role and the checked state for screen readers, while WexlyCheckBox just draws the value it is
  // given. The second check box is fixed at unchecked.
  const [checked, setChecked] = useState(true);
  // The null between the cells is what an unmet condition leaves behind in JSX, so WexlyCell.Group
  // is given a child that isn't a cell and has to cope with it.
  return (
    <DemoPage>
      <Section title="Settings">
        <WexlyCell.Group>
          <WexlyCell title="Language" value="English" isLink onPress={() => {}} />
          <WexlyCell
            title="Read replies aloud"
            label="With the character's own voice"
            value={<WexlySwitch value={on} onChange={setOn} aria-label="Read replies aloud" />}
          />
          {null}
          <WexlyCell
            title="Off, and green when on"
            value={
              <WexlySwitch
                value={!on}
                onChange={() => setOn(!on)}
                containerOnColor="rgba(51, 205, 58, 1)"
                aria-label="Off"
              />
            }
          />
          <WexlyCell title="A long title that has to wrap" value="and a value that is just as long as it" />
        </WexlyCell.Group>
      </Section>
      <Section title="Own avatar, of an early user, uploading">
        <View style={styles.row}>
          <WexlyAvatar source={portrait} uid={later} />
          <WexlyAvatar source={portrait} uid={early} />
          <WexlyAvatar source={portrait} uid={later} loading />
          <WexlyAvatar uid={later} />
        </View>
      </Section>
      <Section title="Others' avatars">
        <View style={styles.row}>
          <WexlyAvatar source={portrait} uid={later} showIcon={false} />
          <WexlyAvatar source={portrait} uid={early} showIcon={false} />
          <CreatorAvatar src={portrait} uid={later} />
          <CreatorAvatar src={portrait} uid={early} size={36} />
          <CreatorAvatar size={36} />
        </View>
      </Section>
      <Section title="Choices">
        <Pressable role="checkbox" aria-checked={checked} onPress={() => setChecked(!checked)}>
          <WexlyCheckBox
            checked={checked}
            label="Out of character, and a long explanation that goes on to the next line of the page"
          />
        </Pressable>
        <WexlyCheckBox checked={false} label="Repeats itself" size={16} />
      </Section>
      <Section title="Tags">
        <View style={styles.row}>
          {tags.map((tag) => (
            <TagDisplayLabel key={tag.tag_id} tag={tag} textStyle={styles.text} />
          ))}
        </View>
      </Section>
      <Section title="Explanations">
        <GuideBulletItem>
          <Text style={styles.text}>
            The longer the memory, the more of your story a character keeps in mind with every reply.
          </Text>
        </GuideBulletItem>
        <GuideBulletItem bullet="2">
          <Text style={styles.text}>One line</Text>
        </GuideBulletItem>
      </Section>
    </DemoPage>
  );
}

/**
 * Avatars and tags that don't fit the width go on to the next line, with the same gap of 12
 * between the lines.
 */
const styles = StyleSheet.create({
  row: { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', gap: 12 },
  text: { color: colors.text, lineHeight: 22 },
});
