namespace Engine.Physics;

/// Finds out which colliders overlap or touch. Runs after each physics step and raises events for the meetings that have begun or ended.
internal sealed class Meetings(PhysicsWorld world)
{
    /// Metres within which solid colliders touch. They part at twice this distance.
    private const float Nearness = 0.02f;

    /// Metres. A walker cannot have moved farther than this since it ran into something.
    private const float StillNear = 2;

    private readonly List<Meeting> _begun = [];
    private readonly List<Meeting> _ended = [];
    private MeetingBook _known = new();
    private MeetingBook _next = new();
    private readonly MeetingBook _now = new();

    /// Notes that a capsule ran into a collider during a move. This counts until the next step, even if the capsule has moved on by then.
    public void Note(Collider walker, Collider other)
    {
        if (!walker.IsFelt || !other.IsFelt)
            return;
        _now.Add(new(walker, other));
        world.Colliders.Stir(walker);
    }

    public void Update()
    {
        var walkers = Layers.None;
        foreach (var walker in world.Colliders.Walking)
            walkers |= walker.SceneObject.Layer;
        foreach (var collider in world.Colliders.Stirred)
            if (collider.Slot >= 0)
                FindAround(collider, collider.IsWalking ? Layers.All : walkers);
        Compare();
        world.Colliders.BeginRound();

        // A listener may switch off the colliders of the next meetings, so each is checked again.
        foreach (var meeting in _ended)
            if (meeting.IsCurrent)
                TellEnd(meeting);
        foreach (var meeting in _begun)
            if (meeting.IsCurrent)
                TellBeginning(meeting);
        _ended.Clear();
        _begun.Clear();
    }

    /// Compares the known meetings with those found now, and notes which have begun and ended.
    private void Compare()
    {
        _now.Sort();
        var found = _now.All;
        var at = 0;
        foreach (ref readonly var meeting in _known.All)
        {
            for (; at < found.Length && found[at].Key < meeting.Key; at++)
                Begin(found[at]);
            if (at < found.Length && found[at].Key == meeting.Key)
                _next.Add(found[at++]);
            else if (!meeting.IsCurrent)
                continue;
            // Two colliders that have not changed still meet, without a new search.
            else if (Rests(meeting.One) && Rests(meeting.Other) && Matters(meeting))
                _next.Add(meeting);
            else
                _ended.Add(meeting);
        }
        for (; at < found.Length; at++)
            Begin(found[at]);
        (_known, _next) = (_next, _known);
        _next.Clear();
        _now.Clear();
    }

    private void Begin(in Meeting meeting)
    {
        _begun.Add(meeting);
        _next.Add(meeting);
    }

    private bool Rests(Collider collider) => world.Colliders.Rests(collider.Slot);

    /// Whether the two may meet, and the meeting must be reported.
    private bool Matters(in Meeting meeting)
    {
        var (one, other) = (meeting.One, meeting.Other);
        return (one.IsMinding || other.IsMinding) && one.IsFelt && other.IsFelt && world.CanMeet(one, other);
    }

    private void FindAround(Collider collider, Layers layers)
    {
        var colliders = world.Colliders;
        ref readonly var solid = ref colliders.Solid(collider.Slot);
        var bounds = colliders.Bounds(collider.Slot);
        var margin = new Vector3(Nearness * 2);
        // Most colliders without listeners lie or drive on the ground. For them only those are searched that must report meetings.
        var walk = (collider.IsMinding ? colliders.Tree : colliders.Minding).In(
            new(bounds.Min - margin, bounds.Max + margin),
            world.LayersMetBy(collider) & layers,
            stackalloc int[SolidTree.Usual]
        );
        while (walk.Next(out var slot))
        {
            var other = colliders.Collider(slot);
            if (other == collider || !other.IsWalking && !collider.IsWalking)
                continue;
            // If both have moved, both would find this meeting. Once is enough.
            if (slot < collider.Slot && !colliders.Rests(slot))
                continue;
            var meeting = new Meeting(collider, other);
            if (!Matters(meeting))
                continue;
            var distance =
                !meeting.IsSolid ? 0
                : _known.Has(meeting) ? Nearness * 2
                : Nearness;
            if (Gap.IsWithin(distance, solid, colliders.Solid(slot)) && !AreOne(collider, other))
                _now.Add(meeting);
        }
    }

    /// Whether two colliders belong together: parts of one body do not meet, nor does a capsule meet the colliders that it carries.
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
