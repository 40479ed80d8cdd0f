/**
 * What one run of the app leaves on the device for the next belongs to whoever is signed in. It is known here
 * from the start: whoever signs out may not have opened the screen that wrote it.
 */
import '#/analytics/recommendTracking';
import '#/analytics/useVideoTracker';
import '#/chat/core/chatDrafts';
import '#/chat/core/unsentMessages';
import '#/chatlist/chatListCache';
import '#/home/forYouListCache';
