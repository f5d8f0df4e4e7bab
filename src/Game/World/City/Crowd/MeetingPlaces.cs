using Art.City;

namespace Korrin.World;

/// The people at the named places of the city. They stand in small groups, chat, dance or look at the same thing, and some stroll around
/// where there is room.
public static class MeetingPlaces
{
    /// Metres from the named place to its people, and from one group to the next.
    private const float Nearest = 7;
    private const float Farthest = 17;
    private const float BetweenGroups = 4.5f;

    /// Metres above and below a point in which ground is looked for, the height of the lowest ground that is used, and the height of a step
    /// that is no obstacle.
    private const float Look = 4;
    private const float LowestGround = -0.5f;
    private const float Step = 0.35f;

    /// Metres: the length of a stroll, the steps in which its way is checked, and the greatest difference in height along it.
    private const float ShortestStroll = 6;
    private const float LongestStroll = 20;
    private const float Stride = 1.5f;
    private const float Level = 0.05f;

    /// Metres that people keep from water, and metres from the middle of a group to its people.
    private const float Bank = 1.5f;
    private const float GroupReach = 1.6f;
    private const float Uneven = 1; // the greatest difference in height between people who meet, in metres
    private const float Gentle = 0.9f; // the least upward part of the ground's normal

    /// Metres from a person within which a deck must not end, and from the ground to the part of a body that must not be in an obstacle.
    private const float Rail = 0.8f;
    private const float Shin = 0.2f;
    private const int Groups = 4;
    private const int Strollers = 6;
    private const int Tries = 4;
    private static readonly Vector3 Trunk = new(0.2f, 1.2f, 0.2f);
    private static readonly Layers Anything = Layers.Of("stage", "Environment", "EnvironmentDecor", "Car");
    private static readonly Layers Floor = Layers.Of("stage", "Environment");
    private static readonly Layers Things = Layers.Of("Environment", "EnvironmentDecor", "Car");

    /// Finds the people of the streets and of all places in parallel. The physics must not change meanwhile.
    public static Passerby[] FindPeople()
    {
        var physics = Physics;
        physics.Settle();
        var people = new Passerby[Spots.All.Count][];
        Parallel.For(0, people.Length, i => people[i] = [.. FindPeople(physics, Spots.All[i], i)]);
        Passerby[] all = [.. CityScene.People, .. people.SelectMany(static here => here)];
        (Vector3 At, float Radius)[] heaps = [.. CityScene.Heaps, .. FindProps()];
        var placed = new Passerby?[all.Length];
        Parallel.For(0, all.Length, i => placed[i] = PutOnGround(physics, heaps, all[i]));
        // If one person of a group has no place, the whole group is left out: nobody should talk to the air.
        var calledOff = all.Where((who, i) => placed[i] is null && who.Meeting is not null).Select(who => who.Meeting).ToHashSet();
        return [.. placed.OfType<Passerby>().Where(who => !calledOff.Contains(who.Meeting))];
    }

    /// Objects that documents have added to the city, such as signs, baskets or a mat. Few of them have colliders.
    private static IEnumerable<(Vector3 At, float Radius)> FindProps() =>
        Scenes
            .FindAll<Figure>()
            .Select(figure => (At: figure.Transform.Position, Radius: figure.Find<StandsAt>(In.Parents)?.Room ?? 0))
            .Where(prop => prop.Radius > 0);

    /// Puts a person on the ground. Null if they would stand in water or in an object, or walk through one.
    private static Passerby? PutOnGround(PhysicsWorld physics, (Vector3 At, float Radius)[] heaps, Passerby who)
    {
        if (who.IsRegular || who.Pastime is Pastime.Sit or Pastime.Cross)
            return who;
        if (who.Meeting is not null && physics.Cast(new(who.At + Vector3.Up * Uneven, Vector3.Down), Uneven * 2, Floor, out var floor))
        {
            if (
                floor.Normal.Y < Gentle
                || floor.Collider!.SceneObject.Name is not (nameof(Matter.Pavement) or nameof(Matter.Ground) or nameof(Matter.Road))
            )
                return null;
            if (MathF.Abs(floor.Point.Y - who.At.Y) > Level)
                who = who with { At = floor.Point };
        }
        var ahead = new Vector3(MathF.Sin(who.Heading), 0, MathF.Cos(who.Heading));
        var middle = who.At + ahead * (who.Way / 2) + Vector3.Up * (Shin + Trunk.Y / 2);
        var body = Shape.Box(Trunk with { Z = Trunk.Z + who.Way });
        var isFree =
            Waters.Find(who.At) is null
            && !MeetsHeap(heaps, who.At, ahead, who.Way)
            && !physics.IsAnythingIn(body, new(middle, Quaternion.Look(ahead)), Anything);
        return isFree ? who : null;
    }

