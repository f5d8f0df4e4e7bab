namespace Art.Cast;

/// Makes the smooth skin of any build. All builds share the joints of one mesh.
public static class HumanBody
{
    private static readonly Cage StandardCage = BodyCage.Create(Joints.Standard);
    private static readonly Lazy<Table>[] Tables = [.. Enumerable.Range(0, 3).Select(detail => new Lazy<Table>(() => new(detail)))];

    /// The standard body's surface, on which costumes are designed.
    public static Skin StandardSkin { get; } = new(Create(Joints.Standard, 0u, Finish.Cloth, 2), 1);

    /// Makes a body. The detail is the number of smoothing rounds: 2 for figures that are seen close up, 1 for crowds.
    public static Piece Create(Joints joints, Pattern pattern, Finish finish, int detail)
    {
        var table = Tables[detail].Value;
        return new Piece
        {
            Points = table.Shape(joints),
            Standard = table.Standard,
            Weights = table.Weights,
            Quads = table.Smoothing.Quads,
            Charts = StandardCage.Charts.ToArray(),
            Pattern = pattern,
            Finish = finish,
        };
    }

    /// The data that all bodies of one detail share.
    private sealed class Table
    {
        public Table(int detail)
        {
            Smoothing = new Smoothing(StandardCage, detail);
            Weights = Smoothing.Apply(StandardCage.Weights);
            Standard = Smoothing.Apply(Smoothing.Fit(StandardCage.Points));
            Standard = Shape(Joints.Standard);
        }

        public Smoothing Smoothing { get; }
        public SkinWeights[] Weights { get; }
        public Vector3[] Standard { get; }

        public Vector3[] Shape(Joints joints)
        {
            var points = Smoothing.Apply(Smoothing.Fit(BodyCage.Create(joints).Points));
            Muscles.Sculpt(points, Piece.Normals(points, Smoothing.Quads), Standard, joints.Build, joints.Scale);
            return points;
        }
    }
}
