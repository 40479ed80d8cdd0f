/** Whether the framework's own animations can run beside the script. */
export const useNativeDriver: boolean = true;
