namespace Korrin.Missions;

/// The waves of one fight. Its positions are measured from where the fight takes place.
public sealed class FightWaveSetConfig : PositionsConfigAsset
{
    private static readonly PositionConfig Middle = new();

    public IReadOnlyList<WaveActionsConfig> Waves { get; init; } = [];

    /// The place of a point; one without a name is the middle of the fight.
    public override PositionConfig? GetPositionConfig(PositionId point) =>
        point.IsNone() ? Middle : Points.FirstOrDefault(known => known.Id == point);
}

public sealed record WaveActionsConfig
{
    /// The share of the earlier waves' health that is gone when this one begins.
    public float SpawnNextCondition { get; init; }

    /// Whether the units are there at once. Else they come walking.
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

/// What is done to a unit when it comes.
public interface ISpawnBehaviour
{
    void Apply(IUnit unit);
}
