namespace Korrin.World;

/// A person of the crowd as a real unit, whom a hero can greet, run into, frighten or lift. When no hero is near, a Pedestrian of the
/// scenery continues in their place.
public sealed class CityCrowdUnit : SceneComponent
{
    /// A hero lands on the person who falls faster than this speed, in metres a second, within this many metres beside them.
    private const float LandingSpeed = 2;
    private const float Landing = 1;
    private const float LeastPush = 1; // metres a second
    private const float Leap = 1.5f; // metres in one frame: a hero who moves farther was moved, and did not run
    private const float FadeSeconds = 0.3f;
    private static readonly NameId IsFemale = "IsFemale";
    private static readonly NameId Opacity = "Opacity";

    private readonly StateMachine _machine = new();
    private readonly IPlayerProvider _playerProvider;
    private readonly SmallTalk _talk;
    private readonly CityCrowdUnitMovementState _movement;
    private Figure? _figure;
    private bool _isSeized;
    private float? _heading; // degrees
    private double _nextGreeting;
    private double _pushedUntil;
    private Vector3 _heroWas;
    private int _side; // the side on which the person passes a hero: 1 or -1; 0 without a hero
    private int _turns;
    private float _opacity = 1;

    public CityCrowdUnit(
        IUnit unit,
        CityCrowdUnitConfiguration kind,
        CityCrowdConfiguration configuration,
        IPlayerProvider playerProvider,
        SmallTalk talk
    )
    {
        Unit = unit;
        Kind = kind;
        Configuration = configuration;
        _playerProvider = playerProvider;
        _talk = talk;
        _movement = new(this);
        var reached = new CityCrowdUnitPointReachedState(this);
        var loiter = new CityCrowdUnitLoiterState(this);
        var greeting = new CityCrowdUnitGreetingState(this);
        var curious = new CityCrowdUnitCuriousState(this);
        var panic = new CityCrowdUnitPanicState(this);
        var collision = new CityCrowdUnitPlayerCollisionState(this);

        foreach (var calm in (IBaseState[])[_movement, reached, loiter, greeting])
            _machine.From(calm, (collision, IsRunInto), (panic, CanPanic), (curious, HasFightNearby));
        _machine.From(_movement, (greeting, IsGreeting), (reached, () => HasArrived));
        _machine.From(reached, (greeting, IsGreeting), (_movement, () => reached.IsNextPointSelected), (loiter, () => reached.IsRestless));
        _machine.From(loiter, (greeting, IsGreeting), (_movement, () => loiter.IsOver));
        _machine.From(greeting, (_movement, () => greeting.IsOver));
        _machine.From(curious, (collision, IsRunInto), (panic, CanPanic), (_movement, () => curious.IsOver));
        _machine.From(panic, (collision, IsRunInto), (_movement, () => panic.IsOver));
        _machine.From(collision, (panic, () => collision.IsOver && CanPanic()), (_movement, () => collision.IsOver));
    }

    public IUnit Unit { get; }
    public CityCrowdUnitConfiguration Kind { get; }
    public CityCrowdConfiguration Configuration { get; }
    public Walker Walker => field ??= Get<Walker>();

    /// The movement that other units use. People of the crowd use it only while a skill moves them.
    private AbstractUniversalMovement Legs => field ??= Get<AbstractUniversalMovement>();

    /// The pedestrian of the scenery whom this unit replaces.
    public Pedestrian Passerby { get; private set; } = null!;
    public Vector3 Position => Transform.Position;
    public IUnit? Player => _playerProvider.Unit is { IsExist: true, IsActive: true } player ? player : null;

    /// The place of the last threat, from which the person runs away.
    public Vector3 Threat { get; private set; }
    public bool IsFrightened { get; set; }

    /// Whether a fight nearby was lost just now, and nobody should cheer.
    public bool IsHushed { get; set; }
    public bool HasArrived => !Walker.IsSearching && Walker.DistanceLeft <= 0.4f;
    public string DebugState => _machine.ToString();

    /// True once the body is ready: until then the pedestrian of the scenery is visible.
    public bool IsThere { get; private set; }

    public void Initialize(Pedestrian passerby)
    {
        Fade(1);
        Passerby = passerby;
        IsThere = false;
        IsFrightened = false;
        _isSeized = false;
        _figure ??= Find<Figure>(In.AllChildren);
        Unit.IsActive = true;
        Legs.IsOn = false;
        Unit.UseTransparentLayer();
        Unit.CombatManager.ReactionManager?.ReactionSwitchState += Seize;
        passerby.Double = this;
        TryAppear();
    }

