namespace Korrin.World;

/// Brings one of several groups, sometimes.
public sealed class RandomEnemySpawnGroupController : AbstractSpawnGroupController
{
    /// From 0 to 1.
    public float SpawnChance { get; init; }
    public IReadOnlyList<EnemySpawnGroupPresetId> PresetIdSet { get; init; } = [];

    public void TrySpawn()
    {
        if (RandomServiceProvider.GetDefault().Value <= SpawnChance)
            SpawnGroup();
    }

    protected override EnemySpawnGroupPresetId ChoosePreset() => RandomUtility.GetRandom(PresetIdSet);
}
