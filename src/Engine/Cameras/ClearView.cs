using static Engine.Cameras.ViewSpace;

namespace Engine.Cameras;

/// Moves a camera so that its target stays in sight. Walls are drawn from one side only, so a camera inside a house can look out of it. The
/// rules: beside a house the camera moves into the street, a little aside and nearer. Over the edge of a low quay it rises and looks down.
/// It keeps its distance from floors and ceilings. If something hides the target, the camera circles the target to a free side, and begins
/// early where the target runs round a corner. Without a free side it moves nearer.
public sealed class ClearView
{
    /// Obstacles that cover less than this many metres of the line of sight may soon be past.
    private const float Slim = 1.6f;

    /// The most obstacles, one behind the other, that the camera passes when it moves nearer.
    private const int MostInTheWay = 3;
    private const float DrawInSeconds = 0.12f;
    private const float LiftSeconds = 0.1f;

    /// Seconds for which a target that leaps past under the eaves of a house is still seen from above them.
    private const float EavesSeconds = 0.6f;

    /// The most degrees between the middle of the picture and the target where a ceiling lowers the camera by `Pressed` metres or more, or a
    /// hill lifts it so far above the target's knees. The target's head and legs must still fit into the picture.
    private const float EdgeWhenPressed = 10;
    private const float Pressed = 1.5f;

    private readonly ViewSpace _space;
    private readonly SideTurn _turn;
    private readonly LowRise _rise;
    private readonly CrestRise _crest;
    private readonly LensGap _lens;
    private readonly StreetMove _street;
    private readonly WallSlide _slide;
    private readonly ViewRule _lift = new("off a floor or a ceiling");
    private readonly ViewRule _share = new("in front of what hides the target", rest: 1);
    private readonly ViewRule[] _rules;

    private float _eavesSeconds;
    private Vector3? _lastEye;

    public ClearView()
    {
        _space = new(this);
        (_turn, _rise, _crest) = (new(_space), new(_space), new(_space));
        (_lens, _street, _slide) = (new(_space), new(_space), new(_space));
        _rules = [_turn.Rule, _rise.Rule, _crest.Rule, _lift, _share, _lens.Rule, _street.Near, _street.Aside, _slide.Rule];
    }

    public Layers Obstacles { get; set; } = Layers.All;

    /// The layers that people stand on. Where the ground is low, the camera rises above its edge instead of looking out from inside it.
    public Layers Ground { get; set; } = Layers.All;

    /// Things that hide the target only briefly, but in which the camera must not stand: among the wares of a stall it sees nothing else.
    public Layers Clutter { get; set; }

    /// Metres between the camera and floors. This is more than its near plane needs.
    public float Radius { get; set; } = 0.3f;

    /// Seconds in which the camera returns when the way is free.
    public float ReturnSeconds { get; set; } = 0.7f;

    /// The present share of the wanted distance.
    public float Share => _share.Value;

    /// Where the rules that are at work now move the camera, in the order in which they do.
    public IEnumerable<string> AtWork => _rules.Where(rule => rule.IsAtWork).Select(rule => rule.Name);

    internal void Reset()
    {
        foreach (var rule in _rules)
            rule.Reset();
        _turn.Reset();
        _crest.Reset();
        _lens.Reset();
        _eavesSeconds = 0;
        _lastEye = null;
    }

