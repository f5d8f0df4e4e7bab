/*
 * Sends a burst of icons from a source to a counter and reports when they have landed. The view
 * turns a request into a number of particles, the controller gives each one random timings and a
 * splash direction, and the particle then moves itself frame by frame through two stages. Arrivals
 * come back through a callback that counts down to zero, after which Collect waits and tells the
 * caller. Requests may overlap, so the moving flag depends on a count of open flights.
 */
namespace Korrin.UI;

/// The resource that flies, its start and its counter.
public sealed record MoveResourcesConfig
{
    public Sprite? ResourceIcon { get; init; }
    public required Transform? SourcePoint { get; init; }

    /// The counter; the particles follow it when it moves.
    public required Transform? TargetPoint { get; init; }
    /// <summary>
    /// Also the upper limit for the number of particles; zero or less launches none, yet the
    /// completion action is still called after the delay.
    /// </summary>
    public int Amount { get; init; }
}

/// Lets collected resources fly to their counter.
public sealed class MoveResourcePopupViewModel : PopupViewModelBase
{
    public bool IsResourceMoving { get; set; }

    /// The action is called a moment after the last particle has arrived.
    public INotifyCommand<MoveResourcesConfig, Action?> MoveResources { get; } = new NotifyCommand<MoveResourcesConfig, Action?>();
}

public sealed class MoveResourcePopupView : PopupViewBase<MoveResourcePopupViewModel>
{
    /// Real seconds after the last particle has arrived.
    private const float CollectDelay = 1;
    /// <summary>
    /// Requests whose Collect is still to come or still waiting; each MoveResources call adds one
    /// and its single Collect takes it away, so the flag falls only with the last.
    /// </summary>
    private int _flights;

    public Vector2 SplashEffectRadius { get; init; } = new(30, 80);

    /// How many particles fly, depending on the amount.
    public Curve ParticlesCountCurve { get; init; } = Curve.Line(0, 0, 1, 1);
    public required ResourceParticleAnimationController ParticlesAnimator { get; init; }

    protected override void OnBind(MoveResourcePopupViewModel model) => Obey(model.MoveResources, MoveResources);

    private void MoveResources(MoveResourcesConfig config, Action? onComplete)
    {
        ViewModel!.IsResourceMoving = true;
        _flights++;
        // The curve value is rounded down and capped by the amount: 7.8 for an amount of 5 gives 5
        // particles, and 0.6 gives none.
        var flying = Math.Min((int)MathF.Floor(ParticlesCountCurve.At(config.Amount)), config.Amount);
        // Without particles, or when the window, the source or the target is missing, the resource counts as arrived at once.
        if (flying <= 0 || !SceneObject.IsActiveInScene || !config.SourcePoint.IsAlive || !config.TargetPoint.IsAlive)
        {
            Collect(onComplete).Forget();
            return;
        }
        // Arrive lowers flying, so the loop and the angles need a copy that stays fixed; with 4
        // particles the angles are 0, 90, 180 and 270 degrees.
        var count = flying;
        var start = config.SourcePoint.Position;
        for (var i = 0; i < count; i++)
            ParticlesAnimator.CreateParticle(
                Arrive,
                start,
                SplashEffectRadius.GetRandom(),
                360f / count * i,
                config.TargetPoint,
                config.ResourceIcon
            );

        void Arrive()
        {
            if (--flying == 0)
                Collect(onComplete).Forget();
        }
    }

    /// <summary>
    /// Real time lets the wait run on in a paused game. The flag is cleared before the action, so
    /// the action of the last open flight already reads false.
    /// </summary>
    private async Task Collect(Action? onComplete)
    {
        await Wait.RealSeconds(CollectDelay);
        if (--_flights == 0)
            ViewModel!.IsResourceMoving = false;
        onComplete?.Invoke();
    }
}

public enum ResourceParticleAnimationStage
{
    Default,
    Emitting,
    MoveToTarget,
    Complete,
}

/// The random values of one particle. Times are seconds.
public sealed record ResourceParticleAnimationConfig
{
    public float Stage1Duration { get; init; }
    public Vector3 TargetStage1 { get; init; }
    public required Curve Stage1Movement { get; init; }
    public float Stage2Duration { get; init; }
    public required Curve Stage2Movement { get; init; }
    public Vector2 Stage2Scale { get; init; }
    public Transform? FinalPoint { get; init; }
}

/// Chooses how each particle of its pool moves: first apart from the others, then to the counter.
public sealed class ResourceParticleAnimationController : SceneComponent
{
    public required ProgressivePool Particles { get; init; }
    public Vector2 Stage1Duration { get; init; } = new(0.25f, 0.4f);
    public List<Curve> Stage1Curves { get; init; } = [Curve.Line(0, 0, 1, 1)];
    public float RadiusScale { get; init; } = 2;
    public Vector2 Stage2Duration { get; init; } = new(0.45f, 0.7f);

