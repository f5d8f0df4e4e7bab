namespace Art.Cast;

/// Puts clothes on one body. All pieces are designed for the standard build and adapted to the wearer's.
public sealed class Wardrobe
{
    private readonly List<Piece> _pieces = [];
    private readonly List<Region> _hidden = [];
    private readonly List<Chain> _chains = [];
    private readonly List<Bone> _anchors = [];

    public Wardrobe(Build build, Pattern skin, Finish? finish = null, Action<Piece>? carve = null, int detail = 2)
    {
        Joints = new Joints(build);
        Bare = HumanBody.Create(Joints, skin, finish ?? Finish.Cloth, detail);
        carve?.Invoke(Bare);
        Skin = new Skin(Bare, Joints.Scale);
        _pieces.Add(Bare);
    }

    /// The wardrobe of a thing without a wearer: all its parts follow the hips.
    private Wardrobe()
    {
        Joints = Joints.Standard;
        Bare = null!;
        Skin = null!;
    }

    public static Wardrobe ForThing() => new();

    public Joints Joints { get; }
    public Piece Bare { get; }
    public Skin Skin { get; }

    /// All visible pieces, without the skin that is hidden well inside clothes.
    public IEnumerable<Piece> Pieces => Bare is null ? _pieces : _pieces.Skip(1).Prepend(Bare.Without(_hidden));
    public IReadOnlyList<Chain> Chains => _chains;

    public void Add(Piece piece) => _pieces.Add(piece);

    /// Removes the skin in a region.
    public void Hide(Region region) => _hidden.Add(region);

    public void Add(Cage cage, Pattern pattern, Finish finish, int smoothing = 0)
    {
        var surface = new Smoothing(cage, smoothing);
        var built = cage.Points.Select((point, i) => cage.OnBuild[i] ?? Fit(point, cage.Weights[i])).ToList();
        _pieces.Add(
            new Piece
            {
                Points = surface.Apply(built),
                Standard = surface.Apply(cage.Points),
                Weights = surface.Apply(cage.Weights),
                Quads = surface.Quads,
                Charts = [.. cage.Charts],
                Pattern = pattern,
                Finish = finish,
            }
        );
    }

    /// Adds a chain of loose bones to an anchor bone. The nodes are places on the standard build.
    public Chain Hang(
        Bone anchor,
        IReadOnlyList<Vector3> nodes,
        float stiffness = 0.04f,
        float drag = 0.04f,
        float gravity = 1,
        float radius = 0.012f,
        float flutter = 0.9f
    )
    {
        var chain = new Chain
        {
            Anchor = anchor,
            Nodes = nodes.Select(node => Joints.Fit(node, anchor)).ToArray(),
            FirstLink = (Bone)(Bones.Count + _anchors.Count),
            Stiffness = stiffness,
            Drag = drag,
            Gravity = gravity,
            Radius = radius,
            Flutter = flutter,
        };
        _anchors.AddRange(Enumerable.Repeat(anchor, nodes.Count - 1));
        _chains.Add(chain);
        return chain;
    }

    private Vector3 Fit(Vector3 standard, SkinWeights weights) =>
        Joints.Fit(standard, weights with { A = Anchor(weights.A), B = Anchor(weights.B), C = Anchor(weights.C), D = Anchor(weights.D) });

    private Bone Anchor(Bone bone) => (int)bone < Bones.Count ? bone : _anchors[(int)bone - Bones.Count];
}
