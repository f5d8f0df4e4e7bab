namespace Korrin.World;

/// One enemy with a brain of its own, who goes when the player leaves.
public sealed class LonelyEnemy(
    IUnitFactory unitFactory,
    IBotsBrainFactory botsBrainFactory,
    IBotsBrainProvider botsBrainProvider,
    IPlayerProvider playerProvider
) : IDisposable
{
    private static readonly Wait Pause = Wait.Seconds(0.1f);

    private readonly CoroutineContainer _watch = new();
    private IBotsBrain? _botsBrain;

    public IUnit? Unit { get; private set; }

    /// The distance is in metres; at 0 the enemy stays.
    public void Spawn(UnitPreset preset, SceneObject root, float despawnDistance)
    {
        _botsBrain = botsBrainFactory.Create();
        _botsBrain.SetPlay(true);
        botsBrainProvider.Add(_botsBrain);
        var place = root.Transform.Place;
        Unit = unitFactory.SpawnEnemy(
            preset,
            place.Position,
            place.Rotation,
            _botsBrain.Id,
            new($"{root.Id}"),
            new EmptyAdditionalUnitSpawner(preset.Id)
        );
        Unit.EnemyController!.SetSpawnPosition(place.Position, place.Rotation);
        Unit.EnemyController.EnableAI = true;
        Unit.IsActive = true;
        if (despawnDistance > 0)
            _watch.Start(Watch(Unit, despawnDistance));
    }

    public void Dispose()
    {
        _watch.Stop();
        if (Unit is { IsExist: true } unit)
            unit.DestroyUnit();
        Unit = null;
        if (_botsBrain is { } brain)
            botsBrainProvider.Remove(brain.Id);
        _botsBrain = null;
    }

    private Routine Watch(IUnit enemy, float distance)
    {
        while (enemy is { IsExist: true, IsActive: true } && !playerProvider.IsPlayerFar(enemy.Body.Position, distance))
            yield return Pause;
        Dispose();
    }
}
