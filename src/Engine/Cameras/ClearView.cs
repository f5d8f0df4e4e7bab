namespace Engine.Cameras;

/// Keeps a target in sight. Beside a house the camera stays in the street, a little aside and nearer. Houses are drawn from outside alone,
/// so with a wall right in its back it stands in it and looks out as if it were not there. Over the edge of a low quay it looks down. Floors
/// and ceilings hold it off. When something stays in the way, it goes round its target to the free side, and where the target runs round a
/// corner it sets out before. Where there is no free side, it is drawn in.
public sealed class ClearView
{
    /// What takes less than this many metres of the line of sight may soon be past, and draws the camera in only after a while.
    private const float Slim = 1.6f;
    private const float Patience = 0.2f; // seconds

    /// Degrees to the free side: in steps, and at most.
    private const float TurnStep = 8;
    private const int MostSteps = 7;
    private const int StepsPastCounter = 3;

    /// Metres beside the target's knees that are free of a counter, whose top stands out.
    private const float CounterRoom = 0.8f;
    private const float TurnSeconds = 0.25f;
    private const float EarlyTurnSeconds = 0.5f;

    /// Seconds by which it foresees where its target runs, and the most metres; what is farther was a leap.
    private const float Foresight = 0.6f;
    private const float MostForeseen = 5;

    /// Metres beside the target's middle that are to be seen, too.
    private const float Shoulder = 0.3f;

    /// Metres behind a surface from where it is not seen.
    private const float Behind = 0.15f;

    /// Metres from one side to the other: posts and trunks are narrower, and soon past.
    private const float Wide = 1.5f;

    /// The upward part of a floor's normal; a steeper surface is a wall.
    private const float Level = 0.5f;

    /// From here on the ground is a slope, or stairs.
    private const float Sloping = 0.98f;

    /// Metres that the camera stays above a slope: from nearer a hill is a blur over half of the picture.
    private const float AboveSlope = 1.3f;

    /// Metres from the target down to the ground, at most.
    private const float Body = 2;

    /// Only this many things may stand one behind the other.
    private const int MostInTheWay = 3;
    private const float DrawInSeconds = 0.12f;
    private const float LiftSeconds = 0.1f;

    /// Seconds for which whoever leaps by under the eaves of a house is seen from above them.
    private const float EavesSeconds = 0.6f;

    /// Degrees off the middle of the picture where the target still is, wherever the camera had to go.
    private const float Edge = 24;

    /// The same where a ceiling presses the camera down by so many metres or more, or a hill lifts it so far above the target's knees:
    /// around its middle are still head and legs.
    private const float EdgeWhenPressed = 10;
    private const float Pressed = 1.5f;

    /// Metres from the target: its knees below, and above it the tops that one still looks over.
    private const float Knees = 0.9f;
    private const float LowTop = 0.6f;
    private const float MostRise = 1.8f;
    private const float HighestQuay = 8;
    private const float RiseSeconds = 0.3f;

    /// Metres from the target down to its ankles, how broad a counter is at least that hides them, and how far the camera rises over it at most.
    private const float Ankles = 1.25f;
    private const float CounterBreadth = 1;
    private const float MostRiseOverCounter = 1;

    /// Metres from one side to the other from which a low roof is a terrace.
    private const float Terrace = 5;

    /// Metres that it rises at most over a terrace, or the roof that its target stands on, and in what steps.
    private const float MostRiseOverRoof = 4;
    private const float RoofStep = 0.5f;

    /// Metres of air above what the target has come over, at how many places of the way back that is looked for, and how soon it is risen.
    private const float AboveCrest = 1.1f;
    private const int CrestPlaces = 12;
    private const float CrestSeconds = 0.05f;

    /// Metres by which each second forgets how high the ground under the target was.
    private const float Forgetting = 1;

    /// Metres that it keeps from a wall at its side, which from nearer fills half of the picture.
    private const float WallGap = 1.2f;
    private const float SlideSeconds = 0.3f;