    /// Hands over to the pedestrian of the scenery, who continues from here.
    public void Reset()
    {
        Unit.CombatManager.ReactionManager?.ReactionSwitchState -= Seize;
        Unit.CombatManager.InterruptAll();
        Unit.IsActive = false;
        Walker.IsOn = true;
        Walker.Destination = null;
        var wasThere = IsThere;
        Passerby.Double = null;
        IsThere = false;
        if (wasThere)
            Passerby.GoOnFrom(Position, Transform.Forward.Heading);
    }

    public void OnUpdate()
    {
        if (!IsThere)
            TryAppear();
        else if (_isSeized)
            TryBreakFree();
        else
            _machine.OnUpdate();
    }

    public void OnLightUpdate()
    {
        if (IsThere && !_isSeized)
            _machine.OnLightUpdate();
    }

    public void Show(NameId trigger) => Unit.Animator.Driver.SetTrigger(trigger);

    public void Greet()
    {
        if (Kind.GreetingMessages.Count > 0)
            _talk.TrySay(Transform, Kind.GreetingMessages, Configuration);
        else
            _talk.TryGreet(Transform, Kind.District, Configuration);
    }

    public void Say(IReadOnlyList<LocalizationId> messages) => _talk.TrySay(Transform, messages, Configuration);

    public void GoTo(Vector3 place, bool isRun, Areas areas)
    {
        Walker.Areas = areas;
        Walker.Speed = isRun ? Configuration.RunSpeed : Configuration.WalkSpeed * Passerby.Pace;
        Walker.Destination = place;
        _heading = null;
        Show(isRun ? "Run" : "Walk");
    }

    public void Stay(NameId pose)
    {
        Walker.Destination = null;
        Show(pose);
    }

    /// Turns on the spot, as quickly as possible.
    public void Face(Vector3 point)
    {
        var way = (point - Position).Flat;
        if (way.HasLength)
            _heading = way.Heading;
    }

    public void Face(float heading) => _heading = heading;

    /// Starts the pause before the next greeting.
    public void HasGreeted() => _nextGreeting = Clock.Now + Configuration.GreetingPause * (0.5f + Passerby.Whim);

    protected override void OnFrame()
    {
        if (!IsThere)
            return;
        Fade(float.MoveTowards(_opacity, Passerby.IsAtLens && !_isSeized ? 0 : 1, Clock.Delta / FadeSeconds));
        if (_isSeized)
            return;
        if (_heading is { } heading)
            Transform.Rotation = Quaternion.TurnTowards(
                Transform.Rotation,
                Quaternion.About(Vector3.Up, heading),
                Configuration.AngularSpeed * Clock.Delta
            );
        LetThrough();
    }

    private void Fade(float opacity)
    {
        if (opacity == _opacity)
            return;
        _opacity = opacity;
        foreach (var renderer in FindAll<Renderer>(In.Children))
            renderer.Overrides.Set(Opacity, opacity);
    }

    private void TryAppear()
    {
        if (_figure is { IsShown: false })
            return;
        IsThere = true;
        _heading = null;
        Transform.Place = new(Passerby.Position, Quaternion.About(Vector3.Up, Passerby.Heading));
        Walker.Warp(Passerby.Position);
        Unit.Animator.Driver.SetBool(IsFemale, Kind.IsFemale);
        _machine.SetState(_movement);
        Unit.Animator.Driver.Animator?.Refresh();
    }

    /// Moves out of a hero's way, so that the two do not overlap.
    private void LetThrough()
    {
        if (Player is not { } hero)
            return;
        var way = (Position - hero.Body.Position).Flat;
        var step = hero.Body.Position - _heroWas;
        _heroWas = hero.Body.Position;
        var near = way.Length();
        var reach = Configuration.CollisionRadius;
        if (near > reach * 2)
            _side = _turns = 0;
        if (near >= reach || MathF.Abs(Position.Y - hero.Body.Position.Y) > 1.5f)
            return;
        var aside = near > 0.05f ? way / near : hero.Body.Transform.Right;
        var round = StepRound(hero, aside);
        Navigation.Cast(Position, Position + aside * (reach - near) + round, Areas.All, out var place);
        if (round != default && Vector3.Dot(place - Position, round) < round.LengthSquared() / 2)
            TurnRound();
        Transform.Position = Walker.Position = place;
        // Counts as a push only if the hero has moved towards this person, and has not just been placed here.
        if (Vector3.Dot(step, aside) > LeastPush * Clock.Delta && step.Length() < Leap)
            _pushedUntil = Clock.Now + 0.1;
    }

