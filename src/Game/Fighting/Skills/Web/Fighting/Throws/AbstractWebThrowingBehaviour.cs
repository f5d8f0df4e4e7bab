/*
 * Moves a thrown object by hand in three stages, which the skill runs in the order Pull, Rotate,
 * Throw. Pull stores the hero's direction. Rotate reads the object's place as heading, radius and
 * height round the hero, swings it, chooses the landing point and swings on until the wind-up can
 * begin. Throw does the wind-up, raises RemoveWebAction, flies the object to its goal and calls
 * Land. The turns share heading, radius and height, so each goes on where the last one stopped.
 * Subclasses supply the object and the hooks.
 */
namespace Korrin.Units.CoreUnit.Skills;

/// Swings an object round the hero until it is opposite to its landing point, and throws it.
public abstract class AbstractWebThrowingBehaviour(IUnit unitInvoker, WebThrowSkillModel data, IActiveSkill skill)
    : AbstractThrowingBehaviour(unitInvoker)
{
    private const float FullTurn = 360;
    private const int MostSwept = 16;

    /// Metres: up to a higher floor, and down to a lower one. What is thrown farther down falls there by itself.
    private const float UpToFloor = 2;
    private const float DownToFloor = 1.5f;
    private static readonly PoolableElementId ThrowTrailId = new("throwTrail");
    private static readonly Hit[] Swept = new Hit[MostSwept];

    private readonly List<IUnit> _knockedOff = [];
    private readonly WebThrowDrawer? _webDrawer = unitInvoker.Body.Transform.Find<WebThrowDrawer>();
    private Vector3 _startUnitDirection;
    private ProgressivePoolObject? _throwTrail;
    private float _heading;
    private float _radius;
    private float _height;
    private float _turned;

    /// Raised when the thread is released.
    public event Action? RemoveWebAction;

    public abstract Transform? ThrowingObject { get; }

    protected WebThrowSkillModel Data => data;
    protected IActiveSkill Skill => skill;
    protected Vector3 LandObjectPosition { get; private set; }

    /// Whom the throw is meant for, if anybody.
    protected IUnit? AimedAt { get; private set; }
    protected virtual float RotateHeight => data.RotateWeaponHeight;
    /// <summary>
    /// A divider of 2 halves the time of a full turn and so doubles the speed of the swing. The
    /// wind-up is not affected.
    /// </summary>
    protected virtual float OneSpinDurationDivider => 1;
    protected virtual IUnit? ThrownUnit => null;

    /// The part of the thrown thing that draws a trail.
    protected virtual Transform TrailHolder => ThrowingObject!;

    private Vector3 Chest => UnitInvoker.Animator.Bones.GetBone(HumanBone.Chest).Position;

    public override void OnSkillComplete()
    {
        _throwTrail?.ReturnElement();
        // The skill calls this again after Throw has done so; the null keeps the trail from being
        // returned twice.
        _throwTrail = null;
    }

    protected override Routine Pull()
    {
        _startUnitDirection = UnitInvoker.Body.Forward;
        yield break;
    }

    protected override Routine Rotate()
    {
        if (ThrowingObject is not { IsAlive: true } thing)
            yield break;
        StartSwing();
        _throwTrail = PoolsManager.Instance?.RetrieveElement<ProgressivePoolObject>(ThrowTrailId);
        _throwTrail?.Transform.AttachTo(TrailHolder, Place.At(Vector3.Zero));

        var from = thing.Position - UnitInvoker.Body.Position;
        _heading = from.Heading;
        _radius = from.Flat.Length();
        _height = from.Y;
        _turned = 0;
        var spin = UnitInvoker.Animator.SetTrigger(data.RotateTrigger) / OneSpinDurationDivider;
        var first = data.MinRotation - data.PullAngle;
        // The first turn stops PullAngle short of MinRotation: with 360, 90 and a spin of 1 second
        // it covers 270 degrees in 0.75 seconds. If the difference is zero, Turn does nothing.
        yield return Wait.For(Turn(first, spin * first / FullTurn, RotateHeight, data.RotateHeightCurve));

        // Chosen only after the first turn, so enemies who moved during it are taken where they
        // are now.
        LandObjectPosition = CalculateLandPoint();
        var opposite = (UnitInvoker.Body.Position - LandObjectPosition).Heading;
        // The remainder keeps its sign, so the loop adds full turns until the rest is neither
        // negative nor below RotateToThrowAngle. With the opposite at 180, a PullAngle of 90, a
        // heading of 300 and a RotateToThrowAngle of 100, the remainder is -210 and the rest 150.
        // The swing then stops at 450, which is the same as 90, and PullAngle is left for the
        // wind-up.
        var rest = (opposite - data.PullAngle - _heading) % FullTurn;
        while (rest < MathF.Max(0, data.RotateToThrowAngle))
            rest += FullTurn;
        Note(thing.Position, rest);
        yield return Wait.For(Turn(rest, spin * rest / FullTurn, 0, data.RotateHeightCurve));
    }

    protected override Routine Throw()
    {
        StartWindUp();
        var windUp = UnitInvoker.Animator.SetTrigger(data.RotateToThrowTrigger);
        var turn = windUp;
        // Except for environment items, part of PullAngle is allotted to the throw animation: with
        // a wind-up of 0.5 seconds and another 0.5 added here, the object is released after half
        // the angle.
        if (data.ThrowTargetType != ThrowTarget.EnvironmentItem)
            turn += UnitInvoker.Animator.Driver.GetDuration(data.ThrowTrigger) * data.ExtraRotationDuration;
        yield return Wait.For(Turn(data.PullAngle * windUp / turn, windUp, RotateHeight, data.RotateHeightCurve));
        RemoveWebAction?.Invoke();
        UnitInvoker.Movement.LookAtTarget(LandObjectPosition, ignoreState: true);
        StartFlight();
        yield return Wait.For(Fly(UnitInvoker.Animator.SetTrigger(data.ThrowTrigger)));
        OnSkillComplete();
        Land();
    }

    protected virtual void StartSwing() { }

    protected virtual void StartWindUp() { }

    protected virtual void StartFlight() { }

    protected abstract void Land();

    /// The present goal of the flight.
    protected virtual Vector3 GetFlightGoal() => LandObjectPosition;

    protected DamageObject ConstructDamage(DamageObject damage) =>
        AbstractActiveSkill<WebThrowSkillModel>.ConstructDamage(damage, UnitInvoker, data.BreakPriority, skill);

    protected void Splash(Vector3 position) => UnitInvoker.CombatManager.TrySendDamage(ConstructDamage(data.FallSplashDamage), position);

    private Routine Turn(float degrees, float seconds, float rise, Curve riseCurve)
    {
        var heading = _heading;
        var height = _height;
        for (var time = 0f; time < seconds && ThrowingObject is { IsAlive: true } thing; )
        {
            yield return Wait.Frame;
            time += Clock.Delta;
            var share = (time / seconds).Clamped01;
            _heading = heading + degrees * share;
            _height = height + rise * riseCurve.At(share);
            // Closes a part of the remaining gap on each frame: 0.02 of 0.2 seconds gives a tenth.
            // The clamp prevents overshooting on a long frame, and a duration of zero keeps the
            // radius.
            if (data.CorrectDistanceDuration > 0)
                _radius = float.Lerp(_radius, data.RotateDistance, (Clock.Delta / data.CorrectDistanceDuration).Clamped01);
            // The object may have been destroyed while the routine waited for the frame.
            if (!thing.IsAlive)
                yield break;
            thing.Position = UnitInvoker.Body.Position + Vector3.Forward.Turned(_heading) * _radius + Vector3.Up * _height;
            KnockOff(thing.Position, degrees * Clock.Delta / seconds);
        }
    }

    private void Note(Vector3 thing, float rest)
    {
        if (_webDrawer is not { IsAlive: true } drawer)
            return;
        var from = UnitInvoker.Body.Position;
        drawer.Radius = data.RotateDistance;
        drawer.TargetDirection = (LandObjectPosition - from).Flat.Normalized;
        drawer.ThrowedObjectDirection = (thing - from).Flat.Normalized;
        drawer.RotateAngle = rest;
        drawer.RotateToThrowAngle = data.PullAngle;
        drawer.ThrowPosition = from - (LandObjectPosition - from).Normalized * data.RotateDistance;
    }

    private Routine Fly(float seconds)
    {
        if (ThrowingObject is not { IsAlive: true } thing)
            yield break;
        var start = thing.Position;
        for (var time = 0f; time < seconds && IsFlying; )
        {
            yield return Wait.Frame;
            time += Clock.Delta;
            if (!thing.IsAlive || !IsFlying)
                yield break;
            var share = (time / seconds).Clamped01;
            // The goal is read anew on each frame, so an override can follow a moving target. The
            // arc scales with the distance: a curve value of 0.25 over 8 metres lifts the object
            // by 2 metres.
            var goal = GetFlightGoal();
            thing.Position =
                Vector3.Blend(start, goal, share) + Vector3.Up * (data.ThrowHeightCurve.At(share) * Vector3.Distance(start, goal));
        }
    }

    /// Whether the object is still flying. False once it has hit something.
    protected virtual bool IsFlying => true;

    /// Hits all units between the hero and the object, each once a turn.
    private void KnockOff(Vector3 thing, float degrees)
    {
        if (UnitInvoker.Stats.GetStat(StatsUtility.KNOCK_OFF_THROW_SKILL) <= 0)
            return;
        _turned += degrees;
        if (_turned >= FullTurn)
        {
            // The surplus is carried over: 350 plus 15 degrees leaves 5. Units that were already
            // hit can then be hit again.
            _turned -= FullTurn;
            _knockedOff.Clear();
        }
        var way = (thing - Chest).Flat;
        foreach (var hit in Swept.AsSpan(0, Physics.Cast(new(Chest, way), way.Length(), data.KnockOffLayerMask, Swept)))
        {
            if (hit.Collider!.Find<IUnit>() is not { } unit || !CanKnockOff(unit))
                continue;
            // Noted before the damage is sent, so a unit with several colliders in the way is hit
            // once.
            _knockedOff.Add(unit);
            UnitInvoker.CombatManager.SendDamage(ConstructDamage(data.KnockOffDamage), [unit]);
        }
    }

    private Vector3 CalculateLandPoint()
    {
        var from = UnitInvoker.Body.Position;
        AimedAt = FindTargetToHit();
        if (AimedAt is not { } target)
            return BeforeWalls(from + _startUnitDirection * data.ThrowDistance);
        var way = target.Body.Position - from;
        // A target that is too near is overshot: at 1 metre with a minimum of 3, the point aimed
        // for is 3 metres away in the same direction, before walls are considered. A target that
        // is far enough is taken as it stands, without the test for walls.
        return way.Length() >= data.MinimalThrowDistance
            ? target.Body.Position
            : BeforeWalls(from + way.Normalized * data.MinimalThrowDistance);
    }

    /// A place on the floor, and no farther than the first wall on the way there.
    private Vector3 BeforeWalls(Vector3 place)
    {
        var chest = Chest;
        var way = (place - chest).Flat;
        // The cast reaches one body radius past the place, since the place has to keep that
        // distance from a wall: a wall at 4 metres and a radius of 0.5 give 3.5. Only the
        // horizontal place changes here; Ground.At settles the height.
        if (Physics.Cast(new(chest, way.Normalized), way.Length() + UnitInvoker.Body.Radius, Ground.Solid, out var wall))
            place = (chest + way.Normalized * MathF.Max(0, wall.Distance - UnitInvoker.Body.Radius)) with { Y = place.Y };
        return Ground.At(place, UpToFloor, DownToFloor);
    }

    private bool CanKnockOff(IUnit unit) =>
        unit.Team != UnitTeam.Neutral && unit != UnitInvoker && unit != ThrownUnit && !_knockedOff.Contains(unit);

    /// The target of the throw: the nearest other enemy.
    protected IUnit? FindTargetToHit()
    {
        IUnit? nearest = null;
        foreach (var unit in UnitInvoker.GetAliveTargets())
        {
            var distance = UnitInvoker.DistanceBetweenColliders(unit);
            if (unit == ThrownUnit || !data.ValidTargetDistance.IsBetween(distance))
                continue;
            if (nearest is null || distance < UnitInvoker.DistanceBetweenColliders(nearest))
                nearest = unit;
        }
        return nearest;
    }
}