    /// Metres that it keeps from a house that it has come out of, and the least share of its distance that it comes out for: nearer than that
    /// its target is too large, and it looks out of the house instead. Once it is nearer it stays so for a little less.
    private const float StreetAir = 0.3f;
    private const float LeastNear = 0.5f;
    private const float Returning = 0.06f;
    private const float StreetSeconds = 0.35f;

    /// Metres to the side, for each metre back, at which its target is at the edge.
    private static readonly float MostAside = MathF.Tan(float.Radians(Edge));

    /// Degrees off the middle of the picture at which something may stand at the lens, and within how many metres; where so many of them are
    /// taken, it is a quarter of the picture.
    private static readonly float[] Sides = [-39, -31, -23, -15, 15, 23, 31, 39];
    private const float AtLens = 3;
    private const float BeforeTarget = 1;
    private const int Quarter = 3;

    /// After so many seconds of it the camera comes closer to a target that stands, in so many: whoever fights or runs past columns is not to
    /// feel it. What is slower than so many metres a second stands.
    private const float LensPatience = 0.5f;
    private const float CloserSeconds = 0.35f;
    private const float StandingSpeed = 0.4f;

    private readonly ViewRule _turn = new("round the target to its free side");
    private readonly ViewRule _rise = new("up");
    private readonly ViewRule _crest = new("up over what the target came over");
    private readonly ViewRule _lift = new("off a floor or a ceiling");
    private readonly ViewRule _share = new("in front of what hides the target", rest: 1);
    private readonly ViewRule _closer = new("past a thing at the lens", rest: 1);
    private readonly ViewRule _near = new("nearer, out of a house", rest: 1);
    private readonly ViewRule _aside = new("aside, out of a house");
    private readonly ViewRule _slide = new("off a wall at its side");
    private readonly ViewRule[] _rules;

    private float _crowdedSeconds;
    private float _eavesSeconds;
    private float _hiddenSeconds;
    private float _wasOver = float.MinValue;
    private Vector3? _eye;
    private Vector3? _before;
    private readonly Collider[] _around = new Collider[4];
    private readonly Collider[] _touching = new Collider[4];

    public ClearView() => _rules = [_turn, _rise, _crest, _lift, _share, _closer, _near, _aside, _slide];

    public Layers Obstacles { get; set; } = Layers.All;

    /// The layers that people stand on. Where the ground is low the camera rises above its edge instead of looking out of it.
    public Layers Ground { get; set; } = Layers.All;

    /// What hides nobody for long, but is no place for a camera: among the wares of a stall it sees nothing else.
    public Layers Clutter { get; set; }

    /// Metres of air between the camera and floors. This is more than its near plane needs.
    public float Radius { get; set; } = 0.3f;

    /// Seconds to go back out when the way is free.
    public float ReturnSeconds { get; set; } = 0.7f;

    private Layers Houses => Obstacles & ~Ground;

    /// How much of the wanted distance there is now.
    public float Share => _share.Value;

    /// Where the rules that are at work now move the camera, in the order in which they do.
    public IEnumerable<string> AtWork => _rules.Where(rule => rule.IsAtWork).Select(rule => rule.Name);

    internal void Reset()
    {
        foreach (var rule in _rules)
            rule.Reset();
        _crowdedSeconds = _eavesSeconds = _hiddenSeconds = 0;
        _wasOver = float.MinValue;
        _eye = _before = null;
    }