    /// At the start and at the end of the way.
    public Vector2 Stage2Scale { get; init; } = new(1, 0.6f);
    public List<Curve> Stage2Curves { get; init; } = [Curve.Line(0, 0, 1, 1)];

    /// <summary>
    /// The angle is in degrees and the splash distance is radius times RadiusScale: radius 50 at 90
    /// degrees with a scale of 2 aims 100 units along Y from the start.
    /// </summary>
    public void CreateParticle(Action arrived, Vector3 initPosition, float radius, float angle, Transform target, Sprite? icon)
    {
        var (sin, cos) = MathF.SinCos(float.Radians(angle));
        ((ResourceParticle)Particles.Spawn()).Fly(
            arrived,
            initPosition,
            icon,
            new()
            {
                TargetStage1 = initPosition + new Vector3(cos, sin, 0) * radius * RadiusScale,
                Stage1Duration = Stage1Duration.GetRandom(),
                Stage1Movement = Stage1Curves.ToArray().GetRandom(),
                Stage2Duration = Stage2Duration.GetRandom(),
                Stage2Movement = Stage2Curves.ToArray().GetRandom(),
                Stage2Scale = Stage2Scale,
                FinalPoint = target,
            }
        );
    }
}

/// One flying icon. It moves on while the game is paused.
public sealed class ResourceParticle : OldPoolObject
{
    private ResourceParticleAnimationConfig? _animationConfig;
    private Vector3 _startPosition;
    private Vector3 _finalTarget;
    private Action? _finalAction;
    private float _currentDuration;

    public ResourceParticle() => AutoHide = false;

    public required Picture Icon { get; init; }
    public ResourceParticleAnimationStage AnimationStage { get; private set; }

    /// <summary>
    /// Resets the whole flight state, because a pooled particle still carries the values of its
    /// last flight.
    /// </summary>
    public void Fly(Action arrived, Vector3 from, Sprite? icon, ResourceParticleAnimationConfig config)
    {
        _finalAction = arrived;
        _animationConfig = config;
        _startPosition = from;
        _finalTarget = config.TargetStage1;
        _currentDuration = 0;
        Icon.Sprite = icon;
        Transform.Position = from;
        Transform.LocalScale = new(config.Stage2Scale.X);
        AnimationStage = ResourceParticleAnimationStage.Emitting;
    }

    /// Calls the arrival action exactly once, however the flight ends.
    public void Complete()
    {
        // Switching the object off below can lead back here through OnDisabled; the stage is
        // already Complete by then, so the second call ends at this test.
        if (AnimationStage is not (ResourceParticleAnimationStage.Emitting or ResourceParticleAnimationStage.MoveToTarget))
            return;
        AnimationStage = ResourceParticleAnimationStage.Complete;
        var arrived = _finalAction;
        _finalAction = null;
        SceneObject.IsActive = false;
        arrived?.Invoke();
    }

    protected override void OnFrame()
    {
        if (_animationConfig is not { } way)
            return;
        if (AnimationStage == ResourceParticleAnimationStage.Emitting)
            Splash(way);
        else if (AnimationStage == ResourceParticleAnimationStage.MoveToTarget)
            Approach(way);
        _currentDuration += Clock.RealDelta;
    }

    protected override void OnDisabled()
    {
        // A particle switched off in mid-flight counts as arrived; otherwise the countdown in
        // MoveResources would never reach zero.
        Complete();
        base.OnDisabled();
    }

    private void Splash(ResourceParticleAnimationConfig way)
    {
        var share = Share(way.Stage1Duration);
        Transform.Position = Vector3.Blend(_startPosition, _finalTarget, way.Stage1Movement.At(share).Clamped01);
        if (share >= 1)
        {
            // The real position is taken, as a curve need not end at 1 and the second stage would
            // then begin with a jump.
            _startPosition = Transform.Position;
            _currentDuration = 0;
            AnimationStage = ResourceParticleAnimationStage.MoveToTarget;
        }
    }

    private void Approach(ResourceParticleAnimationConfig way)
    {
        // Read anew each frame because the counter can move; if it is gone, the last known goal
        // remains.
        if (way.FinalPoint is { IsAlive: true } target)
            _finalTarget = target.Position;
        var share = Share(way.Stage2Duration);
        Transform.Position = Vector3.Blend(_startPosition, _finalTarget, way.Stage2Movement.At(share).Clamped01);
        // The scale follows the time share and not the movement curve: halfway in time, 1 to 0.6
        // gives 0.8.
        Transform.LocalScale = new(float.Lerp(way.Stage2Scale.X, way.Stage2Scale.Y, share));
        if (share >= 1)
            Complete();
    }

    /// <summary>
    /// A duration of zero or less counts as finished, which avoids a division by zero and ends the
    /// stage in its first frame.
    /// </summary>
    private float Share(float duration) => duration > 0 ? MathF.Min(1, _currentDuration / duration) : 1;
}
