namespace Korrin.World;

/// Creates one of several groups, with a certain probability.
public sealed class RandomEnemySpawnGroupController : AbstractSpawnGroupController
{
    /// The probability, from 0 to 1.
    public float SpawnChance { get; init; }
    public IReadOnlyList<EnemySpawnGroupPresetId> PresetIdSet { get; init; } = [];

    public void TrySpawn()
    {
        if (RandomServiceProvider.GetDefault().Value <= SpawnChance)
            SpawnGroup();
    }

    protected override EnemySpawnGroupPresetId ChoosePreset() => RandomUtility.GetRandom(PresetIdSet);
}