    /// Where the camera can be on its way from the target to where it wants to be.
    internal Place Free(Vector3 target, Place wanted, float delta)
    {
        if (Vector3.Distance(target, wanted.Position) < Radius)
            return wanted;
        var stands = _before is { } before && Vector3.Distance(before, target) <= StandingSpeed * delta;
        wanted = ToFreeSide(target, wanted, stands, delta);
        var overHill = OutOfHill(target, wanted.Position);
        var aboveKnees = overHill == wanted.Position ? 0 : overHill.Y - target.Y + Knees;
        wanted = wanted with { Position = overHill };
        _rise.Follow(Rise(target, wanted.Position), RiseSeconds, delta);
        var crest = RiseOverCrest(target, wanted.Position, delta);
        _crest.Follow(crest, crest > _crest.Value ? CrestSeconds : RiseSeconds, delta);
        var risen = wanted.Position + Vector3.Up * MathF.Max(_rise.Value, _crest.Value);
        wanted = new(risen, Quaternion.Between(target - wanted.Position, target - risen) * wanted.Rotation);
        var isOverEaves = IsOverEaves(target, wanted.Position, delta);
        var lift = LiftAt(From(wanted.Position), wanted.Position);
        _lift.Follow(lift, LiftSeconds, delta);
        // Smoothing must not leave the camera in the ground, nor in a ceiling.
        var away = MathF.Sign(lift);
        if ((lift - _lift.Value) * away > Radius - Behind)
        {
            _lift.Set(lift - (Radius - Behind) * away);
        }
        var eye = wanted.Position + Vector3.Up * _lift.Value;
        var share = ShareInSight(target, eye);
        _share.Follow(share, share < _share.Value ? DrawInSeconds : ReturnSeconds / 2, delta);
        var waited = stands && MathF.Abs(_turn.Value) < TurnStep / 2 ? delta : 0;
        _closer.Follow(ShareBeforeLens(target, eye, waited), CloserSeconds, delta);
        eye = Vector3.Blend(target, eye, MathF.Min(_share.Value, _closer.Value));
        // A camera that was drawn in may come below the top of something low, such as a counter.
        if (LiftAt(From(eye), eye) is var rest && MathF.Abs(rest) > Radius)
            eye += Vector3.Up * rest;
        var look = Turned(
            wanted.Rotation,
            target - eye,
            float.Lerp(Edge, EdgeWhenPressed, float.Share(0, Pressed, MathF.Max(-_lift.Value, aboveKnees)))
        );
        var right = look * Vector3.Right;
        eye = OffWall(target, OutOfHouse(target, eye, right, delta), right, delta);
        eye = OutOfHill(target, eye);
        _eye = eye;
        return new(eye, Turned(look, target - eye, Edge));

        // Over a roof that the target has left, the eaves between both are no ceiling; but the roof is still a floor.
        Vector3 From(Vector3 eye) =>
            isOverEaves ? eye
            : _crest.Value > Behind ? eye with { Y = MathF.Max(eye.Y, _wasOver + LowTop) }
            : target;
    }

    /// The eye itself, or the place over it where it comes out of the ground that it has gone into: from below nobody sees a hill.
    private Vector3 OutOfHill(Vector3 target, Vector3 eye)
    {
        var way = eye - target;
        if (!Current.Physics.Cast(new(target, way), way.Length(), Ground, out var into) || into.Normal.Y < Level)
            return eye;
        // The hill goes on about as it began; what is higher is a bridge.
        var high = into.Point.Y - Vector3.Dot(into.Normal.Flat, eye - into.Point) / into.Normal.Y + MostRise;
        return Current.Physics.Cast(new(eye with { Y = high }, Vector3.Down), high - eye.Y, Ground, out var top) && top.Normal.Y > Level
            ? eye with
            {
                Y = top.Point.Y + Radius,
            }
            : eye;
    }

    /// Out of a house behind its target it comes to the street: to the side, and nearer.
    private Vector3 OutOfHouse(Vector3 target, Vector3 eye, Vector3 right, float delta)
    {
        var (near, aside) = FindStreet(target, eye, right);
        _near.Follow(near, StreetSeconds, delta);
        _aside.Follow(aside, StreetSeconds, delta);
        return Vector3.Blend(target, eye, _near.Value) + right * _aside.Value;
    }

