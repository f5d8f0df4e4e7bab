using Korrin.Benchmarks;
using Korrin.Common.Metagame.Serialization;
using Newtonsoft.Json;
using Newtonsoft.Json.Linq;
using JsonSerializer = Serialization.JsonSerializer;

namespace Korrin.Tests;

public sealed class SavedGameTests
{
    private static readonly JsonSerializer Serializer = new(new DefaultSerializerSettings());

    [Fact]
    public void A_new_game_is_written_whole_and_plainly()
    {
        var text = Serializer.Serialize(new GameState());
        var document = JObject.Parse(text);

        Assert.DoesNotContain('\n', text);
        Assert.DoesNotContain("$type", text);
        Assert.StartsWith("""{"ApplicationStore":0,"InGameTrackingActivationNumber":0,""", text);
        Assert.Contains("\"CreatedAt\":\"0001-01-01T00:00:00\"", text);
        Assert.Equal(
            """{"Cash":{"Amount":0},"Toxin":{"Amount":0},"HeroTokens":{"Amount":0},"AdTokens":{"Amount":0},"CharacterParts":[],"Equipment":{"EquipmentSet":[],"BroomSlotState":{"ActiveBroom":"","ActiveBroomTrail":""},"ActiveWand":"","ActiveHat":""},"Potions":{"WrongAmount":0,"Potions":{}}}""",
            document["Inventory"]!.ToString(Formatting.None)
        );
        Assert.Equal("""{"IsTestCompleted":false}""", document["HouseSelection"]!.ToString(Formatting.None));
        Assert.Equal(44 - 3, document.Count);
    }

    [Fact]
    public void A_long_game_comes_back_as_it_was()
    {
        var text = Serializer.Serialize(LongTimePlayer.MakeState());
        var state = Serializer.Deserialize<GameState>(text)!;

        Assert.Equal(text, Serializer.Serialize(state));
        Assert.Equal(QualityLevel.ExtraLow, state.QualityLevel);
        Assert.Equal(DateTimeKind.Utc, state.CreatedAt.Kind);
        Assert.Equal(LongTimePlayer.Now, state.CharacterSet.Characters[0].FlyEnergy.RestoreTime.ToUniversalTime());
        Assert.Equal(65, Assert.Single(state.Inventory.CharacterParts).Amount);
        Assert.Contains("\"ShowLog\":{\"AfterInterstitial\":[\"Offer0\",\"Offer1\"]}", text);
        Assert.Contains("\"Duration\":\"00:30:00\"", text);
        Assert.Contains("\"MissionCompletionCounters\":{\"0\":1,\"1\":1,\"2\":1}", text);
    }

    [Theory]
    [InlineData("{}")]
    [InlineData(
        """{"Pets":null,"CampSet":{"CompletedMissions":[{"CampSetId":"Camp"}]},"Unknown":[1,{"a":2}],"CharacterSkinUnlockerSet":{"GoalUnlockers":[{"CharacterSkinId":"Coat"}]}}"""
    )]
    [InlineData(
        """{"QualityLevel":7,"Environment":{"TimeMode":-2},"CharacterSet":{"Characters":[null,{"Level":3},{"Id":"Vezi"}]},"Mounts":{"ObtainedMounts":[{},"Lampnewt"]},"Inventory":{"CharacterParts":[null]}}"""
    )]
    public void What_an_older_or_damaged_game_lacks_is_there_and_empty(string text)
    {
        var state = Serializer.Deserialize<GameState>(text)!;

        AssertComplete(state);
        Assert.Null(state.QualityLevel);
        Assert.Null(state.Environment.TimeMode);
        Assert.All(state.CharacterSet.Characters, hero => Assert.Equal(CharacterId.Vezi, hero.Id));
    }

    [Fact]
    public void A_number_that_is_missing_is_zero_whatever_a_new_game_has()
    {
        var state = Serializer.Deserialize<DailyRewardSequenceState>("""{"DailyRewardSequenceId":"Weekly"}""")!;
        Assert.False(state.IsFirstEnter);
    }

