namespace Korrin.Missions;

/// The waves of one fight. Its positions are relative to the place of the fight.
public sealed class FightWaveSetConfig : PositionsConfigAsset
{
    private static readonly PositionConfig Middle = new();

    public IReadOnlyList<WaveActionsConfig> Waves { get; init; } = [];

    /// The position of a point; an empty id means the middle of the fight.
    public override PositionConfig? GetPositionConfig(PositionId point) =>
        point.IsNone() ? Middle : Points.FirstOrDefault(known => known.Id == point);
}

public sealed record WaveActionsConfig
{
    /// The share of the earlier waves' health that has to be gone before this wave begins.
    public float SpawnNextCondition { get; init; }

    /// Whether the units appear at their places at once. Otherwise they walk there.
    public bool InstantSpawnOnPoints { get; init; }
    public IReadOnlyList<ActionPointConfig> ActionPoints { get; init; } = [];
}

/// Units of one kind.
public sealed record WaveUnitGroupConfig
{
    public int Count { get; init; } = 1;
    public required UnitPreset Preset { get; init; }
    public IReadOnlyList<ISpawnBehaviour> SpawnBehaviours { get; init; } = [];
}

/// An action that is applied to a unit when it appears.
public interface ISpawnBehaviour
{
    void Apply(IUnit unit);
}
