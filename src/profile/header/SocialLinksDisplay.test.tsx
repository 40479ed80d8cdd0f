import { fireEvent, render, screen } from '@testing-library/react';
import { openBrowserAsync } from 'expo-web-browser';
import { SocialLinksDisplay } from './SocialLinksDisplay';

jest.mock('expo-web-browser', () => ({ openBrowserAsync: jest.fn(async () => {}) }));

test('only visible links are drawn, and only web pages are opened', () => {
  jest.spyOn(console, 'warn').mockImplementation(() => {});
  const links = [
    { platform: 'discord', url: ' HTTPS://discord.gg/a ', display_status: 1 },
    { platform: 'tiktok', url: 'javascript:alert(1)', display_status: 1 },
    { platform: 'kofi', url: 'https://hidden.test', display_status: 1 },
    { platform: 'youtube', url: 'https://hidden.test', display_status: 2 },
  ];
  render(<SocialLinksDisplay displayUrls={links} />);
  for (const link of screen.getAllByRole('link')) fireEvent.click(link);
  expect(jest.mocked(openBrowserAsync).mock.calls.map(([url]) => url)).toEqual(['HTTPS://discord.gg/a']);
});
