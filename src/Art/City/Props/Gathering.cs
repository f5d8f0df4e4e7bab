namespace Art.City;

/// Groups of people who do something together: talk, dance, listen to music, pose for a picture or look at something.
public static class Gathering
{
    const float Apart = 0.46f; // metres from the middle of a pair to each of the two
    const float Wider = 0.16f; // metres more for each who joins them
    const float Inwards = 0.25f; // radians by which those who look at the same thing turn to each other
    const float Audience = 1.35f; // metres from whoever plays
    const float Lens = 1.5f; // metres from the middle to whoever takes the picture
    const float Most = 1.6f; // metres from the middle to the farthest

    /// The least and the greatest number of people in a group.
    public const int Fewest = 2;
    public const int Largest = 5;

    /// The people of a group around a place. `heading` is the direction in which they look, in radians.
    public static IEnumerable<Passerby> Form(Pastime together, int size, Luck luck, Vector3 at, float heading)
    {
        var frame = Frame.At(at, heading);
        var coat = luck.Below(People.Coats.Length);
        for (var one = 0; one < size; one++)
            yield return together switch
            {
                Pastime.Marvel => Beside(one, size, Pastime.Marvel),
                Pastime.Play => one == 0 ? Somebody(0, 0.6f, MathF.PI, Pastime.Play) : Listening(one - 1, size - 1),
                Pastime.Film => one == 0 ? Somebody(0, Lens, MathF.PI, Pastime.Film) : Beside(one - 1, size - 1, Pastime.Pose),
                _ => InCircle(one),
            };

        // Side by side, with those at the ends a step ahead.
        Passerby Beside(int one, int of, Pastime pastime)
        {
            var aside = one - (of - 1) / 2f;
            return Somebody(aside * 2 * Apart + luck.Between(-0.07f, 0.07f), MathF.Abs(aside) * Wider, -aside * Inwards, pastime);
        }

        // In an irregular arc around the musician.
        Passerby Listening(int one, int of)
        {
            var turn = (of == 1 ? 0 : one / (of - 1f) - 0.5f) * 2.3f + luck.Between(-0.16f, 0.16f);
            var far = Audience + luck.Between(-0.1f, 0.25f);
            return Somebody(MathF.Sin(turn) * far, 0.6f - MathF.Cos(turn) * far, -turn, Pastime.Listen);
        }

        // In an irregular circle, face to face.
        Passerby InCircle(int one)
        {
            var turn = (one + luck.Between(-0.12f, 0.12f)) * MathF.Tau / size;
            var radius = (Apart + Wider * (size - 2)) * (together == Pastime.Dance ? 1.5f : 1);
            return Somebody(MathF.Sin(turn) * radius, MathF.Cos(turn) * radius, turn + MathF.PI, together);
        }

        Passerby Somebody(float x, float z, float turn, Pastime pastime) =>
            new(luck.Pick(People.All), frame.Point(x, 0, z), heading + turn, pastime)
            {
                Size = luck.Between(0.92f, 1.06f),
                Tint = People.Coats[++coat % People.Coats.Length], // no two alike
                Meeting = at,
            };
    }

    /// Turns some of the people who walk along a pavement into groups that stand there. The others turn round before reaching a group.
    /// `first` is the index of the first walker among the site's people. The present frame's x runs along the kerb.
    public static void Stop(Site site, int first, float length)
    {
        var luck = site.Company;
        var walkers = site.People.Count - first;
        for (var groups = walkers / 6 + 1; groups > 0 && walkers >= Fewest; groups--)
        {
            var size = Math.Min(luck.Pick(2, 3, 3, 4, 5), walkers);
            var together =
                size == 2 ? luck.Pick(Pastime.Chat, Pastime.Marvel) : luck.Pick(Pastime.Chat, Pastime.Play, Pastime.Film, Pastime.Chat);
            var at = site.Mesh.At.Point(luck.Between(8, length - 8), 0, -2.35f);
            // The group faces along the pavement, where there is more room than across it.
            var along = MathF.Atan2(site.Mesh.At.X.X, site.Mesh.At.X.Z) + (luck.Chance(0.5f) ? 0 : MathF.PI);
            if (!HasRoom(site, at, first))
                continue;
            site.People.RemoveRange(site.People.Count - size, size);
            walkers -= size;
            for (var i = first; i < first + walkers; i++)
                site.People[i] = TurningBefore(site.People[i], at);
            site.People.InsertRange(first, Form(together, size, luck, at, along));
            first += size;
        }
    }

    static Passerby TurningBefore(Passerby walker, Vector3 at)
    {
        var way = at - walker.At;
        var ahead = way.X * MathF.Sin(walker.Heading) + way.Z * MathF.Cos(walker.Heading);
        return ahead < 0 || ahead > walker.Way + Most ? walker : walker with { Way = Math.Max(ahead - Most, 0) };
    }

    /// Whether the place is free of tables, benches, stalls and other people.
    static bool HasRoom(Site site, Vector3 at, int walkers)
    {
        foreach (var (thing, copy) in site.Copies)
            if (
                thing.Body is { } body
                && IsNear(new(copy.Place.X, copy.Place.Y, copy.Place.Z), Math.Max(body.Size.X, body.Size.Z) / 2 + 0.9f)
            )
                return false;
        for (var i = 0; i < walkers; i++)
            if (IsNear(site.People[i].At, Most + 0.5f))
                return false;
        return true;

        bool IsNear(Vector3 other, float within) =>
            Vector2.DistanceSquared(new(other.X, other.Z), new(at.X, at.Z)) < within * within && MathF.Abs(other.Y - at.Y) < 2;
    }
}
