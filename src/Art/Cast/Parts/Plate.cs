namespace Art.Cast;

/// A bevelled patch that lies on the skin: armour, visors, badges, pouches.
public static class Plate
{
    private const float EdgeStep = 0.016f;

    /// The corners are places near the skin, and run around the plate in either direction. `rise` is the thickness in metres.
    public static Cage Cut(
        Skin skin,
        IReadOnlyList<Vector3> corners,
        float rise,
        float bevel = 0.006f,
        float dome = 0,
        bool rigid = false,
        float detail = 1,
        Bone? bone = null
    )
    {
        var cage = new Cage();
        var outline = new List<Vector3>();
        for (var i = 0; i < corners.Count; i++)
        {
            var from = corners[i];
            var to = corners[(i + 1) % corners.Count];
            var steps = Math.Max(1, (int)MathF.Round(Vector3.Distance(from, to) / EdgeStep));
            for (var step = 0; step < steps; step++)
                outline.Add(Vector3.Lerp(from, to, (float)step / steps));
        }

        if (outline.Count % 2 == 1)
            outline.Insert(1, (outline[0] + outline[1]) / 2);

        var centre = outline.Aggregate(Vector3.Zero, (sum, point) => sum + point) / outline.Count;
        var middle = skin.Nearest(centre);
        var reach = outline.Average(point => Vector3.Distance(point, centre));
        var around = Vector3.Zero;
        for (var i = 0; i < outline.Count; i++)
            around += Vector3.Cross(outline[i] - centre, outline[(i + 1) % outline.Count] - centre);
        if (Vector3.Dot(around, middle.Normal) < 0)
            outline.Reverse();

        (float Size, float Height)[] profile =
        [
            (1, -0.004f),
            (1, rise * 0.55f),
            (1 - bevel / reach, rise),
            (0.72f, rise + dome * 0.5f),
            (0.36f, rise + dome * 0.87f),
        ];
        SkinWeights? fixedTo =
            bone is { } only ? only
            : rigid ? middle.Weights
            : null;
        var loops = profile
            .Select(step => outline.Select(point => Lift(Vector3.Lerp(centre, point, step.Size), step.Height)).ToArray())
            .ToList();
        cage.AddTube(BodyPart.Costume, loops, detail: detail);
        var tip = Lift(centre, rise + dome);
        for (var i = 0; i < loops[^1].Length; i += 2)
            cage.AddSingle(
                BodyPart.Costume,
                false,
                detail,
                reach * 0.3f,
                loops[^1][i],
                loops[^1][i + 1],
                loops[^1][(i + 2) % loops[^1].Length],
                tip
            );
        return cage;

        int Lift(Vector3 point, float height)
        {
            var touch = skin.Nearest(point);
            return cage.Add(touch.Standard + touch.Normal * height, fixedTo ?? touch.Weights, touch.OnBuild + touch.BuildNormal * height);
        }
    }
}
