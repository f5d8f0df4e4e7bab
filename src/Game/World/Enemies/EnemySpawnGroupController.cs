namespace Korrin.World;

/// Creates its group when the scene asks for it.
public sealed class EnemySpawnGroupController : AbstractSpawnGroupController
{
    public EnemySpawnGroupPresetId PresetId { get; init; } = new();

    public void Spawn() => SpawnGroup();

    protected override EnemySpawnGroupPresetId ChoosePreset() => PresetId;
}