    /// The place nearest to the wanted one from which the target is in sight. The camera moves there smoothly.
    internal Place Free(Vector3 target, Place wanted, float delta)
    {
        if (Vector3.Distance(target, wanted.Position) < Radius)
            return wanted;
        var stands = _turn.Stands(target, delta);
        wanted = _turn.ToFreeSide(target, wanted, stands, ReturnSeconds, delta);
        var overHill = OutOfHill(target, wanted.Position);
        var aboveKnees = overHill == wanted.Position ? 0 : overHill.Y - target.Y + Knees;
        wanted = wanted with { Position = overHill };
        _rise.Follow(target, wanted.Position, delta);
        _crest.Follow(target, wanted.Position, delta);
        var risen = wanted.Position + Vector3.Up * MathF.Max(_rise.Rule.Value, _crest.Rule.Value);
        wanted = new(risen, Quaternion.Between(target - wanted.Position, target - risen) * wanted.Rotation);
        var isOverEaves = IsOverEaves(target, wanted.Position, delta);
        var lift = LiftAt(From(wanted.Position), wanted.Position);
        _lift.Follow(lift, LiftSeconds, delta);
        // Smoothing must not leave the camera in the ground or in a ceiling.
        var away = MathF.Sign(lift);
        if ((lift - _lift.Value) * away > Radius - Behind)
        {
            _lift.Set(lift - (Radius - Behind) * away);
        }
        var eye = wanted.Position + Vector3.Up * _lift.Value;
        var share = ShareInSight(target, eye);
        _share.Follow(share, share < _share.Value ? DrawInSeconds : ReturnSeconds / 2, delta);
        _lens.Follow(target, eye, stands && _turn.IsResting ? delta : 0, delta);
        eye = Vector3.Blend(target, eye, MathF.Min(_share.Value, _lens.Rule.Value));
        // A camera that was moved nearer may now be below the top of something low, such as a counter.
        if (LiftAt(From(eye), eye) is var rest && MathF.Abs(rest) > Radius)
            eye += Vector3.Up * rest;
        var look = Turned(
            wanted.Rotation,
            target - eye,
            float.Lerp(Edge, EdgeWhenPressed, float.Share(0, Pressed, MathF.Max(-_lift.Value, aboveKnees)))
        );
        var right = look * Vector3.Right;
        eye = _slide.OffWall(target, _street.OutOfHouse(target, eye, right, delta), right, _share.Value, delta);
        eye = OutOfHill(target, eye);
        _lastEye = eye;
        return new(eye, Turned(look, target - eye, Edge));

        // After the target has left a roof, the eaves between target and camera do not count as a ceiling. The roof still counts as a
        // floor.
        Vector3 From(Vector3 eye) =>
            isOverEaves ? eye
            : _crest.Rule.Value > Behind ? eye with { Y = MathF.Max(eye.Y, _crest.PassedHeight + LowTop) }
            : target;
    }

    /// The eye, or the place above it on the surface if the eye is inside a hill. The ground is not drawn from below.
    private Vector3 OutOfHill(Vector3 target, Vector3 eye)
    {
        var way = eye - target;
        if (!Current.Physics.Cast(new(target, way), way.Length(), Ground, out var into) || into.Normal.Y < Level)
            return eye;
        // The hill is taken to continue at about the same slope. Anything higher is a bridge.
        var high = into.Point.Y - Vector3.Dot(into.Normal.Flat, eye - into.Point) / into.Normal.Y + MostRise;
        return Current.Physics.Cast(new(eye with { Y = high }, Vector3.Down), high - eye.Y, Ground, out var top) && top.Normal.Y > Level
            ? eye with
            {
                Y = top.Point.Y + Radius,
            }
            : eye;
    }

    /// Metres that the camera must move up or down to keep its distance from floors and ceilings.
    private float LiftAt(Vector3 target, Vector3 eye)
    {
        var rise = eye.Y - target.Y;
        var way = Vector3.Up * MathF.CopySign(1, rise);
        if (
            !Current.Physics.Cast(new(eye with { Y = target.Y }, way), MathF.Abs(rise) + Radius, Obstacles, out var hit)
            || MathF.Abs(hit.Normal.Y) < Level
        )
            return 0;
        return way.Y * (hit.Distance - Radius - MathF.Abs(rise));
    }

    /// Whether the camera came over a roof from outside, while its target is in the air below the roof.
    private bool IsOverEaves(Vector3 target, Vector3 eye, float delta)
    {
        var isOver =
            _lastEye is { } last
            && LiftAt(target, eye) < -Radius
            && !Current.Physics.Cast(new(target, Vector3.Down), Body, Obstacles, out _)
            && !Current.Physics.Cast(new(last, eye - last), Vector3.Distance(last, eye), Obstacles, out _);
        _eavesSeconds = isOver ? _eavesSeconds + delta : 0;
        return isOver && _eavesSeconds < EavesSeconds;
    }

    private float ShareInSight(Vector3 target, Vector3 eye)
    {
        var way = (target - eye).Normalized;
        var length = Vector3.Distance(eye, target);
        var gone = 0f;
        var isStuck = _turn.IsStuck;
        for (var i = 0; i < MostInTheWay && _space.CastFromWithin(new(eye + way * gone, way), length - gone, Obstacles, out var front); i++)
        {
            var back = Current.Physics.Cast(new(target, -way), length - gone, Obstacles, out var hit) ? hit.Distance : 0;
            if (length - gone - front.Distance - back < Slim && !isStuck)
                break;
            gone += front.Distance + Behind;
            isStuck = false;
        }
        return MathF.Max(0, 1 - gone / length);
    }

    /// Turns the view until the target is at most `edge` degrees off the middle. The horizon stays level.
    private static Quaternion Turned(Quaternion wanted, Vector3 toTarget, float edge)
    {
        var off = Vector3.Angle(wanted * Vector3.Forward, toTarget);
        var turned = off <= edge ? wanted : Quaternion.Slerp(wanted, Quaternion.Look(toTarget), 1 - edge / off);
        return Quaternion.Look(turned * Vector3.Forward);
    }
}
