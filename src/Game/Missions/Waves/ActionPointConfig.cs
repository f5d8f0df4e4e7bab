namespace Korrin.Missions;

/// Units that come together: they start near one point and form a group around it. Their indices start at 0, group by group.
public sealed record ActionPointConfig
{
    public IReadOnlyList<WaveUnitGroupConfig> UnitGroupConfigs { get; init; } = [];
    public SpawnVariantType SpawnVariantType { get; init; }
    public PositionId InstancePoint { get; init; } = new();

    public int GetTotalUnitsCount() => UnitGroupConfigs.Sum(group => group.Count);

    public UnitPreset GetUnitPresetByIndex(int unitIndex) => GetWaveUnitConfig(unitIndex).Preset;

    public IReadOnlyList<ISpawnBehaviour> GetUnitSpawnBehavioursByIndex(int unitIndex) => GetWaveUnitConfig(unitIndex).SpawnBehaviours;

    public WaveUnitGroupConfig GetWaveUnitConfig(int unitIndex)
    {
        var counted = 0;
        foreach (var group in UnitGroupConfigs)
            if (unitIndex < (counted += group.Count))
                return group;
        throw new InvalidOperationException($"{nameof(unitIndex)}({unitIndex}) is greater than the number of units");
    }

    public (Vector3 Position, Quaternion Rotation) GetInstancePointInfo(IPositionSetProvider positions) =>
        positions.Get(InstancePoint) is var point ? (point.Position, point.Rotation) : default;
}
