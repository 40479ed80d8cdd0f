import { Text, View } from 'react-native';

export function App() {
  return (
    <View style={{ flex: 1, backgroundColor: '#34212A' }}>
      <Text style={{ color: 'white' }}>Wexly</Text>
    </View>
  );
}
