namespace Korrin.World;

public sealed class ConversationId(string? value = "") : StringEntityId<ConversationId>(value);

public sealed class EmotionId(string? value = "") : StringEntityId<EmotionId>(value);

public interface IConversationDatabaseConfiguration
{
    ConversationDatabaseConfig.Conversation GetConversation(ConversationId conversationId);
}

/// The conversations of the game. Several documents may contain some.
public sealed class ConversationDatabaseConfig : Asset
{
    public IReadOnlyList<Conversation> Conversations { get; init; } = [];

    /// A conversation: lines that follow one another. Where several may follow, the player chooses.
    public sealed record Conversation
    {
        public required string ConversationId { get; init; }
        public IReadOnlyList<UnitResponse> AllUnitResponses { get; init; } = [];

        /// The possible first lines; if empty, the first line of the list.
        public IReadOnlyList<string> StartResponses { get; init; } = [];

        /// Lines by their ids, in the order of all lines.
        public List<UnitResponse> GetUnitResponses(IReadOnlyList<string> ids) =>
            [.. AllUnitResponses.Where(response => ids.Contains(response.Id))];

        public List<UnitResponse> GetStartResponses() =>
            StartResponses.Count == 0 ? [.. AllUnitResponses.Take(1)] : GetUnitResponses(StartResponses);
    }

    public sealed record UnitResponse
    {
        public required string Id { get; init; }

        /// The short text on the button, where the line is one of several answers.
        public LocalizationId ShortLineLocalizedKey { get; init; } = new();
        public required LocalizationId LineLocalizedKey { get; init; }

        /// The speaker: the player's hero or another character.
        public UnitTeam UnitType { get; init; } = UnitTeam.Neutral;
        public UnitId UnitId { get; init; } = new();
        public SpriteAssetId ActionIcon { get; init; } = new("chat");
        public IReadOnlyList<string> NextResponseIds { get; init; } = [];
    }
}

public sealed class ConversationDatabaseConfiguration : IConversationDatabaseConfiguration
{
    public ConversationDatabaseConfig.Conversation GetConversation(ConversationId conversationId) =>
        Assets
            .All<ConversationDatabaseConfig>()
            .SelectMany(database => database.Conversations)
            .FirstOrDefault(known => known.ConversationId == conversationId.ToString())
        ?? throw new ConfigurationException($"Can't find Conversation with id {conversationId}");
}

public interface IConversationTypingConfiguration
{
    /// Seconds between two letters.
    float TypingDelay { get; }

    /// Seconds for which a finished line stays.
    float WaitingTime { get; }
}

public sealed class ConversationTypingConfig : Asset, IConversationTypingConfiguration
{
    public float TypingDelay { get; init; } = 0.02f;
    public float WaitingTime { get; init; } = 4;
}

public interface IUnitNamesConfiguration
{
    LocalizationId GetUnitName(UnitId unitId);
}

/// The names of speakers without a preset: a term below "people" with their id.
public sealed class UnitNamesConfiguration : IUnitNamesConfiguration
{
    public LocalizationId GetUnitName(UnitId unitId) => new("people/" + unitId);
}

public interface IConversationInfoProvider
{
    LocalizationId GetUnitName(UnitTeam unitTeam, UnitId unitId);
    Sprite GetUnitIcon(UnitTeam unitTeam, UnitId unitId, EmotionId emotion);
}

public sealed class ConversationInfoProvider(IAssetDatabase assetDatabase, IPlayerProvider playerProvider, IUnitNamesConfiguration names)
    : IConversationInfoProvider
{
    private const string DefaultEmotion = "Default";
    private const string DefaultNpcName = "NPC";

    /// The sign of a voice without a figure.
    private const string VoiceSign = "chat";

    public LocalizationId GetUnitName(UnitTeam unitTeam, UnitId unitId) =>
        unitTeam == UnitTeam.Player ? playerProvider.Unit!.Stats.Preset.Name : names.GetUnitName(unitId);

    public Sprite GetUnitIcon(UnitTeam unitTeam, UnitId unitId, EmotionId emotion) =>
        unitTeam == UnitTeam.Player
            ? GetSprite(playerProvider.Unit!.Stats.Preset.Id, emotion, "Zidavo")
            : GetSprite(unitId, emotion, DefaultNpcName);

    private Sprite GetSprite(UnitId unitId, EmotionId emotion, string defaultUnitName)
    {
        foreach (
            var name in (string[])
                [
                    $"{unitId}{emotion}",
                    $"{unitId}{DefaultEmotion}",
                    $"{defaultUnitName}{emotion}",
                    $"{defaultUnitName}{DefaultEmotion}",
                    VoiceSign,
                ]
        )
            if (assetDatabase.TryGetSprite(new(name), out var sprite))
                return sprite;
        throw new ConfigurationException($"Can't find SpriteAsset with id {unitId}{emotion}");
    }
}
