using Korrin.Units.CoreUnit.Skills;

namespace Korrin.Session;

/// Moves the camera aside during attacks in which the hero and the target would cover each other. It does the same, more slowly, where the
/// hero has stopped at a place of delivery, and where the hero stands in front of the nearest enemy. Input from the player always stops it.
public sealed class BesideView : SceneComponent
{
    /// Seconds from the beginning of a skill for which the camera moves aside: when the skill has already ended, and at most while it still
    /// runs.
    private const float Shortest = 0.9f;
    private const float Longest = 3;

    /// The camera's speed in degrees a second: the least, and what is added for each degree that is missing.
    private const float LeastSpeed = 12;
    private const float SpeedPerDegree = 5;

    /// Metres between the hero and the target as seen in the picture, so that there is a gap between their heads.
    private const float Apart = 1.15f;

    /// The speed in metres a second up to which the hero counts as standing.
    private const float Still = 0.4f;

    /// Metres to the place of delivery, seconds for which the hero has to stand still, and the share of the camera's speed in these cases.
    private const float Before = 5;
    private const float Pause = 0.25f;
    private const float Calm = 0.4f;

    /// Metres within which an enemy is looked for, and the degrees between the view and the enemy, so that the hero's back does not cover
    /// it.
    private const float Foes = 20;
    private static readonly Interval InSight = new(18, 36);

    private IPlayerProvider? _playerProvider;
    private IPointsOfInterestStorage? _points;
    private double _stopped;
    private bool _isSteered;
    private IActiveSkill? _skill;
    private ISkillTarget? _target;
    private double _began;

    /// Degrees between the view and the direction to the target: for a distant target, and for one at arm's length.
    public Interval Angle { get; init; } = new(36, 58);

    private bool IsOver => Clock.Now - _began > (_skill is { Status: SkillStatus.Running } ? Longest : Shortest);

    public void Construct(IPlayerProvider playerProvider, IPointsOfInterestStorage points)
    {
        _playerProvider = playerProvider;
        _points = points;
        playerProvider.Subscribe<SkillStartSignal>(Begin);
    }

    protected override void OnGone() => _playerProvider?.Unsubscribe<SkillStartSignal>(Begin);

    protected override void OnLateFrame()
    {
        if (
            _playerProvider?.Unit is not { IsExist: true } hero
            || Get<ICameraManager>().PlayerCamera is not { FreeLookCamera: not null } camera
        )
            return;
        if (!hero.Body.IsGrounded || hero.Body.Velocity.Flat.Length() > Still)
            (_stopped, _isSteered) = (Clock.Now, false);
        var look = (hero.Body.Position - Transform.Position).Flat.Heading;
        if (!camera.AxisRotationsInput.IsZero())
            (_target, _isSteered) = (null, true);
        else if (_target is { HasTarget: true } target && !IsOver)
            Drift(camera, (target.TargetPosition - hero.Body.Position).Flat, camera.AxisRotations.X, 1, Angle);
        else if (_isSteered || Clock.Now - _stopped < Pause)
            return;
        else if (hero.State.InBattle.CurrentValue)
        {
            if (FindFoe(hero) is { } foe)
                Drift(camera, (foe.Body.Position - hero.Body.Position).Flat, look, Calm, InSight);
        }
        else if (Clock.Now - _stopped < Longest && FindDelivery(hero.Body.Position) is { } place)
            Drift(camera, (place - hero.Body.Position).Flat, look, Calm, Angle);
    }

    /// The nearest enemy that attacks the hero.
    private static IUnit? FindFoe(IUnit hero)
    {
        var foes = hero.CombatManager.EnemyAround;
        var nearest = default(IUnit);
        var distance = Foes;
        for (var i = 0; i < foes.Count; i++)
        {
            if (foes[i] is not { IsExist: true, State: { HasAgro: true, IsDead: false } } foe)
                continue;
            var away = Vector3.Distance(foe.Body.Position, hero.Body.Position);
            if (away < distance)
                (nearest, distance) = (foe, away);
        }
        return nearest;
    }

    private Vector3? FindDelivery(Vector3 hero)
    {
        foreach (var point in _points!.GetAll())
            if (
                point is AbstractMissionPointOfInterest { IndicatorType: IndicatorType.Delivery }
                && Vector3.Distance(point.PositionProvider.Position, hero) < Before
            )
                return point.PositionProvider.Position;
        return null;
    }

    /// Turns the camera until `way`, the direction from the hero to the target, is far enough beside `look`. That is the camera's own
    /// heading, or for a hero who stands still the heading from the camera to the hero, because the camera then stands to the side.
    private static void Drift(IThirdPersonCamera camera, Vector3 way, float look, float haste, Interval angle)
    {
        if (!way.HasLength)
            return;
        var now = camera.AxisRotations;
        var away = float.AngleBetween(look, way.Heading);
        var wanted = Math.Clamp(float.Degrees(MathF.Asin((Apart / way.Length()).Clamped01)), angle.Min, angle.Max);
        // A target between the camera and the hero is passed on its nearer side.
        if (MathF.Abs(away) > 90)
            away = float.AngleBetween(look, (-way).Heading);
        var missing = wanted - MathF.Abs(away);
        if (missing <= 0)
            return;
        var step = Math.Min(missing, (LeastSpeed + SpeedPerDegree * missing) * haste * Clock.Delta);
        camera.AxisRotations = now with { X = now.X - MathF.CopySign(step, away) };
    }

    private void Begin(SkillStartSignal signal)
    {
        _skill = signal.Skill;
        _target = signal.Skill.SkillTarget;
        _began = Clock.Now;
    }
}