    /// At which share of its distance, and how many metres farther to the right, it stands before the wall that it is in.
    private (float Near, float Aside) FindStreet(Vector3 target, Vector3 eye, Vector3 right)
    {
        var way = eye - target;
        if (
            !Current.Physics.Cast(new(target, way), way.Length() + StreetAir, Houses, out var wall)
            || MathF.Abs(wall.Normal.Y) > Level
            || !IsAt(wall.Collider, eye)
        )
            return (1, 0);
        var normal = wall.Normal.Flat.Normalized;
        var room = MathF.Max(Vector3.Dot(target - wall.Point, normal) - StreetAir, Behind);
        var back = Vector3.Dot(way, right.Turned(90));
        var beside = Vector3.Dot(way, right);
        var across = Vector3.Dot(normal, right);
        var outwards = Vector3.Dot(normal, right.Turned(-90));
        if (back < Behind)
            return (1, 0);
        // Whoever looks straight out of the wall is not to see it change sides.
        var most = float.Lerp(beside / back, MathF.CopySign(MostAside, across), MathF.Min(MathF.Abs(across) * 2, 1));
        var deeper = outwards - most * across; // for each metre back
        var near = deeper <= 0 ? 1 : MathF.Min(room / deeper / back, 1);
        if (near < (_near.Value < 1 - Returning ? LeastNear - Returning : LeastNear))
            return (1, 0);
        var missing = (back * outwards - beside * across) * near - room;
        var aside = missing > 0 && MathF.Abs(across) > 0.01f ? missing / across : 0;
        var street = Vector3.Blend(target, eye, near) + right * aside;
        return Current.Physics.Cast(new(target, street - target), Vector3.Distance(target, street), Obstacles, out _)
            ? (1, 0)
            : (near, aside);
    }

    private bool IsAt(Collider? house, Vector3 eye)
    {
        var count = Current.Physics.Overlap(Shape.Sphere(StreetAir), Place.At(eye), Houses, _around);
        return _around.AsSpan(0, count).Contains(house);
    }

    /// It slides and does not turn: whoever runs along the wall keeps his way.
    private Vector3 OffWall(Vector3 target, Vector3 eye, Vector3 right, float delta)
    {
        var slide = (Lack(-right) - Lack(right)) * _share.Value;
        var beside = Vector3.Dot(eye - target, right);
        var most = Vector3.Dot(eye - target, right.Turned(90)) * MostAside;
        slide = slide > 0 ? Math.Clamp(slide, 0, MathF.Max(most - beside, 0)) : Math.Clamp(slide, MathF.Min(-most - beside, 0), 0);
        if (slide != 0 && !IsFree(target, eye + right * slide))
            slide = 0;
        _slide.Follow(slide, SlideSeconds, delta);
        return eye + right * _slide.Value;

        float Lack(Vector3 way) =>
            CastFromWithin(new(eye, way), WallGap, Obstacles, out var wall) && MathF.Abs(wall.Normal.Y) < Level
                ? (WallGap - wall.Distance) * MathF.Abs(Vector3.Dot(wall.Normal, way))
                : 0;
    }

    private Place ToFreeSide(Vector3 target, Place wanted, bool stands, float delta)
    {
        var eye = wanted.Position;
        var isAmidClutter = IsAmidClutter(eye);
        var isFree = !isAmidClutter && !IsInQuay(target, eye) && IsFree(target, eye);
        var hasCounter = isFree && stands && IsBehindCounter(target, eye);
        var soon = isFree ? Foresee(target, delta) : Vector3.Zero;
        _before = target;
        isFree = isFree && (soon == Vector3.Zero || IsFree(target + soon, eye + soon));
        // Whoever runs past a stall has it soon behind him.
        _hiddenSeconds = isFree && !hasCounter ? 0 : _hiddenSeconds + (isAmidClutter ? delta / 2 : delta);
        var turn =
            _hiddenSeconds < (soon == Vector3.Zero ? Patience : Patience / 2)
                ? (_hiddenSeconds > 0 ? _turn.Value : 0)
                : FreeTurn(target + soon, eye + soon, hasCounter);
        var seconds =
            turn == 0 ? ReturnSeconds / 2
            : soon == Vector3.Zero ? TurnSeconds
            : EarlyTurnSeconds;
        _turn.Follow(turn, seconds, delta);
        return new(Around(target, eye, _turn.Value), Quaternion.Angles(0, _turn.Value, 0) * wanted.Rotation);
    }

