namespace Korrin.World;

/// Its group comes when the scene asks for it.
public sealed class EnemySpawnGroupController : AbstractSpawnGroupController
{
    public EnemySpawnGroupPresetId PresetId { get; init; } = new();

    public void Spawn() => SpawnGroup();

    protected override EnemySpawnGroupPresetId ChoosePreset() => PresetId;
}
