namespace Art.Cast;

/// Loose cloth: chains of bones side by side, joined to one sheet with two faces.
public static class Sheet
{
    /// Adds a sheet. Each column lists places on the standard build, from its fixed end down. In closed sheets the last column is joined to
    /// the first.
    public static void Hang(
        Wardrobe wearer,
        Bone anchor,
        IReadOnlyList<Vector3[]> columns,
        float thickness,
        Pattern pattern,
        Finish? finish = null,
        bool closed = false,
        float stiffness = 0.04f,
        float drag = 0.05f,
        float gravity = 1,
        float radius = 0.02f,
        int smoothing = 1
    )
    {
        var chains = columns.Select(column => wearer.Hang(anchor, column, stiffness, drag, gravity, radius)).ToArray();
        for (var i = 0; i < chains.Length - (closed ? 0 : 1); i++)
            chains[i].Beside = chains[(i + 1) % chains.Length];

        var cage = new Cage();
        var outside = Layer(thickness / 2);
        var inside = Layer(-thickness / 2);
        cage.AddTube(BodyPart.Costume, outside, closed);
        cage.AddTube(BodyPart.Costume, inside, closed, flip: true);

        // Adds the top and bottom edges, and the sides of an open sheet.
        cage.AddTube(BodyPart.Costume, [inside[^1], outside[^1]], closed, flip: true);
        cage.AddTube(BodyPart.Costume, [inside[0], outside[0]], closed);
        if (!closed)
        {
            cage.AddTube(
                BodyPart.Costume,
                [inside.Select(row => row[0]).ToArray(), outside.Select(row => row[0]).ToArray()],
                closed: false,
                flip: true
            );
            cage.AddTube(
                BodyPart.Costume,
                [inside.Select(row => row[^1]).ToArray(), outside.Select(row => row[^1]).ToArray()],
                closed: false
            );
        }

        wearer.Add(cage, pattern, finish ?? Finish.Cloth, smoothing);

        // The rows run from the hem up, so that the outer face points outwards.
        int[][] Layer(float offset) =>
            Enumerable
                .Range(0, columns[0].Length)
                .Select(row =>
                {
                    var node = columns[0].Length - 1 - row;
                    return columns
                        .Select((column, i) => cage.Add(column[node] + Outwards(i, node) * offset, chains[i].NodeWeights(node)))
                        .ToArray();
                })
                .ToArray();

        Vector3 Outwards(int column, int node)
        {
            var count = columns.Count;
            var before = columns[closed ? (column + count - 1) % count : Math.Max(0, column - 1)][node];
            var after = columns[closed ? (column + 1) % count : Math.Min(count - 1, column + 1)][node];
            var down = columns[column][Math.Min(node + 1, columns[0].Length - 1)] - columns[column][Math.Max(node - 1, 0)];
            return Vector3.Normalize(Vector3.Cross(after - before, -down));
        }
    }
}
