namespace Engine.Cameras;

/// Moves a camera so that its target stays in sight. Walls are drawn from one side only, so a camera inside a house can look out of it. The
/// rules: beside a house the camera moves into the street, a little aside and nearer. Over the edge of a low quay it rises and looks down.
/// It keeps its distance from floors and ceilings. If something hides the target, the camera circles the target to a free side, and begins
/// early where the target runs round a corner. Without a free side it moves nearer.
public sealed class ClearView
{
    /// Obstacles that cover less than `Slim` metres of the line of sight may soon be past. The camera reacts to them only after `HiddenSecondsBeforeTurn`
    /// seconds.
    private const float Slim = 1.6f;
    private const float HiddenSecondsBeforeTurn = 0.2f; // seconds

    /// The turn towards the free side: degrees for each step, and the most steps.
    private const float TurnStep = 8;
    private const int MostSteps = 7;
    private const int StepsPastCounter = 3;

    /// Metres on both sides of the target's knees that must not be hidden by a counter, whose top protrudes.
    private const float CounterRoom = 0.8f;
    private const float TurnSeconds = 0.25f;
    private const float EarlyTurnSeconds = 0.5f;

    /// Seconds by which the target's run is predicted, and the most metres. A target that moves farther has leapt.
    private const float Foresight = 0.6f;
    private const float MostForeseen = 5;

    /// Metres on both sides of the target's middle that must be in sight, too.
    private const float Shoulder = 0.3f;

    /// Metres behind a surface from where it is no longer drawn.
    private const float Behind = 0.15f;

    /// The least width in metres of things that count as clutter. Posts and trunks are narrower, and soon past.
    private const float Wide = 1.5f;

    /// The least upward part of a floor's normal. A steeper surface is a wall.
    private const float Level = 0.5f;

    /// Ground whose normal has a smaller upward part is a slope, or stairs.
    private const float Sloping = 0.98f;

    /// Metres that the camera keeps above a slope. Any nearer, the hill is a blur over half of the picture.
    private const float AboveSlope = 1.3f;

    /// The most metres from the target down to the ground.
    private const float Body = 2;

    /// The most obstacles, one behind the other, that the camera passes when it moves nearer.
    private const int MostInTheWay = 3;
    private const float DrawInSeconds = 0.12f;
    private const float LiftSeconds = 0.1f;

    /// Seconds for which a target that leaps past under the eaves of a house is still seen from above them.
    private const float EavesSeconds = 0.6f;

    /// The most degrees between the middle of the picture and the target, wherever the camera had to move.
    private const float Edge = 24;

    /// The same limit where a ceiling lowers the camera by `Pressed` metres or more, or a hill lifts it so far above the target's knees.
    /// The target's head and legs must still fit into the picture.
    private const float EdgeWhenPressed = 10;
    private const float Pressed = 1.5f;

    /// Metres from the target: down to its knees, and up to the highest tops that the camera can look over.
    private const float Knees = 0.9f;
    private const float LowTop = 0.6f;

    /// The most metres that the camera rises over a slope or an edge.
    private const float MostRise = 1.8f;

    /// The greatest height in metres of a quay or terrace. Anything higher is a house.
    private const float HighestQuay = 8;
    private const float RiseSeconds = 0.3f;

    /// Metres from the target down to its ankles, the least breadth of a counter that hides them, and the most that the camera rises over
    /// it.
    private const float Ankles = 1.25f;
    private const float CounterBreadth = 1;
    private const float MostRiseOverCounter = 1;

    /// The least width in metres of a low roof that counts as a terrace.
    private const float Terrace = 5;

    /// The most metres that the camera rises over a terrace or the roof that its target stands on, and the steps of the search.
    private const float MostRiseOverRoof = 4;
    private const float RoofStep = 0.5f;

    /// After the target has come over a crest: metres of air above the crest, the number of places between target and camera where the
    /// crest is searched, and the seconds that the rise takes.
    private const float AboveCrest = 1.1f;
    private const int CrestPlaces = 12;
    private const float CrestSeconds = 0.05f;

