namespace Korrin.World;

/// A particle of what was picked up. It jumps aside, rests, and flies back to where it came from.
public sealed class WorldLoot : Throwable
{
    private const float CloseEnough = 0.3f;

    private readonly CoroutineContainer _routine = new();

    /// The point to which the particle flies back, measured from where it was thrown.
    public Vector3 TargetOffset { get; init; } = new(0, 1.1f, 0);

    /// Seconds of rest, and of the flight back.
    public Vector2 CycleDuration { get; init; } = new(0.7f, 0.8f);

    public override void Release()
    {
        _routine.Stop();
        base.Release();
    }

    protected override void OnThrow(Vector3 position) => _routine.Start(Live(position + TargetOffset));

    private Routine Live(Vector3 target)
    {
        yield return Wait.Seconds(CycleDuration.X);
        ThrowableBehaviour?.Stop();
        for (var time = 0f; time < CycleDuration.Y && Vector3.Distance(Transform.Position, target) > CloseEnough; time += Clock.Delta)
        {
            Transform.Position = Vector3.Lerp(Transform.Position, target, Math.Min(time / CycleDuration.Y, 1));
            yield return Wait.Frame;
        }
        Release();
    }
}

public sealed record ResourceLootParticle(IResource Resource, PoolableElementId KeyId);

/// Which particles belong to which resource.
public sealed class WorldLootParticlesConfig : Asset
{
    public IReadOnlyList<ResourceLootParticle> Settings { get; init; } = [];

    /// The most particles for one pick-up.
    public int MaxSpawnCount { get; init; } = 5;

    public PoolableElementId? GetResourceParticleKey(IResource resource) =>
        Settings.FirstOrDefault(setting => setting.Resource.GetType() == resource.GetType())?.KeyId;
}
