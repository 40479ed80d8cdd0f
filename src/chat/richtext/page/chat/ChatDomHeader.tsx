import { type ComponentProps, type ReactNode, useState } from 'react';
import { act } from '#/chat/richtext/page/host';
import { labels } from '#/chat/richtext/page/labels';
import { partsOfModelLabel } from '#/chat/settings/model/modelLabel';
import { BackIcon, HeartIcon, ModelIcon, SettingIcon } from './icons';

interface Props {
  characterName: string;
  characterFaceUrl: string;
  /** Beside the name. */
  badge?: ReactNode;
  /** On the right. */
  children?: ReactNode;
}

export function ChatDomHeader({ characterName, characterFaceUrl, badge, children }: Props) {
  return (
    <header className="chat-header" id="wexly-chat-header">
      <div className="chat-header-left">
        <button type="button" className="back-button" aria-label={labels.back} onClick={() => act('onBack')}>
          <BackIcon />
        </button>
        <button type="button" className="character-info" onClick={() => act('onOpenCharacterDrawer')}>
          {characterFaceUrl && (
            <Picture className="character-avatar" src={characterFaceUrl} alt={characterName} />
          )}
          <span className="character-name">{characterName}</span>
        </button>
        {badge}
      </div>
      <div className="chat-header-right">{children}</div>
    </header>
  );
}

export function HeaderButtons({ modelName = '' }: { modelName?: string }) {
  const [model, memory] = partsOfModelLabel(modelName);
  return (
    <>
      <button
        type="button"
        className="model-button"
        aria-label={`${labels.chooseModel} ${modelName}`}
        onClick={() => act('onOpenModelSelector')}
      >
        <span className="model-button-icon">
          <ModelIcon />
        </span>
        <span className="model-button-text">
          <span>{model || '\u00A0'}</span>
          {memory}
        </span>
      </button>
      <button
        type="button"
        className="setting-button"
        aria-label={labels.settings}
        onClick={() => act('onOpenSettingsDrawer')}
      >
        <SettingIcon />
      </button>
    </>
  );
}

export function LevelBadge({
  level,
  color = '#71E2D6',
  imageUri,
}: {
  level: number;
  color?: string;
  imageUri?: string;
}) {
  return (
    <button
      type="button"
      className="relationship-level-badge"
      style={{ color }}
      onClick={() => act('onOpenRelationshipLevel')}
    >
      {imageUri ? <Picture src={imageUri} /> : <HeartIcon />}
      LV{level}
    </button>
  );
}

/** Nothing in place of one that is broken. */
function Picture({ src, alt = '', className }: ComponentProps<'img'>) {
  const [brokenSrc, setBrokenSrc] = useState<string>();
  return (
    src !== brokenSrc && <img className={className} src={src} alt={alt} onError={() => setBrokenSrc(src)} />
  );
}
