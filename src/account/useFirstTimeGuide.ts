import type { GuideKey } from './guideStatus';
import { useChatPersistStore } from './useChatPersistStore';
import { useGuideStatusStore } from './useGuideStatusStore';

type DeviceFlag =
  | 'firstEnterStory'
  | 'firstEnterChooseModel'
  | 'firstAudioModalOpen'
  | 'firstAutoImageModalOpen'
  | 'firstAutoVideoModalOpen'
  | 'firstEnterRelationshipGuide'
  | 'firstRewardGuideOpen'
  | 'firstAutoMsgLengthGuideOpen'
  | 'firstVideoSoundGuideOpen';

/** Whether a guide is still to be shown. What the device remembers counts until the server's flags are there. */
export function useFirstTimeGuide(key: GuideKey, flag: DeviceFlag) {
  const isFirstHere = useChatPersistStore((state) => state[flag]);
  const isSeen = useGuideStatusStore((state) => state.getValue(key));
  return {
    isDue: typeof isSeen === 'boolean' ? !isSeen : isFirstHere,
    markSeen: () => {
      useChatPersistStore.setState({ [flag]: false });
      void useGuideStatusStore.getState().setAndSync(key, true);
    },
  };
}
