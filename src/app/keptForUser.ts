/**
 * Everything that keeps something of the user on the device. It is loaded before a session can end, so that
 * nothing of theirs stays, whichever pages were opened since the start.
 */
import '#/analytics/recommendTracking';
import '#/analytics/useVideoTracker';
import '#/campaigns/useActivityList';
import '#/chat/settings/background/useChatBackgroundStore';
import '#/campaigns/web/handedSession';
import '#/chatdata/state/chatDrafts';
import '#/chatdata/state/unsentMessages';
import '#/chatlist/chatListCache';
import '#/home/forYouListCache';
import '#/interactive/miniPhone/retryCache';
import '#/wallet/useSubscribeState';
import '#/relationship/badge/calendarDot';
import '#/widget/useWidget';
