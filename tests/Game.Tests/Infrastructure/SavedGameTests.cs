using Korrin.Common.Metagame.Serialization;
using Serialization;

namespace Korrin.Tests.Infrastructure;

public class SavedGameTests
{
    private sealed class Memory : IValueStore
    {
        public readonly Dictionary<string, string> Values = [];
        public int Writes;

        public string? Read(string key) => Values.GetValueOrDefault(key);

        public void Clear() => Values.Clear();

        public void Write(string key, string? value)
        {
            Writes++;
            if (value is null)
                Values.Remove(key);
            else
                Values[key] = value;
        }
    }

    private sealed class Device : IDeviceIdProvider
    {
        public string Get() => "device";
    }

    private static GameStateStorage Storage() => new(new JsonSerializer(new DefaultSerializerSettings()), new Device(), new());

    private static EngineHost Engine(Memory memory) => new(new() { IsVirtual = true, Values = memory });

    [Fact]
    public void Many_saves_in_one_frame_are_one_write_with_all_changes()
    {
        var memory = new Memory();
        using (var engine = Engine(memory))
        {
            var storage = Storage();
            Assert.False(storage.IsStateExists());
            Assert.Throws<InvalidOperationException>(storage.Save);
            storage.Create(new());
            var before = memory.Writes;
            for (var i = 1; i <= 10; i++)
            {
                storage.Get().InGameTrackingActivationNumber = i;
                storage.Save();
            }
            engine.Update();
            Assert.Equal(before + 1, memory.Writes);
        }

        using (Engine(memory))
            Assert.Equal(10, Storage().Get().InGameTrackingActivationNumber);
    }

    [Fact]
    public void A_damaged_game_gives_way_to_the_last_one_that_could_be_read()
    {
        var memory = new Memory();
        using (var engine = Engine(memory))
        {
            var storage = Storage();
            storage.Create(new() { InGameTrackingActivationNumber = 7 });
            engine.Update();
        }
        using (Engine(memory))
        {
            Assert.Equal(7, Storage().Get().InGameTrackingActivationNumber);
            Preferences.Secret.Set(Storage().StorageKey, "{ \"InGameTrackingActivationNumber\": 9, \"Inv");
        }
        using (Engine(memory))
        {
            var lines = new List<string>();
            Log.Written += line => lines.Add(line.Message);
            Assert.Equal(7, Storage().Get().InGameTrackingActivationNumber);
            Assert.DoesNotContain(lines, line => line.Contains("InGameTracking"));
        }
    }
}
