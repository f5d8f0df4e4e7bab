using Korrin.Missions;

namespace Korrin.World;

/// The id of a dance.
public sealed class DancingLineMissionId(string? value = "") : StringEntityId<DancingLineMissionId>(value);

/// The settings of a dance for the character who offers it.
public interface IDancingLineConfig
{
    /// The scene of the dance.
    SceneId MiniGameScene { get; }
    int AllowedAttempts { get; }
    DancingLineMissionId MissionId { get; }
}

public sealed record DancingLineConfig(SceneId MiniGameScene, int AllowedAttempts, DancingLineMissionId MissionId) : IDancingLineConfig;

/// One straight part of the track: the number of tiles before the corner, and the width in metres.
public readonly record struct LevelSegment(int StraightTiles, float Width = 1);

/// A track that fits its music: turning on the beat keeps the dancer on it.
public sealed record DancingLineLevelConfig
{
    /// Tiles a second. A tile is a metre long.
    public float PlayerSpeed { get; init; } = 6;

    /// If true, the dance begins forwards and first turns to the right; if false, the other way round.
    public bool IsLeftTurn { get; init; }
    public IReadOnlyList<LevelSegment> Segments { get; init; } = [];

    /// The moments of the turns as shares of the music's length. A dance with turns needs no `Segments`: `GeneratePath` works them out.
    public IReadOnlyList<float> Turns { get; init; } = [];

    /// The music; null for none.
    public MusicThemeId? MusicClip { get; init; }

    /// Seconds by which the music starts earlier, to allow for the delay of the sound and the player's reaction.
    public float MusicAhead { get; init; }

    /// Returns a copy with a segment for the time before each turn, and one for the rest of the music. The music's length is in seconds.
    public DancingLineLevelConfig GeneratePath(float musicLength)
    {
        if (MusicClip is null)
            throw new ArgumentException("Turns are shares of the music, and the dance has none.", nameof(MusicClip));
        var segments = new LevelSegment[Turns.Count + 1];
        var last = 0f;
        for (var i = 0; i < segments.Length; i++)
        {
            var next = i < Turns.Count ? Turns[i] : 1;
            segments[i] = CreateSegment(musicLength * (next - last));
            last = next;
        }
        return this with { Segments = segments };
    }

    private LevelSegment CreateSegment(float duration) => new(Math.Max((int)MathF.Ceiling(PlayerSpeed * duration) - 1, 1));
}

public interface IDancingLineConfigurations
{
    DancingLineLevelConfig GetLevel(DancingLineMissionId missionId);
}

public sealed class DancingLineConfigurations : Asset, IDancingLineConfigurations
{
    public required IReadOnlyDictionary<string, DancingLineLevelConfig> Levels { get; init; }

    public DancingLineLevelConfig GetLevel(DancingLineMissionId missionId) =>
        Levels.GetValueOrDefault(missionId!) ?? throw new KeyNotFoundException($"Dancing line mission with id {missionId} not found");
}
