namespace Korrin.World;

/// A marker in the scene at which a group of enemies may appear. A new group replaces the last one.
public abstract class AbstractSpawnGroupController : SceneComponent
{
    private IEnemySpawnGroupWrapperFactory _wrapperFactory = null!;
    private EnemySpawnGroupWrapper? _wrapper;

    /// True when the group is a named preset; otherwise Config is used.
    public bool UsePresetId { get; init; } = true;
    public EnemySpawnGroupConfig? Config { get; init; }

    /// The units of the group; empty when there is no group any more.
    public IReadOnlyList<IUnit> SpawnedUnits => _wrapper?.SpawnedUnits ?? [];

    public void Construct(IEnemySpawnGroupWrapperFactory wrapperFactory) => _wrapperFactory = wrapperFactory;

    public void Despawn()
    {
        _wrapper?.Despawn();
        _wrapper = null;
    }

    protected abstract EnemySpawnGroupPresetId ChoosePreset();

    protected void SpawnGroup()
    {
        Despawn();
        _wrapper = UsePresetId ? _wrapperFactory.Create(ChoosePreset()) : _wrapperFactory.Create(Config ?? new());
        _wrapper.Spawn(Transform.Position, Transform.Rotation, SceneObject.Gone);
    }

    protected override void OnGone() => Despawn();
}
