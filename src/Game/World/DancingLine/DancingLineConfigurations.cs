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
    public IReadOnlyList<LevelSegment> Segments { get; init; } = [];

    /// The moments of the turns as shares of the music's length. With them no runs need to be counted: `GeneratePath` does that.
    public IReadOnlyList<float> Turns { get; init; } = [];

    /// The music; none: one has to hum.
    public MusicThemeId? MusicClip { get; init; }

    /// Seconds by which the music is ahead: so long it takes to the ears and from there to the fingers.
    public float MusicAhead { get; init; }

    /// Makes a run for the time before each turn, and one for the rest of the music, which is so many seconds long.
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
