import { useState } from 'react';
import { useTranslation } from '#/i18n/useTranslation';
import type { CheckInInfo } from '#/wallet/types';
import DailyCheckInBonus from './checkIn/DailyCheckInBonus';
import DailyCheckInModal from './checkIn/DailyCheckInModal';
import InvitationCodeBonus from './invitation/InvitationCodeBonus';
import { useHasInvitationGem } from './invitation/useHasInvitationGem';
import { MissionBonus } from './missions/MissionBonus';
import { useCreateBonuses } from './missions/useCreateBonuses';
import { Section } from './Section';

/** The tasks of a young account. */
export function Starter({ checkInInfo }: { checkInInfo?: CheckInInfo }) {
  const { t } = useTranslation();
  const [isCheckInOpen, setCheckInOpen] = useState(false);
  // A card that was used here stays, locked, until the page is opened again.
  const [isCodeEnteredHere, setCodeEnteredHere] = useState(false);
  const takesCode = !useHasInvitationGem() || isCodeEnteredHere;
  const hasCalendar = !!checkInInfo?.is_new_user_check_in;
  const bonuses = useCreateBonuses();

  return (
    <>
      {(hasCalendar || takesCode || bonuses.length > 0) && (
        <Section title={t('Starter')}>
          {hasCalendar && <DailyCheckInBonus info={checkInInfo} onOpen={() => setCheckInOpen(true)} />}
          {takesCode && <InvitationCodeBonus onClaiming={() => setCodeEnteredHere(true)} />}
          {bonuses.map((mission) => (
            <MissionBonus key={mission.id} mission={mission} quest="starter" />
          ))}
        </Section>
      )}
      {/* Not the calendar's own: that goes with the seventh check-in. */}
      <DailyCheckInModal visible={isCheckInOpen} onClose={() => setCheckInOpen(false)} />
    </>
  );
}
