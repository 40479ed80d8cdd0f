/** Red gems are kept until they are spent; blue ones are the free messages; coins are a creator's earnings. */
export interface WalletReply {
  gem_amount?: number | null;
  left_free_msg_amount?: number | null;
  has_inf_msg?: boolean;
  /** Epoch milliseconds. */
  next_refresh_time?: number | null;
  /** May have a fraction. */
  coin_amount?: number | null;
}

export interface UserWalletInfo {
  /** Red gems: what the balance cards show. */
  gemAmount: number;
  leftFreeMsgAmount: number | 'inf';
  nextRefreshTime: number;
  totalMsgAmount: number | 'inf';
  coinAmount: number;
  /** Red and blue gems: what a cost is compared with. */
  totalAmount: number;
}

export interface CheckInInfo {
  has_checkin_today: boolean;
  give_gem_count?: number;
  /** The seven days of a new user are running. */
  is_new_user_check_in?: boolean;
  /** One entry for each of them that is done. */
  date_list?: unknown[];
}

export interface GemBill {
  /** "consume" is a spending, anything else a gain. */
  type: string;
  consume_id?: number;
  obtain_id?: number;
  media_type?: string;
  biz_scene?: string;
  biz_id?: string;
  title?: string;
  /** Epoch seconds. */
  updated_at: number;
  /** Both without a sign. */
  blue_gem_change?: number | string;
  red_gem_change?: number | string;
}

export enum CoinLogTransactionType {
  CreatorIncome = 1,
  GemsExchange = 2,
  Withdrawal = 3,
  Refund = 4,
}

export interface CoinLog {
  transaction_type: CoinLogTransactionType;
  amount: number;
  /** Epoch seconds. */
  event_at: number;
  reference_id?: number;
  /** Of the withdrawal that the row belongs to. */
  reference_code?: string;
  withdraw_status?: string;
  description?: string;
}

export enum CollectGemChannel {
  EnterDiscord = 1,
  FollowInstagram = 2,
  FollowTwitter = 3,
  FollowTikTok = 4,
  FollowYoutube = 5,
  DownloadApp = 6,
  FollowFacebook = 7,
  ProductHuntVote = 8,
  SystemWidgetClaim = 18,
}

export const COMMENT_TASK_CHANNEL = 17;

export enum CommentTaskStatus {
  NOT_ELIGIBLE = 0,
  PENDING = 1,
  COMPLETED = 2,
}

export interface InvitationCodeCheck {
  is_valid: boolean;
  /** The gems that the code gives. */
  bonus_gem_num: number;
}

export interface RoleCardVideoActivityInfo {
  /** The mission is open to this user. */
  is_activity_reach_range?: boolean;
  has_role_card_with_pic?: boolean;
  /** The character of the latest chat; empty or "0" without one. */
  latest_cid?: string;
  has_generated_video?: boolean;
  has_claimed?: boolean;
}

export interface ClaimState {
  has_claimed: boolean;
}
