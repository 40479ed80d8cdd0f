import { campaignEndpoints } from '../campaigns/endpoints';
import { chatMediaEndpoints } from '../chatMedia/endpoints';
import { commentEndpoints } from '../comments/endpoints';
import { createEndpoints } from '../create/endpoints';
import type { Endpoints } from '../endpoint';
import { gameEndpoints } from '../games/endpoints';
import { studioEndpoints } from '../games/studio';
import { inboxEndpoints } from '../inbox/endpoints';
import { cinemaEndpoints } from '../interactive/cinema';
import { miniPhoneEndpoints } from '../interactive/miniPhone';
import { memoryEndpoints } from '../memories/endpoints';
import { profileEndpoints } from '../profile/endpoints';
import { relationshipEndpoints } from '../relationship/endpoints';
import { richtextEndpoints } from '../richtext/endpoints';
import { showcaseEndpoints } from '../showcase/endpoints';
import { reportEndpoints } from '../support/reports';
import { callEndpoints } from '../voice/calls';
import { voiceEndpoints } from '../voice/endpoints';
import { walletEndpoints } from '../wallet/endpoints';
import { accountEndpoints } from './account';
import { catalogueEndpoints } from './catalogue';
import { chatEndpoints } from './chat';
import { chatBackgroundEndpoints } from './chatBackgrounds';
import { chatSettingEndpoints } from './chatSettings';
import { chattedListEndpoints } from './chattedList';
import { guideStatusEndpoints } from './guideStatus';
import { invitationEndpoints } from './invitations';
import { roleCardEndpoints } from './roleCards';
import { savedConversationEndpoints } from './savedConversations';
import { searchEndpoints } from './search';
import { starterPicksEndpoints } from './starterPicks';
import { trackingEndpoints } from './tracking';
import { translationEndpoints } from './translations';
import { uploadEndpoints } from './uploads';

/** Everything that the service answers, one file for each area. */
export const endpoints: Endpoints = {
  ...accountEndpoints,
  ...campaignEndpoints,
  ...catalogueEndpoints,
  ...chatEndpoints,
  ...commentEndpoints,
  ...createEndpoints,
  ...richtextEndpoints,
  ...cinemaEndpoints,
  ...miniPhoneEndpoints,
  ...chattedListEndpoints,
  ...savedConversationEndpoints,
  ...chatSettingEndpoints,
  ...chatBackgroundEndpoints,
  ...chatMediaEndpoints,
  ...gameEndpoints,
  ...studioEndpoints,
  ...guideStatusEndpoints,
  ...voiceEndpoints,
  ...callEndpoints,
  ...walletEndpoints,
  ...relationshipEndpoints,
  ...inboxEndpoints,
  ...invitationEndpoints,
  ...profileEndpoints,
  ...reportEndpoints,
  ...searchEndpoints,
  ...showcaseEndpoints,
  ...roleCardEndpoints,
  ...memoryEndpoints,
  ...starterPicksEndpoints,
  ...uploadEndpoints,
  ...trackingEndpoints,
  ...translationEndpoints,
};