    private static bool MeetsHeap((Vector3 At, float Radius)[] heaps, Vector3 from, Vector3 ahead, float way)
    {
        foreach (var (at, radius) in heaps)
        {
            if (MathF.Abs(at.X - from.X) > way + radius)
                continue; // true for nearly all, so this cheap check comes first
            var off = at - from - ahead * Math.Clamp(Vector3.Dot(at - from, ahead), 0, way);
            if (MathF.Abs(off.Y) < Look && off.Flat.Length() < radius)
                return true;
        }
        return false;
    }

    /// Whether a deck or platform ends within a step: its railing is there.
    private static bool IsAtEdge(PhysicsWorld physics, Vector3 at)
    {
        for (var side = 0; side < 4; side++)
            if (
                !physics.Cast(
                    new(at + Vector3.Forward.Turned(side * 90) * Rail + Vector3.Up * Uneven, Vector3.Down),
                    Uneven * 2,
                    Floor,
                    out _
                )
            )
                return true;
        return false;
    }

    private static IEnumerable<Passerby> FindPeople(PhysicsWorld physics, Spot spot, int i)
    {
        var luck = new Luck(4099 + (uint)i);
        var middles = new List<Vector3>();
        for (var group = 0; group < Groups; group++)
        for (var attempt = 0; attempt < Tries; attempt++)
        {
            var size = luck.Pick(2, 3, 3, 4);
            var way = Vector3.Forward.Turned(luck.Between(0, 360));
            if (FindGround(physics, spot.Position + way * luck.Between(Nearest, Farthest), isGroup: true) is not { } at)
                continue;
            if (middles.Any(middle => Vector3.Distance(middle, at) < BetweenGroups))
                continue;
            middles.Add(at);
            var together = ((group + i) % 4) switch
            {
                0 when spot.District is not Art.City.District.Business => Pastime.Dance,
                0 => Pastime.Film,
                1 => Pastime.Play,
                2 => Pastime.Marvel,
                _ => Pastime.Chat,
            };
            if (together is Pastime.Film or Pastime.Play)
                size++;
            var heading = together == Pastime.Marvel ? Towards(at, RingTower.Place.Origin) : luck.Between(0, MathF.Tau);
            foreach (var one in Gathering.Form(together, size, luck, at, heading))
                yield return one;
            break;
        }
        for (var stroller = 0; stroller < Strollers; stroller++)
        for (var attempt = 0; attempt < Tries; attempt++)
        {
            if (
                FindGround(physics, spot.Position + Vector3.Forward.Turned(luck.Between(0, 360)) * luck.Between(Nearest, Farthest), false)
                is not { } at
            )
                continue;
            var heading = luck.Between(0, MathF.Tau);
            if (FindWay(physics, at, new(MathF.Sin(heading), 0, MathF.Cos(heading))) is not (>= ShortestStroll and var way))
                continue;
            yield return Somebody(luck, at, heading, Pastime.Walk) with
            {
                Way = way,
            };
            break;
        }
    }

    private static float Towards(Vector3 from, Vector3 to) => MathF.Atan2(to.X - from.X, to.Z - from.Z);

    private static Passerby Somebody(Luck luck, Vector3 at, float heading, Pastime pastime) =>
        new(luck.Pick(People.All), at, heading, pastime) { Size = luck.Between(0.92f, 1.06f), Tint = luck.Pick(People.Coats) };

    /// The free distance straight ahead from there.
    private static float FindWay(PhysicsWorld physics, Vector3 from, Vector3 ahead)
    {
        var way = 0f;
        while (
            way < LongestStroll
            && FindGround(physics, from + ahead * (way + Stride), false) is { } next
            && MathF.Abs(next.Y - from.Y) < Level
        )
            way += Stride;
        return way;
    }

    /// A dry, level and empty place near the point, beside the road; null if there is none.
    private static Vector3? FindGround(PhysicsWorld physics, Vector3 near, bool isGroup)
    {
        if (!physics.Cast(new(near + Vector3.Up * Look, Vector3.Down), Look * 2, Floor, out var floor))
            return null;
        var isOpen =
            floor.Collider!.SceneObject.Name is nameof(Matter.Pavement) or nameof(Matter.Ground)
            && floor.Point.Y > LowestGround
            && floor.Normal.Y > 0.97f
            && Waters.Find(floor.Point, isGroup ? Bank + GroupReach : Bank) is null
            && !(floor.Point.Y > Uneven && IsAtEdge(physics, floor.Point));
        if (!isOpen)
            return null;
        var room = Shape.Box(new(isGroup ? 2.4f : 1, 1.5f, isGroup ? 2.4f : 1));
        return physics.IsAnythingIn(room, Place.At(floor.Point + Vector3.Up * (0.75f + Step)), Things) ? null : floor.Point;
    }
}
