using Korrin.Missions;

namespace Korrin.World;

/// A dance that can be danced.
public sealed class DancingLineMissionId(string? value = "") : StringEntityId<DancingLineMissionId>(value);

/// What somebody who offers the dance decides.
public interface IDancingLineConfig
{
    /// The scene where it is danced.
    SceneId MiniGameScene { get; }
    int AllowedAttempts { get; }
    DancingLineMissionId MissionId { get; }
}

public sealed record DancingLineConfig(SceneId MiniGameScene, int AllowedAttempts, DancingLineMissionId MissionId) : IDancingLineConfig;

/// One straight run: its tiles before the corner, and metres across.
public readonly record struct LevelSegment(int StraightTiles, float Width = 1);

/// A track that was laid out to its music: whoever turns on the beat stays on it.
public sealed record DancingLineLevelConfig
{
    /// Tiles a second. A tile is a metre long.
    public float PlayerSpeed { get; init; } = 6;

    /// The dance begins forwards, and turns to the right first; otherwise the other way round.
    public bool IsLeftTurn { get; init; }
    public required IReadOnlyList<LevelSegment> Segments { get; init; }

    /// The music; none: one has to hum.
    public MusicThemeId? MusicClip { get; init; }

    /// Seconds by which the music is ahead: so long it takes to the ears and from there to the fingers.
    public float MusicAhead { get; init; }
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