    /// Metres a second by which the remembered height of the ground under the target sinks.
    private const float Forgetting = 1;

    /// Metres that the camera keeps from a wall at its side. Any nearer, the wall fills half of the picture.
    private const float WallGap = 1.2f;
    private const float SlideSeconds = 0.3f;

    /// Metres that the camera keeps from a house that it has left, and the least share of its distance to which it moves nearer for that.
    /// With a smaller share the target would be too large, and the camera stays in the house and looks out. `Returning` lowers that limit
    /// once the camera is nearer, so that it does not switch to and fro.
    private const float StreetAir = 0.3f;
    private const float LeastNear = 0.5f;
    private const float Returning = 0.06f;
    private const float StreetSeconds = 0.35f;

    /// Metres to the side, for each metre back, at which the target reaches the limit `Edge`.
    private static readonly float MostAside = MathF.Tan(float.Radians(Edge));

    /// Things right before the camera are searched in these directions, in degrees from the middle of the picture, and within `AtLens`
    /// metres. If `Quarter` of them are blocked, a quarter of the picture is.
    private static readonly float[] Sides = [-39, -31, -23, -15, 15, 23, 31, 39];
    private const float AtLens = 3;
    private const float BeforeTarget = 1;
    private const int Quarter = 3;

    /// If the picture stays blocked for `LensPatience` seconds, the camera moves nearer within `CloserSeconds`. This happens only while the
    /// target stands, which means slower than `StandingSpeed` metres a second: a player who fights or runs past columns must not feel it.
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

    /// The highest ground that the target has lately been above. It sinks slowly.
    private float _passedHeight = float.MinValue;

    private Vector3? _lastEye;
    private Vector3? _lastTarget;
    private readonly Collider[] _around = new Collider[4];
    private readonly Collider[] _touching = new Collider[4];

    public ClearView() => _rules = [_turn, _rise, _crest, _lift, _share, _closer, _near, _aside, _slide];

    public Layers Obstacles { get; set; } = Layers.All;

    /// The layers that people stand on. Where the ground is low, the camera rises above its edge instead of looking out from inside it.
    public Layers Ground { get; set; } = Layers.All;

    /// Things that hide the target only briefly, but in which the camera must not stand: among the wares of a stall it sees nothing else.
    public Layers Clutter { get; set; }

    /// Metres between the camera and floors. This is more than its near plane needs.
    public float Radius { get; set; } = 0.3f;

    /// Seconds in which the camera returns when the way is free.
    public float ReturnSeconds { get; set; } = 0.7f;

    private Layers Houses => Obstacles & ~Ground;

    /// The present share of the wanted distance.
    public float Share => _share.Value;

    /// Where the rules that are at work now move the camera, in the order in which they do.
    public IEnumerable<string> AtWork => _rules.Where(rule => rule.IsAtWork).Select(rule => rule.Name);

    internal void Reset()
    {
        foreach (var rule in _rules)
            rule.Reset();
        _crowdedSeconds = _eavesSeconds = _hiddenSeconds = 0;
        _passedHeight = float.MinValue;
        _lastEye = _lastTarget = null;
    }

