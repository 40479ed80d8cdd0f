import '#/chat/richtext/page/styles/chat.css';
import { ChatDomPage } from '#/chat/richtext/page/chat/ChatDomPage';
import { showPage } from '#/chat/richtext/page/showPage';

showPage(ChatDomPage);