    [Fact]
    public void Damage_anywhere_ends_in_a_clear_error_or_a_game_that_can_be_played()
    {
        var text = Serializer.Serialize(LongTimePlayer.MakeState());
        var dice = new Random(4);
        var refused = 0;
        for (var i = 0; i < 400; i++)
        {
            var at = dice.Next(text.Length);
            var damaged = (i % 4) switch
            {
                0 => text[..at],
                1 => text.Remove(at, Math.Min(dice.Next(1, 40), text.Length - at)),
                2 => text.Insert(at, ((char)dice.Next(32, 126)).ToString()),
                _ => text[..at] + (char)dice.Next(1, 300) + text[Math.Min(at + 1, text.Length)..],
            };
            if (Serializer.DeserializeWhatFits<GameState>(damaged) is { } rest)
                AssertComplete(rest);
            try
            {
                AssertComplete(Serializer.Deserialize<GameState>(damaged)!);
            }
            catch (JsonSerializationException error)
            {
                refused++;
                Assert.Null(error.InnerException);
                Assert.Matches(
                    "^An error has occurred while deserializing data. Error message: [A-Za-z ()]+, Type: Korrin.Common.Metagame.State.GameState, Length: \\d+, Line: \\d+, Position: \\d+$",
                    error.Message
                );
            }
        }
        Assert.InRange(refused, 100, 399);
    }

    [Theory]
    [InlineData("{\"more\":[1,{}]}")]
    [InlineData("\"many\"")]
    [InlineData("[[1],2]")]
    public void A_value_of_another_kind_takes_nothing_else_with_it(string value)
    {
        var state = LongTimePlayer.MakeState();
        var level = state.CharacterSet.Characters[0].Level;
        state.CharacterSet.Characters[0].Level = 77777;
        var text = Serializer.Serialize(state).Replace("77777", value);
        var read = Serializer.DeserializeWhatFits<GameState>(text)!;
        Assert.Equal(0, read.CharacterSet.Characters[0].Level);
        read.CharacterSet.Characters[0].Level = state.CharacterSet.Characters[0].Level = level;
        Assert.Equal(Serializer.Serialize(state), Serializer.Serialize(read));
    }

    [Theory]
    [InlineData("")]
    [InlineData("{\"Player\":{\"Nickname\":\"Morrow")]
    [InlineData("{\"Player\":{\"Tags\":\"Morrow\"}}")]
    [InlineData("{\"Inventory\":{\"CharacterParts\":[{\"CharacterId\":\"\",\"Amount\":5,\"Nickname\":\"Morrow\"}]}}")]
    [InlineData("{\"Player\":{\"$type\":\"Morrow\"}}")]
    public void A_refused_text_is_told_to_nobody(string text)
    {
        using var host = new EngineHost(new() { IsVirtual = true });
        var lines = new List<string>();
        host.Log.Written += line => lines.Add(line.ToString());

        var error = Assert.Throws<JsonSerializationException>(() => Serializer.Deserialize<GameState>(text));

        Assert.DoesNotContain("Morrow", error.ToString());
        Assert.DoesNotContain("Morrow", Assert.Single(lines));
    }

    /// Checks that every part, list and map exists, and that lists contain no null.
    private static void AssertComplete(object part)
    {
        foreach (var (name, value) in MembersOf(part))
        {
            if (value is string)
                continue;
            Assert.True(value is not null, $"{part.GetType().Name}.{name} is missing.");
            if (value is System.Collections.IEnumerable list and not System.Collections.IDictionary)
                foreach (var entry in list)
                {
                    Assert.NotNull(entry);
                    if (IsState(entry.GetType()))
                        AssertComplete(entry);
                }
            else if (IsState(value.GetType()))
                AssertComplete(value);
        }
    }

    private static IEnumerable<(string Name, object? Value)> MembersOf(object part)
    {
        var type = part.GetType();
        return type.GetProperties()
            .Select(property => (property.Name, property.PropertyType, Value: property.GetValue(part)))
            .Concat(type.GetFields().Select(field => (field.Name, PropertyType: field.FieldType, Value: field.GetValue(part))))
            .Where(member => IsState(member.PropertyType) || member.PropertyType.IsGenericType && !member.PropertyType.IsValueType)
            .Select(member => (member.Name, member.Value));
    }

    private static bool IsState(Type type) => type.Namespace!.StartsWith("Korrin.Common.Metagame.State") && type.IsClass;
}