    /// The place nearest to the wanted one from which the target is in sight. The camera moves there smoothly.
    internal Place Free(Vector3 target, Place wanted, float delta)
    {
        if (Vector3.Distance(target, wanted.Position) < Radius)
            return wanted;
        var stands = _lastTarget is { } before && Vector3.Distance(before, target) <= StandingSpeed * delta;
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
        // Smoothing must not leave the camera in the ground or in a ceiling.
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
        // A camera that was moved nearer may now be below the top of something low, such as a counter.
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
        _lastEye = eye;
        return new(eye, Turned(look, target - eye, Edge));

        // After the target has left a roof, the eaves between target and camera do not count as a ceiling. The roof still counts as a
        // floor.
        Vector3 From(Vector3 eye) =>
            isOverEaves ? eye
            : _crest.Value > Behind ? eye with { Y = MathF.Max(eye.Y, _passedHeight + LowTop) }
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

    /// Moves a camera that is inside a house behind its target into the street: to the side, and nearer.
    private Vector3 OutOfHouse(Vector3 target, Vector3 eye, Vector3 right, float delta)
    {
        var (near, aside) = FindStreet(target, eye, right);
        _near.Follow(near, StreetSeconds, delta);
        _aside.Follow(aside, StreetSeconds, delta);
        return Vector3.Blend(target, eye, _near.Value) + right * _aside.Value;
    }

    /// The share of the distance, and the metres to the right, at which the camera stands before the wall that it is in.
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
        // A camera that looks almost straight out of the wall must not jump from one side to the other.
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

    /// The camera slides and does not turn, so that a player who runs along the wall keeps the direction.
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
        _lastTarget = target;
        isFree = isFree && (soon == Vector3.Zero || IsFree(target + soon, eye + soon));
        // A stall counts for half, because a running target has soon passed it.
        _hiddenSeconds = isFree && !hasCounter ? 0 : _hiddenSeconds + (isAmidClutter ? delta / 2 : delta);
        var turn =
            _hiddenSeconds < (soon == Vector3.Zero ? HiddenSecondsBeforeTurn : HiddenSecondsBeforeTurn / 2)
                ? (_hiddenSeconds > 0 ? _turn.Value : 0)
                : FreeTurn(target + soon, eye + soon, hasCounter);
        var seconds =
            turn == 0 ? ReturnSeconds / 2
            : soon == Vector3.Zero ? TurnSeconds
            : EarlyTurnSeconds;
        _turn.Follow(turn, seconds, delta);
        return new(Around(target, eye, _turn.Value), Quaternion.Angles(0, _turn.Value, 0) * wanted.Rotation);
    }

    /// The target's predicted movement, up to the first wall.
    private Vector3 Foresee(Vector3 target, float delta)
    {
        if (_lastTarget is not { } before || delta <= 0)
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

    /// Degrees round the target to the nearest place from which it is in sight; 0 when there is none. The chosen side is kept for a while.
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

        // Returns true when the search can end. After a free place with an obstacle right before the camera it continues: a little farther
        // round, the obstacle may be out of the picture.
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

        // The place must not be inside a house, which the line of sight alone would allow.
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

    /// A counter may hide the legs of a running target, but not for long those of a standing one.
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

    /// Whether the camera is inside a quay or terrace that is too high to look over. From there the ground would not be drawn.
    private bool IsInQuay(Vector3 target, Vector3 eye) =>
        Current.Physics.Cast(new(target, eye - target), Vector3.Distance(target, eye), Ground, out var face)
        && MathF.Abs(face.Normal.Y) < Level
        && Current.Physics.Cast(new(eye with { Y = target.Y + HighestQuay }, Vector3.Down), HighestQuay, Ground, out var top)
        && top.Normal.Y > Level
        && top.Point.Y > MathF.Max(eye.Y, target.Y + LowTop);

    private static Vector3 Around(Vector3 target, Vector3 eye, float degrees) => target + (eye - target).Turned(degrees);

    /// Whether nothing hides the target from the eye. Walls are drawn from one side only, so a house around the eye hides nothing.
    private bool IsFree(Vector3 target, Vector3 eye)
    {
        var aside = Vector3.Cross(Vector3.Up, target - eye).Normalized * Shoulder;
        return IsSeen(target) && IsSeen(target + aside) && IsSeen(target - aside);

        bool IsSeen(Vector3 point) =>
            !CastFromWithin(new(eye, point - eye), Vector3.Distance(eye, point), Obstacles, out var hit) || MathF.Abs(hit.Normal.Y) > Level;
    }

    /// Casts a ray that ignores the wall of a house next door if the eye is inside a house: see IsNextDoor.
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

    /// Whether the eye is inside a house, and the wall belongs to another house that touches it.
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

    /// Metres that the camera must rise to be above a quay, terrace or low roof at whose foot the target stands, and to see the target's
    /// knees over the edge.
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
        // A whole terrace would fill the picture from just above it, so the camera may rise farther there.
        var most = face.Collider!.Bounds.Size is { X: > Terrace, Z: > Terrace } && FindTop(eye) is not null ? MostRiseOverRoof : MostRise;
        // The camera always rises above the top, however far below it is: a quay is not drawn from inside.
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

        // The camera may be beyond the roof and look through it.
        float? FindTopBefore(Vector3 point) =>
            Current.Physics.Cast(new(eye, point - eye), Vector3.Distance(eye, point), Obstacles, out var roof) && roof.Normal.Y >= Level
                ? FindTop(roof.Point)
                : null;

        // A quay may have a low wall along its edge, which is higher than the camera.
        float? FindWallBefore(Vector3 point) =>
            Current.Physics.Cast(new(eye, point - eye), Vector3.Distance(eye, point), Ground, out var wall) && wall.Normal.Y < Level
                ? FindTop(wall.Point + (point - eye).Flat.Normalized * Behind)
                : null;
    }

