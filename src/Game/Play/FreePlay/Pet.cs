namespace Korrin.Session.Pets;

/// Where a small companion hovers: anchors and distances in metres, in the owner's space.
public sealed record PetKeepDistanceConfig
{
    public Vector3 RightShoulderBase { get; init; } = new(0.39f, 1, -0.05f);
    public Vector3 LeftShoulderBase { get; init; } = new(-0.3f, 1, -0.05f);

    /// How far the companion drifts around its place at the shoulder, and how high above it.
    public float HoverRadius { get; init; } = 0.3f;
    public float HoverHeight { get; init; } = 0.5f;

    /// Seconds.
    public float TargetChangeInterval { get; init; } = 3;
    public float SwitchShoulderInterval { get; init; } = 10;
    public float AnimationTriggerInterval { get; init; } = 20;

    /// The greatest speed in metres a second, and the distance at which it is reached; nearer, the companion is slower.
    public float MaxMoveSpeed { get; init; } = 100;
    public float MaxDistance { get; init; } = 30;
    public float RotationSmooth { get; init; } = 2;
}

/// A small companion that hovers around its owner's shoulders. It hides outside free play, and sits still while the game is paused.
public sealed class Pet : SceneComponent
{
    private readonly StateMachine _machine = new();
    private EffectsPoolsManger? _effects;
    private IFreePlayStatusProvider? _freePlay;

    /// The part that moves and hides.
    public required Transform Body { get; init; }

    /// Drawn behind the companion while it flies.
    public Trail? TrailRenderer { get; init; }
    public EffectId SpawnEffectId { get; init; } = new("petPuff");
    public PetKeepDistanceConfig KeepDistance { get; init; } = new();

    /// From time to time one of these is played.
    public IReadOnlyList<DesignerActions> RandomAnimations { get; init; } = [];

    /// A random generator of its own: visual effects must not change the course of the game.
    internal Random Dice => field ??= new(SceneObject.Id);
    internal Transform Target => Transform.Parent ?? Transform;

    /// True in free play, and also on a stage, where there is no such service.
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