    /// The way that the target goes next, up to the first wall.
    private Vector3 Foresee(Vector3 target, float delta)
    {
        if (_before is not { } before || delta <= 0)
            return Vector3.Zero;
        var way = (target - before).Flat * (Foresight / delta);
        var length = way.Length();
        if (length is < Shoulder or > MostForeseen * 2)
            return Vector3.Zero;
        way /= length;
        length = Math.Min(length, MostForeseen);
        if (Current.Physics.Cast(new(target, way), length + Shoulder, Obstacles, out var wall))
            length = wall.Distance - Shoulder;
        return way * Math.Max(length, 0);
    }

    /// Degrees to the nearest place around the target from where it is seen; 0 when there is none. The side that was taken is kept for a while.
    private float FreeTurn(Vector3 target, Vector3 eye, bool hasCounter)
    {
        var side = _turn.Value < 0 ? -TurnStep : TurnStep;
        var nearest = 0f;
        var most = hasCounter ? StepsPastCounter : MostSteps;
        for (var step = 1; step <= most + 1; step++)
        {
            if (step <= most && Takes(side * step) || step > 1 && Takes(-side * (step - 1)))
                return nearest;
        }
        return nearest;

        // A little farther round, what it has gone round is no longer at the lens.
        bool Takes(float turn)
        {
            var place = Around(target, eye, turn);
            if (nearest != 0 && nearest * turn < 0 || !IsOpen(place))
                return false;
            var isClear = CountAtLens(target, place) < Quarter;
            if (nearest == 0 || isClear)
                nearest = turn;
            return isClear;
        }

        // It need not be in a house that it was not in before.
        bool IsOpen(Vector3 place) =>
            IsFree(target, place)
            && !IsAmidClutter(place)
            && !(hasCounter && IsBehindCounter(target, place))
            && !Current.Physics.Cast(new(target, place - target), Vector3.Distance(target, place), Obstacles, out _);
    }

    private bool IsAmidClutter(Vector3 eye)
    {
        Collider? found = null;
        return Clutter != default
            && Current.Physics.Overlap(Shape.Sphere(Behind), Place.At(eye), Clutter, new Span<Collider>(ref found!)) > 0
            && IsWide(found);
    }

    /// A counter may hide the legs of whoever runs past it, but not for long of whoever stands.
    private bool IsBehindCounter(Vector3 target, Vector3 eye)
    {
        var knees = target - Vector3.Up * Knees;
        var aside = Vector3.Cross(Vector3.Up, target - eye).Normalized * CounterRoom;
        return Clutter != default && (Hides(knees) || Hides(knees + aside) || Hides(knees - aside));

        bool Hides(Vector3 point) =>
            Current.Physics.Cast(new(eye, point - eye), Vector3.Distance(eye, point), Clutter, out var counter)
            && IsWide(counter.Collider!);
    }

    private static bool IsWide(Collider thing) => thing.Bounds.Size is { X: > Wide, Z: > Wide };

    /// Whether it is in a quay or a terrace too high to look over: without the ground that all stands on, the picture falls apart.
    private bool IsInQuay(Vector3 target, Vector3 eye) =>
        Current.Physics.Cast(new(target, eye - target), Vector3.Distance(target, eye), Ground, out var face)
        && MathF.Abs(face.Normal.Y) < Level
        && Current.Physics.Cast(new(eye with { Y = target.Y + HighestQuay }, Vector3.Down), HighestQuay, Ground, out var top)
        && top.Normal.Y > Level
        && top.Point.Y > MathF.Max(eye.Y, target.Y + LowTop);

    private static Vector3 Around(Vector3 target, Vector3 eye, float degrees) => target + (eye - target).Turned(degrees);