    /// Metres that the camera must rise to see the target's ankles over a long counter at which it stands, and which is too long to circle.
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

    /// Also checks the ground ahead on both sides: a hill there fills the picture, and the camera may move there next.
    private float RiseOverSlopes(Vector3 target, Vector3 eye)
    {
        var ahead = (target - eye).Flat.Normalized * AboveSlope;
        var aside = ahead.Turned(90);
        return MathF.Max(
            RiseOverSlope(target, eye),
            MathF.Max(RiseOverSlope(target, eye + ahead + aside), RiseOverSlope(target, eye + ahead - aside))
        );
    }

    /// Metres that the camera must rise where the target's stairs go up behind it, or where a hill is below the camera.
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

    /// Metres that the camera must rise to see the knees of a target on a steep roof: the roof may go up behind the target, or have a ridge
    /// between both. On level ground only the crest of a hill can hide the knees.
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

    /// Metres that the camera must rise to follow its target over a ridge or an edge that the target has just crossed.
    private float RiseOverCrest(Vector3 target, Vector3 eye, float delta)
    {
        var feet = target.Y - Knees;
        var ground = Current.Physics.Cast(new(target, Vector3.Down), MostRiseOverRoof, Obstacles, out var floor)
            ? floor.Point.Y
            : float.MinValue;
        if (ground == float.MinValue && _passedHeight > feet + MostRiseOverRoof)
            _passedHeight = feet; // after a long fall the edge above is no crest any more, only a wall
        _passedHeight = MathF.Max(ground, Math.Clamp(_passedHeight - Forgetting * delta, feet, feet + MostRiseOverRoof));
        var from = _passedHeight + LowTop;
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
        var isStuck = _hiddenSeconds > HiddenSecondsBeforeTurn * 2 && MathF.Abs(_turn.Value) < 1;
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

    /// The share of its distance to which the camera moves nearer, so that a column or corner beside the target is no longer right before
    /// it. In a narrow lane this would not help, and the camera stays. It also stays while it circles an obstacle.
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

    /// Counts the directions in which something is right before a camera at this share of its distance. The reach stays that of the full
    /// distance.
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

    /// Turns the view until the target is at most `edge` degrees off the middle. The horizon stays level.
    private static Quaternion Turned(Quaternion wanted, Vector3 toTarget, float edge)
    {
        var off = Vector3.Angle(wanted * Vector3.Forward, toTarget);
        var turned = off <= edge ? wanted : Quaternion.Slerp(wanted, Quaternion.Look(toTarget), 1 - edge / off);
        return Quaternion.Look(turned * Vector3.Forward);
    }
}
