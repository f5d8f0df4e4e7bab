namespace Korrin.World;

/// Replaces broken barrels and crates among its children after a while, when the player is not near enough to see it.
public sealed class Restock : SceneComponent
{
    private const float LookEvery = 5;

    private readonly List<Stand> _stands = [];
    private IGameObjectFactory _objects = null!;
    private IPlayerProvider _playerProvider = null!;

    public required SceneObject Template { get; init; }

    /// Seconds.
    public float Delay { get; set; } = 180;

    /// Metres from the player beyond which objects are replaced.
    public float OutOfSight { get; init; } = 80;

    public void Construct(IGameObjectFactory objects, IPlayerProvider playerProvider)
    {
        _objects = objects;
        _playerProvider = playerProvider;
    }

    protected override void OnStarted() => StartRoutine(Watch());

    private Routine Watch()
    {
        yield return Wait.Seconds(LookEvery); // by then all objects stand on the ground
        foreach (var thing in FindAll<ThrowableEnvironment>(In.Children))
            _stands.Add(new(thing, thing.Transform.Place));
        while (true)
        {
            foreach (var stand in _stands)
                Look(stand);
            yield return Wait.Seconds(LookEvery);
        }
    }

    private void Look(Stand stand)
    {
        if (!stand.Thing.IsDestroyed)
            return;
        stand.BrokenAt ??= Clock.Now;
        if (
            Clock.Now - stand.BrokenAt < Delay
            || _playerProvider.Unit is not { } player
            || Vector3.Distance(player.Body.Position, stand.Home.Position) < OutOfSight
        )
            return;
        stand.Thing.SceneObject.Destroy();
        var next = _objects.Instantiate(Template, Transform);
        next.Transform.Place = stand.Home;
        stand.Thing = next.Get<ThrowableEnvironment>();
        stand.BrokenAt = null;
    }

    private sealed class Stand(ThrowableEnvironment thing, Place home)
    {
        public ThrowableEnvironment Thing { get; set; } = thing;
        public Place Home => home;
        public double? BrokenAt { get; set; }
    }
}
