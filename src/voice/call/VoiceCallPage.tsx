import { type RouteProp, useNavigation, useRoute } from '@react-navigation/native';
import { Image } from 'expo-image';
import Mic from 'lucide-react-native/icons/mic';
import MicOff from 'lucide-react-native/icons/mic-off';
import PhoneOff from 'lucide-react-native/icons/phone-off';
import Square from 'lucide-react-native/icons/square';
import { type ReactNode, useEffect, useRef, useState } from 'react';
import { Pressable, ScrollView, StyleSheet, Text, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { useStore } from 'zustand';
import { getChatPreloadCache } from '#/chatdata/state/getChatPreloadCache';
import { useTranslation } from '#/i18n/useTranslation';
import { transformImage } from '#/media/transformImage';
import type { ChatStackParamList } from '#/navigation/routeTypes';
import { useKeepAwake } from '#/platform/device/useKeepAwake';
import { GradientMask } from '#/platform/drawing/GradientMask';
import { whenLoginOpens } from '#/stores/useAuthStore';
import { Icon } from '#/ui/icons/Icon';
import { AppBackground } from '#/ui/theme/AppBackground';
import { colors } from '#/ui/theme/colors';
import { ScaledSheet, s } from '#/ui/theme/ScaledSheet';
import { textStyles } from '#/ui/theme/textStyles';
import { useScreenFocus } from '#/ui/useScreenFocus';
import { LevelBars, VoiceHalo } from './levels';
import { REJOINS, VoiceCall } from './VoiceCall';

const DOTS = 3;
const DOT_MS = 420;

const formatDuration = (seconds: number) =>
  [seconds / 3600, (seconds % 3600) / 60, seconds % 60]
    .map((part) => String(Math.floor(part)).padStart(2, '0'))
    .join(':');

/** A live call with a character. Leaving the page, by whatever way, ends it. */
export function VoiceCallPage() {
  const { characterId } = useRoute<RouteProp<ChatStackParamList, 'VoiceCall'>>().params;
  const navigation = useNavigation();
  const [isDone, setDone] = useState(false);
  const [call] = useState(() => new VoiceCall(characterId, () => setDone(true)));
  useEffect(() => {
    void call.start();
    return () => call.leave();
  }, [call]);
  // Another page may have opened over it meanwhile.
  const isInFront = useScreenFocus();
  useEffect(() => {
    if (isDone && isInFront) navigation.goBack();
  }, [isDone, isInFront, navigation]);
  useEffect(() => whenLoginOpens(() => navigation.goBack()), [navigation]);

  const { t } = useTranslation();
  const { top, bottom } = useSafeAreaInsets();
  const nickname = useStore(getChatPreloadCache(characterId), (profile) => profile.nickname);
  // The small copy: the chat has loaded it already.
  const picture = transformImage(useStore(getChatPreloadCache(characterId), (profile) => profile.imageUrl));
  const state = useStore(call.store);
  const { callState, reconnecting, characterThinking, userSpeaking, micMuted, transcriptLines, livePartial } =
    state;
  // Nobody touches the screen in a call, and Android takes the microphone from an app whose screen is off.
  useKeepAwake('voice-call', callState !== 'ended');
  const isLive = livePartial && livePartial !== transcriptLines.at(-1);

  function name() {
    if (characterThinking) return <WithDots text={t('voice_call_thinking')} />;
    if (userSpeaking) return <WithDots text={t('voice_call_listening')} />;
    return nickname || t('voice_call_character_fallback');
  }

  function status() {
    if (state.mutedHintVisible) return t('voice_call_mic_muted');
    if (callState === 'connected') return formatDuration(state.elapsedSeconds);
    if (callState === 'ended') return t('voice_call_ended');
    let text = t('voice_call_connecting');
    if (reconnecting === 0) text = t('voice_call_reconnecting');
    if (reconnecting)
      text = t('voice_call_reconnecting_with_attempt', { current: reconnecting, total: REJOINS });
    return <WithDots text={text} />;
  }

  return (
    <AppBackground safeArea={false}>
      {!!picture && <Image source={picture} alt="" blurRadius={30} style={StyleSheet.absoluteFill} />}
      <View style={[styles.veil, { paddingTop: top, paddingBottom: bottom }]}>
        <View style={styles.who}>
          <View>
            <VoiceHalo call={call} />
            <Image source={picture || undefined} alt="" contentPosition="top" style={styles.avatar} />
          </View>
          <View style={styles.nameRow}>
            {state.characterSpeaking && <LevelBars call={call} side="character" />}
            <Text numberOfLines={1} style={styles.name}>
              {name()}
            </Text>
          </View>
        </View>
        <View style={styles.words}>
          {callState === 'connected' && (
            <Transcript lines={isLive ? [...transcriptLines, livePartial] : transcriptLines} />
          )}
        </View>
        <View style={styles.status}>
          <Text style={styles.soft}>{status()}</Text>
        </View>
        <View style={styles.controls}>
          <View style={styles.buttons}>
            {callState !== 'ended' && (
              <RoundButton label={t('Hang up')} color="#E5484D" onPress={call.hangUp}>
                <Icon icon={PhoneOff} size={s(26)} />
              </RoundButton>
            )}
            {callState === 'connected' && (
              <>
                <RoundButton label={t('Interrupt')} onPress={call.interrupt}>
                  {userSpeaking ? (
                    <LevelBars call={call} side="user" />
                  ) : (
                    <Icon icon={Square} size={s(20)} isFilled />
                  )}
                </RoundButton>
                <RoundButton label={micMuted ? t('Unmute') : t('Mute')} onPress={call.toggleMute}>
                  <Icon icon={micMuted ? MicOff : Mic} size={s(26)} />
                </RoundButton>
              </>
            )}
          </View>
          {callState === 'connected' && <Text style={styles.soft}>{t('voice_call_speak_or_interrupt')}</Text>}
        </View>
      </View>
    </AppBackground>
  );
}

/** Dots come and go behind a text, which stands still. */
function WithDots({ text }: { text: string }) {
  const [count, setCount] = useState(1);
  useEffect(() => {
    const timer = setInterval(() => setCount((last) => (last % DOTS) + 1), DOT_MS);
    return () => clearInterval(timer);
  }, []);
  return (
    <>
      {text + '.'.repeat(count)}
      <Text style={styles.unseen}>{'.'.repeat(DOTS - count)}</Text>
    </>
  );
}

function Transcript({ lines }: { lines: string[] }) {
  const view = useRef<ScrollView>(null);
  const [isScrolled, setIsScrolled] = useState(false);
  return (
    <GradientMask
      colors={[isScrolled ? 'transparent' : 'black', 'black', 'black', 'transparent']}
      locations={[0, 0.08, 0.92, 1]}
    >
      <ScrollView
        ref={view}
        showsVerticalScrollIndicator={false}
        scrollEventThrottle={100}
        onScroll={({ nativeEvent }) => setIsScrolled(nativeEvent.contentOffset.y > 0.5)}
        onContentSizeChange={() => view.current?.scrollToEnd()}
      >
        <Text role="log" style={styles.lines}>
          {lines.join('\n\n')}
        </Text>
      </ScrollView>
    </GradientMask>
  );
}

interface ButtonProps {
  label: string;
  color?: string;
  onPress: () => void;
  children: ReactNode;
}

const RoundButton = ({ label, color = colors.surfaceBright, onPress, children }: ButtonProps) => (
  <Pressable
    role="button"
    aria-label={label}
    onPress={onPress}
    style={[styles.button, { backgroundColor: color }]}
  >
    {children}
  </Pressable>
);

const styles = ScaledSheet.create({
  veil: { flex: 1, backgroundColor: 'rgba(0, 0, 0, 0.55)' },
  who: { flex: 3, alignItems: 'center', justifyContent: 'flex-end', gap: 20, paddingBottom: 16 },
  avatar: { width: 102, height: 102, borderRadius: 51, backgroundColor: colors.surfaceHigh },
  nameRow: {
    maxWidth: '100%',
    height: 24,
    flexDirection: 'row',
    alignItems: 'center',
    gap: 8,
    paddingHorizontal: 32,
  },
  name: { ...textStyles.title, flexShrink: 1 },
  unseen: { color: 'transparent' },
  words: { flex: 4 },
  lines: { ...textStyles.large, lineHeight: 24, opacity: 0.8, paddingHorizontal: 32, paddingBottom: 28 },
  status: { flex: 1, alignItems: 'center', justifyContent: 'center' },
  soft: textStyles.secondary,
  controls: { flex: 2, alignItems: 'center', gap: 18 },
  buttons: { flexDirection: 'row', gap: 40 },
  button: { width: 64, height: 64, borderRadius: 32, alignItems: 'center', justifyContent: 'center' },
});
