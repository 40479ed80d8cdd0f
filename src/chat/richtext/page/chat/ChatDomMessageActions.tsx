import { type ComponentType, type MouseEventHandler, useState } from 'react';
import { act } from '#/chat/richtext/page/host';
import { labels } from '#/chat/richtext/page/labels';
import type { RichtextMessage } from '#/chatdata/richtextTypes';
import { copyText } from './copyText';
import {
  BacktrackIcon,
  ChevronLeftIcon,
  ChevronRightIcon,
  CollapseIcon,
  CopyIcon,
  EditIcon,
  RefreshIcon,
  SendAnotherMsgIcon,
} from './icons';
import { onlyWhereSeen } from './onlyWhereSeen';

export interface MessageActionsProps {
  message: RichtextMessage;
  isLatestCharMessage: boolean;
  isMutating: boolean;
  onRequestEdit: (message: RichtextMessage) => void;
  onSwitchRetell: (sequence: string, direction: 'prev' | 'next') => void;
}

/** Open below the newest reply while the chat is at rest, folded away everywhere else. */
export function ChatDomMessageActions(props: MessageActionsProps) {
  const { message, isLatestCharMessage, isMutating, onRequestEdit } = props;
  const { sequence, content } = message;
  const isGreeting = sequence === '0';
  const isCollapsible = !isLatestCharMessage || (!isGreeting && isMutating);
  const [isUnfolded, setIsUnfolded] = useState(false);
  if (!isCollapsible && isUnfolded) setIsUnfolded(false);
  const isExpanded = !isCollapsible || isUnfolded;

  return (
    <div className="message-actions">
      {!isCollapsible && <RetellSwitch {...props} />}
      <div className="message-operations-shell">
        {isCollapsible && (
          <IconButton
            className={`operation-btn operation-toggle-btn${isExpanded ? ' expanded' : ''}`}
            label={isExpanded ? labels.collapse : labels.expand}
            Icon={CollapseIcon}
            onClick={() => setIsUnfolded(!isUnfolded)}
          />
        )}
        <div
          className={`message-operations-collapse-content ${isExpanded ? 'expanded' : 'collapsed'}`}
          aria-hidden={!isExpanded}
        >
          <div className="message-operations">
            {!isCollapsible && !isGreeting && (
              <>
                <IconButton
                  label={labels.retell}
                  Icon={RefreshIcon}
                  onClick={onlyWhereSeen(() => act('onRetell', { sequence }))}
                />
                <IconButton
                  label={labels.sendAnother}
                  Icon={SendAnotherMsgIcon}
                  onClick={onlyWhereSeen(() => act('onSendAnotherMsg'))}
                />
              </>
            )}
            {!isGreeting && (
              <IconButton
                label={labels.backtrack}
                Icon={BacktrackIcon}
                disabled={isMutating}
                onClick={() => act('onRequestBacktrack', sequence)}
              />
            )}
            <IconButton
              label={labels.copy}
              Icon={CopyIcon}
              onClick={() => copyText(content).then(() => act('onCopySuccess'))}
            />
            {!isGreeting && (
              <IconButton label={labels.edit} Icon={EditIcon} onClick={() => onRequestEdit(message)} />
            )}
          </div>
        </div>
      </div>
    </div>
  );
}

function RetellSwitch({ message, isMutating, onSwitchRetell }: MessageActionsProps) {
  const total = message.retellHistory?.length ?? 0;
  const current = (message.currentRetellIndex ?? total - 1) + 1;
  if (total < 2) return null;
  return (
    <fieldset className="retell-switch" aria-label={labels.retells}>
      <IconButton
        className="retell-switch-btn"
        label={labels.previousRetell}
        Icon={ChevronLeftIcon}
        disabled={isMutating || current <= 1}
        onClick={() => onSwitchRetell(message.sequence, 'prev')}
      />
      <span className="retell-switch-index">{`${current} / ${total}`}</span>
      <IconButton
        className="retell-switch-btn"
        label={labels.nextRetell}
        Icon={ChevronRightIcon}
        disabled={isMutating || current >= total}
        onClick={() => onSwitchRetell(message.sequence, 'next')}
      />
    </fieldset>
  );
}

interface IconButtonProps {
  label: string;
  Icon: ComponentType;
  className?: string;
  disabled?: boolean;
  onClick: MouseEventHandler<HTMLButtonElement>;
}

const IconButton = ({ label, Icon, className = 'operation-btn', ...rest }: IconButtonProps) => (
  <button type="button" className={className} aria-label={label} {...rest}>
    <Icon />
  </button>
);