    /// A walking person goes round a hero, on the side nearer to the goal. If the hero stands on the goal, the person counts as arrived.
    private Vector3 StepRound(IUnit hero, Vector3 aside)
    {
        if (Walker.Destination is not { } goal)
            return default;
        var left = (goal - hero.Body.Position).Flat;
        if (left.Length() < Configuration.CollisionRadius)
        {
            Walker.Destination = null;
            return default;
        }
        if (Vector3.Dot(left, aside) > 0)
            return default;
        var round = aside.Turned(90);
        if (_side == 0)
            _side = Vector3.Dot(round, left) < 0 ? -1 : 1;
        // After a change of sides the step is doubled, because the person's own walking still leads towards the narrow side.
        return round * (_side * (1 + _turns) * Walker.Speed * Clock.Delta);
    }

    /// The gap between the hero and an obstacle is too narrow: the person tries the other side once, and then gives up the goal.
    private void TurnRound()
    {
        if (_turns++ == 0)
            _side = -_side;
        else
            Walker.Destination = null;
    }

    /// Lets skills such as spells, threads and whirlwinds move the person.
    private void Seize(IUnitReaction reaction, SkillStatus status)
    {
        if (_isSeized || status != SkillStatus.Running)
            return;
        _isSeized = true;
        Walker.IsOn = false;
        Legs.IsOn = true;
    }

    private void TryBreakFree()
    {
        if (Unit.CombatManager.ReactionManager is { HasActive: true } || !Unit.State.IsOnGround)
            return;
        _isSeized = false;
        Legs.IsOn = false;
        Walker.IsOn = true;
        Unit.UseTransparentLayer();
        Walker.Warp(Position);
        if (Player is { } hero)
        {
            Threat = hero.Body.Position;
            IsFrightened = true;
        }
    }

    private bool IsRunInto()
    {
        if (Player is not { } hero)
            return false;
        var way = (hero.Body.Position - Position).Flat.Length();
        var above = hero.Body.Position.Y - Position.Y;
        return IsBelow(hero) ? way < Landing && above is > -0.5f and < 2 : Clock.Now < _pushedUntil && MathF.Abs(above) < 1;
    }

    public static bool IsBelow(IUnit hero) =>
        hero.HasAnyAttribute(UnitAttributesUtility.AirAttributes) && hero.Body.Velocity.Y < -LandingSpeed;

    /// True when an enemy is near enough to run away from. Targets without AI, such as hydrants, do not count.
    private bool CanPanic()
    {
        if (IsFrightened)
            return true;
        if (Player is null)
            return false;
        foreach (var enemy in Unit.CombatManager.EnemyProvider.ActiveEnemy)
        {
            if (!IsNear(enemy, Configuration.PanicRadius) || enemy.Unit.Stats.Preset.BehaviourConfig is null)
                continue;
            Threat = enemy.Unit.Body.Position;
            return IsFrightened = true;
        }
        return false;
    }

    public bool HasFightNearby() => IsPlayerNoticed() && HasEnemyNearby(static enemy => enemy.Unit.State.HasAgro);

    /// True while the hero is still there and no enemy is.
    public bool IsFightWon() => !IsHushed && IsPlayerNoticed() && !HasEnemyNearby(static _ => true);

    private bool IsPlayerNoticed() =>
        Player is { } hero && Vector3.DistanceSquared(hero.Body.Position, Position) <= Configuration.NoticeRadius.Sqr();

    private bool HasEnemyNearby(Predicate<EnemyController> isMeant)
    {
        foreach (var enemy in Unit.CombatManager.EnemyProvider.ActiveEnemy)
            if (IsNear(enemy, Configuration.NoticeRadius) && isMeant(enemy))
                return true;
        return false;
    }

    /// True for a living enemy within this many metres.
    private bool IsNear(EnemyController enemy, float radius) =>
        Vector3.DistanceSquared(enemy.Transform.Position, Position) <= radius.Sqr()
        && enemy is { IsAlive: true, Unit: { IsExist: true, State.IsDead: false } };

    private bool IsGreeting()
    {
        if (Clock.Now < _nextGreeting || Player is not { } hero)
            return false;
        var way = hero.Body.Position - Position;
        return way.LengthSquared() <= Configuration.ViewDistance.Sqr() && Vector3.Angle(Transform.Forward, way) <= Configuration.ViewAngle;
    }
}
