/*
 * Places one enemy at a scene object and owns it until Dispose, which removes the enemy and then
 * its brain. A routine calls Dispose by itself once the player is far enough away.
 */
namespace Korrin.World;

/// One enemy with an AI of its own, who is removed when the player moves away.
public sealed class LonelyEnemy(EnemySpawnHelper helper, IPlayerProvider playerProvider) : IDisposable
{
    private static readonly Wait Pause = Wait.Seconds(0.1f);

    private readonly CoroutineContainer _watch = new();
    private readonly EnemySpawnWrapper _spawner = new(helper, playerProvider);

    public IUnit? Unit { get; private set; }

    /// The distance is in metres; with 0 the enemy stays.
    public void Spawn(UnitPreset preset, SceneObject root, float despawnDistance)
    {
        var place = root.Transform.Place;
        Unit = _spawner.Spawn(
            preset,
            new()
            {
                Id = new($"{root.Id}"),
                Position = place.Position,
                Rotation = place.Rotation,
            }
        );
        // Without a distance no routine runs, so the enemy and its brain stay until the owner
        // calls Dispose.
        if (despawnDistance > 0)
            _watch.Start(Watch(Unit, despawnDistance));
    }

    public void Dispose()
    {
        _watch.Stop();
        if (Unit is { } unit)
            _spawner.Despawn(unit);
        Unit = null;
        _spawner.Dispose();
    }

    private Routine Watch(IUnit enemy, float distance)
    {
        // The distance is measured from the enemy's present position, not from where it appeared.
        // The loop also ends when the enemy is destroyed or inactive, so its brain is released
        // then too.
        while (enemy is { IsExist: true, IsActive: true } && !playerProvider.IsPlayerFar(enemy.Body.Position, distance))
            yield return Pause;
        Dispose();
    }
}