    /// Whether nothing stands between both. From within nobody sees a house.
    private bool IsFree(Vector3 target, Vector3 eye)
    {
        var aside = Vector3.Cross(Vector3.Up, target - eye).Normalized * Shoulder;
        return IsSeen(target) && IsSeen(target + aside) && IsSeen(target - aside);

        bool IsSeen(Vector3 point) =>
            !CastFromWithin(new(eye, point - eye), Vector3.Distance(eye, point), Obstacles, out var hit) || MathF.Abs(hit.Normal.Y) > Level;
    }

    /// From within a house the one next door is not seen either: see Hindrances.
    private bool CastFromWithin(Ray way, float length, Layers layers, out Hit hit)
    {
        if (!Current.Physics.Cast(way, length, layers, out hit))
            return false;
        if (!IsNextDoor(way.Origin, hit))
            return true;
        var gone = hit.Distance + Behind;
        var beyond = way with { Origin = hit.Point + way.Direction.Normalized * Behind };
        if (gone >= length || !Current.Physics.Cast(beyond, length - gone, layers, out hit))
            return false;
        hit = hit with { Distance = hit.Distance + gone };
        return true;
    }

    /// Whether a wall is that of a house which touches the one around the eye.
    private bool IsNextDoor(Vector3 eye, in Hit wall)
    {
        if (!IsHouse(wall.Collider!))
            return false;
        var around = Current.Physics.Overlap(Shape.Sphere(Behind), Place.At(eye), Houses, _around);
        if (around == 0)
            return false;
        var touching = Current.Physics.Overlap(Shape.Sphere(Behind), Place.At(wall.Point), Houses, _touching);
        foreach (var house in _around.AsSpan(0, around))
            if (house != wall.Collider && IsHouse(house) && _touching.AsSpan(0, touching).Contains(house))
                return true;
        return false;

        static bool IsHouse(Collider thing) => thing.Bounds.Size.Y > HighestQuay;
    }

    /// Metres that the camera has to rise to see its target over all that is lower than both.
    private float Rise(Vector3 target, Vector3 eye)
    {
        ReadOnlySpan<(float Metres, string Over)> rises =
        [
            (RiseOverEdge(target, eye), "up over an edge"),
            (RiseOverSlopes(target, eye), "up over a slope"),
            (RiseOverRoof(target, eye), "up over a roof"),
            (RiseOverCounter(target, eye), "up over a counter"),
        ];
        var most = rises[0];
        foreach (var rise in rises)
            if (rise.Metres > most.Metres)
                most = rise;
        if (most.Metres > 0)
            _rise.Name = most.Over;
        return most.Metres;
    }

    /// Metres that the camera has to rise to be above a quay, a terrace or a low roof
    /// at whose foot the target stands, and to see its knees over the edge.
    private float RiseOverEdge(Vector3 target, Vector3 eye)
    {
        var knees = target.Y - Knees;
        var way = (eye - target).Flat;
        if (
            (FindTopBefore(target) ?? FindTopBefore(target with { Y = knees }) ?? FindWallBefore(target with { Y = knees }) ?? FindTop(eye))
                is not { } top
            || !Current.Physics.Cast(new(target with { Y = top - Behind }, way), way.Length(), Obstacles, out var face)
        )
            return 0;
        var height = (top - knees) * way.Length() / MathF.Max(face.Distance, Behind);
        // Over a whole terrace, which would fill the picture from just above it.
        var most = face.Collider!.Bounds.Size is { X: > Terrace, Z: > Terrace } && FindTop(eye) is not null ? MostRiseOverRoof : MostRise;
        // However far down it was to look up from: from within nobody sees a quay.
        return MathF.Max(Math.Clamp(knees + height - eye.Y, 0, most), top + Radius - eye.Y);

        float? FindTop(Vector3 at)
        {
            var above = MathF.Max(at.Y, target.Y + LowTop);
            return
                Current.Physics.Cast(new(at with { Y = above }, Vector3.Down), above - knees, Obstacles, out var top)
                && top.Normal.Y >= Level
                && top.Point.Y <= target.Y + LowTop
                ? top.Point.Y
                : null;
        }

        // The camera may be beyond it, and look through it.
        float? FindTopBefore(Vector3 point) =>
            Current.Physics.Cast(new(eye, point - eye), Vector3.Distance(eye, point), Obstacles, out var roof) && roof.Normal.Y >= Level
                ? FindTop(roof.Point)
                : null;

        // A quay may have a low wall along its edge, higher than where the camera is.
        float? FindWallBefore(Vector3 point) =>
            Current.Physics.Cast(new(eye, point - eye), Vector3.Distance(eye, point), Ground, out var wall) && wall.Normal.Y < Level
                ? FindTop(wall.Point + (point - eye).Flat.Normalized * Behind)
                : null;
    }

