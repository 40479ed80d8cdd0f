import useSWRMutation from 'swr/mutation';

/** A call that a page starts itself, and whether it runs. The trigger rejects as the call does. */
export function useMutation<Argument, Result>(key: string, call: (argument: Argument) => Promise<Result>) {
  const { trigger, ...state } = useSWRMutation(key, (_, { arg }: { arg: Argument }) => call(arg));
  return { ...state, trigger: trigger as (argument: Argument) => Promise<Result> };
}
