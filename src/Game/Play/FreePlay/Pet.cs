namespace Korrin.Session.Pets;

/// Where a small companion keeps itself: anchors and metres as whoever it belongs to sees them.
public sealed record PetKeepDistanceConfig
{
    public Vector3 RightShoulderBase { get; init; } = new(0.39f, 1, -0.05f);
    public Vector3 LeftShoulderBase { get; init; } = new(-0.3f, 1, -0.05f);

    /// How far it drifts about its shoulder, and how high above it.
    public float HoverRadius { get; init; } = 0.3f;
    public float HoverHeight { get; init; } = 0.5f;

    /// Seconds.
    public float TargetChangeInterval { get; init; } = 3;
    public float SwitchShoulderInterval { get; init; } = 10;
    public float AnimationTriggerInterval { get; init; } = 20;

    /// Metres a second, reached at that distance; nearer it is slower.
    public float MaxMoveSpeed { get; init; } = 100;
    public float MaxDistance { get; init; } = 30;
    public float RotationSmooth { get; init; } = 2;
}

/// Flutters about the shoulders of whoever it belongs to. It hides when things get serious, and sits still while the game does.
public sealed class Pet : SceneComponent
{
    private readonly StateMachine _machine = new();
    private EffectsPoolsManger? _effects;
    private IFreePlayStatusProvider? _freePlay;

    /// The part that flies about, and hides.
    public required Transform Body { get; init; }

    /// Drawn behind it while it flies.
    public Trail? TrailRenderer { get; init; }
    public EffectId SpawnEffectId { get; init; } = new("petPuff");
    public PetKeepDistanceConfig KeepDistance { get; init; } = new();

    /// Actions of which it does one, now and then.
    public IReadOnlyList<DesignerActions> RandomAnimations { get; init; } = [];

    /// Its own dice: what is only seen must not change the game.
    internal Random Dice => field ??= new(SceneObject.Id);
    internal Transform Target => Transform.Parent ?? Transform;

    /// True while the player roams, and on a stage, where nobody plays.
    private bool IsFreePlay => _freePlay is not { IsFreePlay: false };

    public void Construct(Container container)
    {
        _effects = container.Find<EffectsPoolsManger>();
        _freePlay = container.Find<IFreePlayStatusProvider>();
    }

    internal void Puff()
    {
        if (_effects is not null)
            EffectsUtility.PlayEffect(_effects, Body.Position, SpawnEffectId);
    }

    protected override void OnCreated()
    {
        var near = new PetKeepDistanceState(this);
        var afraid = new PetAfraidState(this);
        var still = new PetStayAtPointState(this);
        Add(afraid, near, () => IsFreePlay);
        Add(near, afraid, () => !IsFreePlay);
        Add(near, still, () => Clock.Scale == 0);
        Add(afraid, still, () => Clock.Scale == 0);
        Add(still, near, () => Clock.Scale != 0 && IsFreePlay);
        Add(still, afraid, () => Clock.Scale != 0 && !IsFreePlay);
        _machine.SetState(near);

        void Add(IBaseState from, IBaseState to, Func<bool> isReady) => _machine.AddTransition(from, new Transition(to, isReady));
    }

    protected override void OnLateFrame() => _machine.OnUpdate();
}
