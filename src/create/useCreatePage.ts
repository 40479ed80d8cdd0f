import { useNavigation, useRoute } from '@react-navigation/native';
import { useRef } from 'react';
import type { CreateStackParamList, StackNavigation } from '#/navigation/routeTypes';
import { useCreateStore } from './stores/useCreateStore';

const SECOND_TAP_MS = 600;

type Page = Exclude<keyof CreateStackParamList, 'Preview'>;
type Params = NonNullable<CreateStackParamList['Create'] & CreateStackParamList['ProfileDetail']>;

export const useCreateNavigation = () => useNavigation<StackNavigation<CreateStackParamList>>();

export const useCreateParams = (): Params => useRoute().params ?? {};

/** The form store that this page's parameters name. */
export function usePageStore() {
  const { isEdit, from } = useCreateParams();
  return useCreateStore(!!isEdit, from);
}

function useGuardedJump() {
  const navigation = useCreateNavigation();
  const own = useCreateParams();
  const lastJump = useRef(-Infinity);
  return (page: Page, params: Params = own) => {
    if (Date.now() - lastJump.current < SECOND_TAP_MS) return;
    lastJump.current = Date.now();
    navigation.navigate(page, { ...params }, { pop: true });
  };
}

/**
 * Two ways on to a page, or back to it where the stack holds it already; each ignores a second tap by itself.
 * The page gets this one's parameters unless others are given.
 */
export const useCreatePage = () => ({ jumpTo: useGuardedJump(), navigateTo: useGuardedJump() });