    /// Metres that the camera has to rise to see the ankles of a target over the long counter that it stands at, and that has no end to go past.
    private float RiseOverCounter(Vector3 target, Vector3 eye)
    {
        var ankles = target - Vector3.Up * Ankles;
        var way = eye - ankles;
        if (
            !Current.Physics.Cast(new(eye, -way), way.Length(), Houses, out var top)
            || top.Normal.Y < Level
            || top.Collider!.Bounds.Size is var size && (size.Flat.Length() < Terrace || MathF.Min(size.X, size.Z) < CounterBreadth)
            || !Current.Physics.Cast(new(ankles, way.Flat), way.Flat.Length(), Houses, out var face)
        )
            return 0;
        var height = (top.Point.Y - ankles.Y) * way.Flat.Length() / MathF.Max(face.Distance, Behind);
        return Math.Clamp(ankles.Y + height - eye.Y, 0, MostRiseOverCounter);
    }

    /// It looks ahead to both sides, too: there a hill fills the picture, and there the camera is next.
    private float RiseOverSlopes(Vector3 target, Vector3 eye)
    {
        var ahead = (target - eye).Flat.Normalized * AboveSlope;
        var aside = ahead.Turned(90);
        return MathF.Max(
            RiseOverSlope(target, eye),
            MathF.Max(RiseOverSlope(target, eye + ahead + aside), RiseOverSlope(target, eye + ahead - aside))
        );
    }

    /// Metres that the camera has to rise where the stairs that the target stands on go up behind it, or a hill is under it.
    private float RiseOverSlope(Vector3 target, Vector3 eye)
    {
        var above = MathF.Max(eye.Y, target.Y) + MostRise;
        if (
            !Current.Physics.Cast(new(eye with { Y = above }, Vector3.Down), above - target.Y + Knees / 2, Ground, out var top)
            || top.Normal.Y is < Level or > Sloping
        )
            return 0;
        var belowTarget = target.Y - top.Point.Y + Vector3.Dot(top.Normal.Flat, target - top.Point) / top.Normal.Y;
        return belowTarget is > 0 and < Body || top.Point.Y < eye.Y + Radius
            ? Math.Clamp(top.Point.Y + AboveSlope - eye.Y, 0, MostRise)
            : 0;
    }

    /// Metres that the camera has to rise to see the knees of a target that stands on a steep roof: the roof goes up behind it, or has a ridge
    /// between. On level ground only the crest of a hill hides them.
    private float RiseOverRoof(Vector3 target, Vector3 eye)
    {
        if (!Current.Physics.Cast(new(target, Vector3.Down), Body, Obstacles, out var floor) || floor.Normal.Y < Level)
            return 0;
        var isLevel = floor.Normal.Y > Sloping;
        var knees = target - Vector3.Up * Knees;
        for (var rise = 0f; rise <= MostRiseOverRoof; rise += RoofStep)
        {
            var way = eye + Vector3.Up * rise - knees;
            if (
                !Current.Physics.Cast(new(knees, way), way.Length(), isLevel ? Ground : Obstacles, out var between)
                || isLevel && between.Normal.Y < Level
            )
                return rise;
        }
        return 0;
    }

