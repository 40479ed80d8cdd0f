import { accountEndpoints } from './accounts/endpoints';
import { guideStatusEndpoints } from './accounts/guideStatus';
import { campaignEndpoints } from './campaigns/endpoints';
import { catalogueEndpoints } from './catalogue/endpoints';
import { searchEndpoints } from './catalogue/search';
import { starterPicksEndpoints } from './catalogue/starterPicks';
import { translationEndpoints } from './catalogue/translations';
import { chatBackgroundEndpoints } from './chat/backgrounds';
import { chatSettingEndpoints } from './chat/chatSettingEndpoints';
import { chattedListEndpoints } from './chat/chattedList';
import { chatEndpoints } from './chat/endpoints';
import { savedConversationEndpoints } from './chat/savedConversations';
import { chatMediaEndpoints } from './chatMedia/endpoints';
import { commentEndpoints } from './comments/endpoints';
import { createEndpoints } from './create/endpoints';
import type { Endpoints } from './endpoint';
import { gameEndpoints } from './games/endpoints';
import { studioEndpoints } from './games/studio';
import { inboxEndpoints } from './inbox/endpoints';
import { cinemaEndpoints } from './interactive/cinema';
import { miniPhoneEndpoints } from './interactive/miniPhone';
import { memoryEndpoints } from './memories/endpoints';
import { profileEndpoints } from './profile/endpoints';
import { relationshipEndpoints } from './relationship/endpoints';
import { richtextEndpoints } from './richtext/endpoints';
import { roleCardEndpoints } from './roleCards/endpoints';
import { showcaseEndpoints } from './showcase/endpoints';
import { reportEndpoints } from './support/reports';
import { trackingEndpoints } from './support/tracking';
import { uploadEndpoints } from './uploads/endpoints';
import { callEndpoints } from './voice/calls';
import { voiceEndpoints } from './voice/endpoints';
import { walletEndpoints } from './wallet/endpoints';
import { invitationEndpoints } from './wallet/invitations';

/** Everything that the service answers, area by area. */
export const endpoints: Endpoints = {
  ...accountEndpoints,
  ...guideStatusEndpoints,
  ...campaignEndpoints,
  ...catalogueEndpoints,
  ...searchEndpoints,
  ...starterPicksEndpoints,
  ...translationEndpoints,
  ...chatBackgroundEndpoints,
  ...chatSettingEndpoints,
  ...chattedListEndpoints,
  ...chatEndpoints,
  ...savedConversationEndpoints,
  ...chatMediaEndpoints,
  ...commentEndpoints,
  ...createEndpoints,
  ...gameEndpoints,
  ...studioEndpoints,
  ...inboxEndpoints,
  ...cinemaEndpoints,
  ...miniPhoneEndpoints,
  ...memoryEndpoints,
  ...profileEndpoints,
  ...relationshipEndpoints,
  ...richtextEndpoints,
  ...roleCardEndpoints,
  ...showcaseEndpoints,
  ...reportEndpoints,
  ...trackingEndpoints,
  ...uploadEndpoints,
  ...callEndpoints,
  ...voiceEndpoints,
  ...walletEndpoints,
  ...invitationEndpoints,
};
