import { videoAddresses } from '../pictures/shots';

/** The characters that greet with a video. */
const greeters = ['1303', '1503', '1803'];

export function greetingVideoOf(id: string, origin: string) {
  if (!greeters.includes(id)) return null;
  const { url, cover_url } = videoAddresses({ of: id, take: 0 }, origin);
  return { video_url: url, cover_url };
}
