import Menu from 'lucide-react-native/icons/menu';
import Settings from 'lucide-react-native/icons/settings';
import Share from 'lucide-react-native/icons/share-2';
import { useState } from 'react';
import { Text } from 'react-native';
import { IconButton } from '#/ui/controls/IconButton';
import { SearchBar } from '#/ui/controls/SearchBar';
import { WexlyHeader } from '#/ui/controls/WexlyHeader';
import { WexlyHeaderButton } from '#/ui/controls/WexlyHeaderButton';
import { WexlyHeaderLayout } from '#/ui/controls/WexlyHeaderLayout';
import { colors } from '#/ui/theme/colors';
import { DemoPage, Section } from './Section';

export function HeadersDemo() {
  const [query, setQuery] = useState('');
  const menu = <IconButton icon={Menu} label="Menu" size={28} />;
  const share = <IconButton icon={Share} label="Share" size={28} />;
  const settings = <IconButton icon={Settings} label="Settings" size={28} />;
  const title = <Text style={{ color: colors.text }}>Title</Text>;
  return (
    <DemoPage>
      <Section title="Pages">
        <WexlyHeader title="Settings" />
        <WexlyHeader
          title="A title that is much too long to stand on one line between the two sides"
          rightText="Save"
        />
        <WexlyHeader title="With an action" rightButton={settings} />
      </Section>
      <Section title="Search">
        <SearchBar searchQuery={query} onQueryChange={setQuery} />
      </Section>
      <Section title="Slots and capsules">
        <WexlyHeaderLayout
          left={[<WexlyHeaderButton key="a">{menu}</WexlyHeaderButton>]}
          right={[
            <WexlyHeaderButton key="b">
              {share}
              {settings}
            </WexlyHeaderButton>,
          ]}
          center={title}
        />
        <WexlyHeaderLayout
          left={[
            <WexlyHeaderButton key="a">
              {share}
              {menu}
              {settings}
            </WexlyHeaderButton>,
          ]}
          right={[
            <WexlyHeaderButton key="a" theme="light" shadow={false}>
              {settings}
            </WexlyHeaderButton>,
          ]}
        />
      </Section>
    </DemoPage>
  );
}
