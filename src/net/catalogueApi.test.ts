import { AxiosError, type AxiosResponse } from 'axios';
import { ApiResponseError } from './apiResponse';
import { authClient } from './authClient';
import * as api from './catalogueApi';
import { publicClient } from './publicClient';
import { deleteUser, getBlacklistedUserListKey, getHeightRelationshipCharacters, getUser } from './userApi';

let data: unknown;
const answer = async () => ({ data: { code: 0, data } });
jest.spyOn(authClient, 'post').mockImplementation(answer);
const publicPost = jest.spyOn(publicClient, 'post').mockImplementation(answer);

test('an empty answer is a failure, an empty list or nothing, as each call has it', async () => {
  data = null;
  await expect(getUser()).rejects.toThrow('No user data');
  await expect(api.getStoryList({})).rejects.toThrow('No story data');
  await expect(api.getStoryPublic('1')).rejects.toThrow('No character data');
  expect(await api.getUserRoleCard({ character_id: '1' })).toBeNull();
  expect(await getHeightRelationshipCharacters()).toBeUndefined();
  data = {};
  expect(await api.getStoryList({})).toEqual([]);
});

test('the recommended feed is always told the tags', async () => {
  data = {};
  await api.getCharacterForYouList({ page: 0 });
  expect(publicPost.mock.lastCall?.[1]).toEqual({ page: 0, tag_ids: [] });
});

test('an account that the service still knows is never taken for deleted', async () => {
  data = { user_id: '1' };
  const refusal = new ApiResponseError('Take out your coins first', { data: { code: 2 } } as AxiosResponse);
  jest
    .mocked(authClient.post)
    .mockRejectedValueOnce(new AxiosError('Network Error'))
    .mockImplementationOnce((path) => (path.endsWith('/user/delete') ? Promise.reject(refusal) : answer()));
  await expect(deleteUser({ platform: 'android', device_info: '' })).rejects.toThrow();
});

test('a story can be read as a character', async () => {
  data = {
    story: { story_id: '7', title: 'Tide', summary: 'Sea', opening_remarks: 'Hi', is_translated: true },
  };
  const { character } = await api.getStoryPublic('7');
  expect(character).toMatchObject({
    story_id: '7',
    nickname: 'Tide',
    introduction: 'Sea',
    greeting: 'Hi',
    is_translated: true,
  });
  expect(character).not.toHaveProperty('character_id');
});

test('blocked users are paged from 1 until a page is not full', () => {
  const getKey = getBlacklistedUserListKey(2, 1);
  const user = { user_id: '1', nickname: '' };
  expect(getKey(0, null)?.req).toEqual({ page: 1, page_size: 2, block_type: 1 });
  expect(getKey(1, { users: [user, user] })?.req.page).toBe(2);
  expect(getKey(1, { users: [user] })).toBeNull();
});
