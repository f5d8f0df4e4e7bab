namespace Engine.Physics;

/// Who overlaps or touches whom. Looks after each physics step and tells what has begun and what has ended.
internal sealed class Meetings(PhysicsWorld world)
{
    /// Metres within which solid things touch; they part when they are twice as far.
    private const float Nearness = 0.02f;

    /// Metres: a walker has gone no further than this since it ran into something.
    private const float StillNear = 2;

    private readonly List<Meeting> _begun = [];
    private readonly List<Meeting> _ended = [];
    private MeetingBook _known = new();
    private MeetingBook _now = new();

    /// Notes that a capsule ran into something on its way: that counts until the next step, wherever it is by then.
    public void Note(Collider walker, Collider other)
    {
        if (!walker.IsFelt || !other.IsFelt)
            return;
        _now.Add(new(walker, other));
        world.Colliders.Stir(walker);
    }

    public void Update()
    {
        foreach (var walker in world.Colliders.Walking)
            FindAround(walker);
        _now.Sort();
        world.Colliders.BeginRound();

        foreach (var meeting in _now.All)
            if (!_known.Has(meeting))
                _begun.Add(meeting);
        foreach (var meeting in _known.All)
            if (meeting.IsCurrent && !_now.Has(meeting))
                _ended.Add(meeting);
        (_known, _now) = (_now, _known);
        _now.Clear();

        // A listener may switch off whoever comes next, so each meeting is looked at again.
        foreach (var meeting in _ended)
            if (meeting.IsCurrent)
                TellEnd(meeting);
        foreach (var meeting in _begun)
            if (meeting.IsCurrent)
                TellBeginning(meeting);
        _ended.Clear();
        _begun.Clear();
    }

    private void FindAround(Collider walker)
    {
        if (!walker.IsFelt)
            return;
        var colliders = world.Colliders;
        ref readonly var solid = ref colliders.Solid(walker.Slot);
        var bounds = colliders.Bounds(walker.Slot);
        var margin = new Vector3(Nearness * 2);
        var walk = colliders.Tree.In(
            new(bounds.Min - margin, bounds.Max + margin),
            world.LayersMetBy(walker),
            stackalloc int[SolidTree.Usual]
        );
        var rests = colliders.Rests(walker.Slot);
        while (walk.Next(out var slot))
        {
            var other = colliders.Collider(slot);
            // Two walkers find each other: one of the two meetings is enough.
            if (other == walker || other.IsWalking && slot < walker.Slot || !other.IsFelt || !world.CanMeet(walker, other))
                continue;

            var meeting = new Meeting(walker, other);
            // Most things lie or drive on the ground, and nobody asks.
            if (meeting.IsSolid && !walker.TellsTouches && !other.TellsTouches)
                continue;
            var isKnown = _known.Has(meeting);
            var distance =
                !meeting.IsSolid ? 0
                : isKnown ? Nearness * 2
                : Nearness;
            // Two that rest meet as before, or still don't.
            if (rests && colliders.Rests(slot) ? isKnown : Gap.IsWithin(distance, solid, colliders.Solid(slot)) && !AreOne(walker, other))
                _now.Add(meeting);
        }
    }

    /// Whether two colliders belong together: parts of one body do not meet, nor does a capsule meet what it carries.
    private static bool AreOne(Collider one, Collider other) =>
        one.Carrier is not null && one.Carrier == other.Carrier
        || one is CapsuleMover && other.Transform.IsWithin(one.Transform)
        || other is CapsuleMover && one.Transform.IsWithin(other.Transform);

    private static void TellEnd(in Meeting meeting)
    {
        var one = meeting.One;
        var other = meeting.Other;
        if (meeting.IsSolid)
        {
            one.TellParted(new(other, default, default, 0));
            if (meeting.IsCurrent)
                other.TellParted(new(one, default, default, 0));
            return;
        }
        one.TellExited(other);
        if (meeting.IsCurrent)
            other.TellExited(one);
    }

    private void TellBeginning(in Meeting meeting)
    {
        var one = meeting.One;
        var other = meeting.Other;
        if (meeting.IsSolid)
        {
            var nearby = Gap.IsWithin(StillNear, world.Colliders.Solid(one), world.Colliders.Solid(other), out var gap);
            if (!nearby)
                gap = new(0, world.Colliders.Solid(one).Center, Vector3.Up);
            var speed = (one.Velocity - other.Velocity).Length();
            one.TellTouched(new(other, gap.Point, gap.Normal, speed));
            if (meeting.IsCurrent)
                other.TellTouched(new(one, gap.Point, -gap.Normal, speed));
            return;
        }
        one.TellEntered(other);
        if (meeting.IsCurrent)
            other.TellEntered(one);
    }
}