    /// Metres that the camera has to rise to follow over a ridge or an edge that its target has just come over.
    private float RiseOverCrest(Vector3 target, Vector3 eye, float delta)
    {
        var feet = target.Y - Knees;
        var ground = Current.Physics.Cast(new(target, Vector3.Down), MostRiseOverRoof, Obstacles, out var floor)
            ? floor.Point.Y
            : float.MinValue;
        if (ground == float.MinValue && _wasOver > feet + MostRiseOverRoof)
            _wasOver = feet; // what a long fall goes past is only a wall
        _wasOver = MathF.Max(ground, Math.Clamp(_wasOver - Forgetting * delta, feet, feet + MostRiseOverRoof));
        var from = _wasOver + LowTop;
        var height = eye.Y;
        for (var i = 3; i <= CrestPlaces; i++)
        {
            var share = (float)i / CrestPlaces;
            var at = Vector3.Lerp(target, eye, share) with { Y = from };
            if (
                !Current.Physics.Cast(new(at, Vector3.Down), from - feet, Obstacles, out var top)
                || top.Normal.Y < Level
                || top.Point.Y < ground + Behind
            )
                continue;
            height = MathF.Max(height, target.Y + (top.Point.Y - target.Y) / (share - 0.5f / CrestPlaces) + AboveCrest);
        }
        if (
            height > from
            && Current.Physics.Cast(new(eye with { Y = from }, Vector3.Up), height - from + Radius, Obstacles, out var ceiling)
        )
            height = MathF.Max(eye.Y, ceiling.Point.Y - Radius);
        return MathF.Min(height - eye.Y, MostRiseOverRoof);
    }

    /// Metres that the camera has to go up, or down, to have air above floors and below ceilings.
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

    /// Whether it came over a roof from outside, while its target is in the air below.
    private bool IsOverEaves(Vector3 target, Vector3 eye, float delta)
    {
        var isOver =
            _eye is { } last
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
        var isStuck = _hiddenSeconds > Patience * 2 && MathF.Abs(_turn.Value) < 1;
        for (var i = 0; i < MostInTheWay && CastFromWithin(new(eye + way * gone, way), length - gone, Obstacles, out var front); i++)
        {
            var back = Current.Physics.Cast(new(target, -way), length - gone, Obstacles, out var hit) ? hit.Distance : 0;
            if (length - gone - front.Distance - back < Slim && !isStuck)
                break;
            gone += front.Distance + Behind;
            isStuck = false;
        }
        return MathF.Max(0, 1 - gone / length);
    }

    /// How far the camera has to come to have a column or a corner behind it that stands at the lens beside the target. In a narrow lane that
    /// helps nobody, and it stays; so it does where it has gone round something already.
    private float ShareBeforeLens(Vector3 target, Vector3 eye, float waited)
    {
        if (waited <= 0)
        {
            _crowdedSeconds = 0;
            return 1;
        }
        var taken = CountAtLens(target, eye);
        _crowdedSeconds = taken < Quarter ? 0 : _crowdedSeconds + waited;
        if (_crowdedSeconds < LensPatience)
            return taken < Quarter ? 1 : _closer.Value;
        for (var share = 0.85f; share > 0.35f; share -= 0.1f)
            if (CountAtLens(target, eye, share) <= taken / 3)
                return share;
        return 1;
    }

    /// At how many of the sides something stands before a camera that comes closer by this share, as near as counts from where it was.
    private int CountAtLens(Vector3 target, Vector3 eye, float share = 1)
    {
        var way = (target - eye).Flat;
        var reach = MathF.Min(AtLens, way.Length() - BeforeTarget);
        var count = 0;
        if (reach > 0)
            foreach (var side in Sides)
                if (CastFromWithin(new(Vector3.Lerp(target, eye, share), way.Turned(side)), reach, Obstacles | Clutter, out _))
                    count++;
        return count;
    }

    /// Whatever it was turned by, the horizon stays level.
    private static Quaternion Turned(Quaternion wanted, Vector3 toTarget, float edge)
    {
        var off = Vector3.Angle(wanted * Vector3.Forward, toTarget);
        var turned = off <= edge ? wanted : Quaternion.Slerp(wanted, Quaternion.Look(toTarget), 1 - edge / off);
        return Quaternion.Look(turned * Vector3.Forward);
    }
}
