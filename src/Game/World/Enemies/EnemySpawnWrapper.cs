/*
 * Spawns single enemies that share a brain, which is made on the first Spawn and released by
 * Dispose. Dispose leaves the enemies themselves in the world, so the owner has to call Despawn
 * for each of them.
 */
namespace Korrin.World;

/// The services needed to spawn enemies.
public sealed record EnemySpawnHelper(
    IUnitFactory Factory,
    IBotsBrainConfigStorage BrainConfigStorage,
    IBotsBrainProvider BrainProvider,
    IBotsBrainFactory BrainFactory
);

/// Spawns enemies who share one brain, so that they attack in turns. Until it is disposed, the optional configuration sets the rules for
/// all attacks on the player.
public sealed class EnemySpawnWrapper(EnemySpawnHelper helper, IPlayerProvider playerProvider, IBotsBrainConfig? config = null)
    : IDisposable
{
    private IBotsBrain? _brain;

    public IUnit Spawn(UnitPreset preset, PositionConfig at)
    {
        // Prepare runs while the arguments are evaluated, so the brain is registered and playing
        // before the unit exists.
        var unit = helper.Factory.SpawnEnemy(
            preset,
            at.Position,
            at.Rotation,
            Prepare().Id,
            new($"{at.Id}"),
            new EmptyAdditionalUnitSpawner(preset.Id)
        );
        unit.EnemyController!.SetSpawnPosition(at.Position, at.Rotation);
        unit.EnemyController.EnableAI = true;
        unit.IsActive = true;
        return unit;
    }

    public void Despawn(IUnit unit)
    {
        if (unit.IsExist)
            unit.DestroyUnit();
    }

    public void Dispose()
    {
        if (_brain is not { } brain)
            return;
        // Cleared first, so a second Dispose does nothing and a later Spawn would create a new
        // brain.
        _brain = null;
        if (config is not null && playerProvider.Unit is { } player)
            helper.BrainConfigStorage.ResetConfig(player);
        brain.SetPlay(false);
        helper.BrainProvider.Remove(brain.Id);
    }

    private IBotsBrain Prepare()
    {
        if (_brain is { } known)
            return known;
        // The rules are set only together with a new brain. If there is no player at that moment,
        // they are not applied by later spawns either.
        if (config is not null && playerProvider.Unit is { } player)
            helper.BrainConfigStorage.SetConfigForTarget(player, config);
        var brain = _brain = helper.BrainFactory.Create();
        helper.BrainProvider.Add(brain);
        brain.SetPlay(true);
        return brain;
    }
}
