/*
 * Creates group wrappers through the container, which supplies their services, while the
 * configuration is passed in directly or looked up by preset id, throwing if it is unknown.
 */
namespace Korrin.World;

public interface IEnemySpawnGroupWrapperFactory
{
    EnemySpawnGroupWrapper Create(EnemySpawnGroupConfig config);
    EnemySpawnGroupWrapper Create(EnemySpawnGroupPresetId presetId);
}

public sealed class EnemySpawnGroupWrapperFactory(IEnemySpawnGroupPresetsConfig presetsConfig, Container container)
    : IEnemySpawnGroupWrapperFactory
{
    public EnemySpawnGroupWrapper Create(EnemySpawnGroupConfig config) => container.Make<EnemySpawnGroupWrapper>(config);

    public EnemySpawnGroupWrapper Create(EnemySpawnGroupPresetId presetId) => Create(presetsConfig.Get(presetId));
}
