namespace Art.Cast;

/// Moves the chains of a figure. Each link keeps its length, tends towards its shape at rest and stays out of the body.
public sealed class LooseParts
{
    private const float Step = 1 / 120f;
    private const float Gravity = 9.8f;
    private const int Rounds = 4;

    /// Metres a second. A part that moves faster was set elsewhere.
    private const float Fastest = 150;

    /// Shares of an arm's length at which a chain of the hand begins to straighten, and at which it is completely straight.
    private const float Bent = 0.8f;
    private const float Thrown = 0.92f;

    /// The least slope of lifted cloth below the neck.
    private const float Slope = 0.3f;

    /// How upright hips are that lie, and hips that stand: the height of their upper end for each metre of their length.
    private const float Lying = 0.3f;
    private const float Upright = 0.9f;

    /// Seconds from which on somebody lies; a somersault is quicker.
    private const float Rest = 0.6f;
    private static readonly Vector3 Across = Vector3.Normalize(new Vector3(0.2f, 0.35f, 0.9f));

    private readonly IReadOnlyList<Chain> _chains;
    private readonly Joints _joints;
    private readonly int[] _beside;
    private readonly Vector3[][] _now;
    private readonly Vector3[][] _before;

    /// Where the anchor of each chain was when the chain last moved by itself.
    private readonly Place[] _anchors;
    private readonly (Bone From, Bone To, float Start, float End)[] _shapes;
    private readonly Limb[] _limbs;
    private readonly Place[] _body = new Place[Bones.Count];
    private float _time;

    /// Seconds that have passed since the last step, or are missing to it.
    private float _due;
    private bool _isPlaced;
    private float _lain;

    public LooseParts(IReadOnlyList<Chain> chains, Joints joints)
    {
        _chains = chains;
        _joints = joints;
        _beside = [.. chains.Select(chain => chains.ToList().IndexOf(chain.Beside!))];
        _now = [.. chains.Select(chain => chain.Nodes.ToArray())];
        _before = [.. chains.Select(chain => chain.Nodes.ToArray())];
        _anchors = new Place[chains.Count];
        Rests = [.. chains.SelectMany(chain => chain.Nodes.SkipLast(1).Select(node => Place.At(node - joints[chain.Anchor])))];
        Links = new Place[Rests.Length];

        var girth = joints.Scale * joints.Build.LegGirth;
        _shapes =
        [
            .. new[] { Side.Right, Side.Left }.SelectMany(side =>
                new[]
                {
                    (Bone.RightUpperLeg.On(side), Bone.RightLowerLeg.On(side), 0.110f * girth, 0.064f * girth),
                    (Bone.RightLowerLeg.On(side), Bone.RightFoot.On(side), 0.062f * girth, 0.045f * girth),
                }
            ),
            (Bone.Neck, Bone.Chest, 0.09f * joints.Scale, 0.125f * joints.Scale * joints.Build.Ribs),
        ];
        _limbs = new Limb[_shapes.Length];
        Follows =
        [
            .. _shapes
                .SelectMany(limb => new[] { limb.From, limb.To })
                .Append(Bone.Hips)
                .Concat(chains.Select(chain => chain.Anchor))
                .Concat(
                    chains
                        .Where(chain => chain.Hand is not null)
                        .SelectMany(chain => new[] { chain.Hand!.Value, ShoulderOf(chain.Hand.Value) })
                )
                .Distinct(),
        ];
    }

    /// A leg or the trunk, as a body that cloth can't enter.
    private readonly record struct Limb(Vector3 From, Vector3 Way, float PerLength, float Start, float End);

    /// The bones whose places must be passed to `Set`.
    public IReadOnlyList<Bone> Follows { get; }

    /// The wind, in metres a second squared. It moves loose ends.
    public Vector3 Wind { get; set; }

    /// The height in the world that chains stay above.
    public float Floor { get; set; } = float.MinValue;

    /// The places of the links at rest, relative to their parent bones.
    public Place[] Rests { get; }

    /// The present places of the links, in the order of their bones.
    public Place[] Links { get; }

    /// Sets the present place of a bone.
    public void Set(Bone bone, Place place) => _body[(int)bone] = place;

    /// Returns everything to its place at rest.
    public void Reset() => _isPlaced = false;

    public void Advance(float seconds)
    {
        if (_chains.Count == 0)
            return;
        if (!_isPlaced || Vector3.Distance(OnBody(_chains[0], 0), _now[0][0]) > Fastest * MathF.Max(seconds, Step))
            Put();
        GetUp(seconds);
        _due += seconds;
        for (var steps = (int)MathF.Round(_due / Step); steps > 0; steps--, _due -= Step)
            Advance();
        PlaceLinks();
    }

    /// Cloth that has slipped past the legs of somebody who lay can't fall back by itself.
    private void GetUp(float seconds)
    {
        var up = Vector3.Transform(Vector3.UnitY, _body[(int)Bone.Hips].Rotation).Y;
        if (up < Lying)
            _lain += seconds;
        if (up < Upright)
            return;
        if (_lain > Rest)
            Put();
        _lain = 0;
    }

    private void Put()
    {
        _isPlaced = true;
        for (var i = 0; i < _chains.Count; i++)
        {
            _anchors[i] = _body[(int)_chains[i].Anchor];
            for (var node = 0; node < _now[i].Length; node++)
                _now[i][node] = _before[i][node] = OnBody(_chains[i], node);
        }
    }

    private Vector3 OnBody(Chain chain, int node)
    {
        var anchor = _body[(int)chain.Anchor];
        return anchor.Position + Vector3.Transform(chain.Nodes[node] - _joints[chain.Anchor], anchor.Rotation);
    }

    /// Between two steps, which are far apart in slow motion and while the game is paused, a chain moves as if it were a part of its anchor.
    private void PlaceLinks()
    {
        var place = 0;
        for (var i = 0; i < _chains.Count; i++)
        {
            var chain = _chains[i];
            var (from, turn) = _anchors[i];
            var (to, carried) = _body[(int)chain.Anchor];
            carried *= Quaternion.Conjugate(turn);
            for (var link = 0; link + 1 < chain.Nodes.Length; link++)
            {
                turn = Follow(turn, chain.Nodes[link + 1] - chain.Nodes[link], _now[i][link + 1] - _now[i][link]);
                Links[place++] = new(to + Vector3.Transform(_now[i][link] - from, carried), carried * turn);
            }
        }
    }

    private void Advance()
    {
        _time += Step;
        for (var i = 0; i < _chains.Count; i++)
        {
            var chain = _chains[i];
            var now = _now[i];
            var before = _before[i];
            var turn = (_anchors[i] = _body[(int)chain.Anchor]).Rotation;
            before[0] = now[0];
            now[0] = OnBody(chain, 0);
            var (thrown, way) = ThrowOf(chain);
            for (var node = 1; node < now.Length; node++)
            {
                var wave = MathF.Sin(_time * 7 - node * 0.85f + i * 1.7f) * chain.Flutter;
                var push = (new Vector3(0, -Gravity * chain.Gravity, 0) + Wind + Vector3.Cross(Wind, Across) * wave) * Step * Step;
                var moved = now[node] + (now[node] - before[node]) * (1 - chain.Drag) + push;
                before[node] = now[node];
                var rest = chain.Nodes[node] - chain.Nodes[node - 1];
                var wanted = now[node - 1] + Vector3.Lerp(Vector3.Transform(rest, turn), way * rest.Length(), thrown);
                now[node] = Vector3.Lerp(moved, wanted, chain.Stiffness);
            }
        }

        for (var i = 0; i < _limbs.Length; i++)
        {
            var (from, to, start, end) = _shapes[i];
            var a = _body[(int)from].Position;
            var way = _body[(int)to].Position - _body[(int)from].Position;
            _limbs[i] = new(a, way, 1 / MathF.Max(way.LengthSquared(), 1e-6f), start, end);
        }
        for (var round = 0; round < Rounds; round++)
        for (var i = 0; i < _chains.Count; i++)
            Constrain(i, clears: round % 2 == 1);
    }

    private static Bone ShoulderOf(Bone hand) => hand - Bone.RightHand + Bone.RightUpperArm;

    /// How far the hand is stretched out, from 0 to 1, and the direction.
    private (float Share, Vector3 Way) ThrowOf(Chain chain)
    {
        if (chain.Hand is not { } hand)
            return default;
        var arm = _body[(int)hand].Position - _body[(int)ShoulderOf(hand)].Position;
        var reach = arm.Length() / Vector3.Distance(_joints[hand], _joints[ShoulderOf(hand)]);
        return (Math.Clamp((reach - Bent) / (Thrown - Bent), 0, 1), Vector3.Normalize(arm));
    }

    private void Constrain(int index, bool clears)
    {
        var chain = _chains[index];
        var now = _now[index];
        for (var node = 1; node < now.Length; node++)
        {
            if (chain.Beside is { } beside)
                KeepApart(chain, now, beside, _now[_beside[index]], node);
            if (clears)
                now[node] = ClearOfBody(chain.IsWornLow ? BelowNeck(now[node]) : now[node], chain.Radius);

            // The fixed end of a link does not move. Otherwise both ends are corrected by half.
            var length = Vector3.Distance(chain.Nodes[node], chain.Nodes[node - 1]);
            var link = now[node] - now[node - 1];
            var pull = link * (1 - length / MathF.Max(link.Length(), 1e-4f));
            now[node] -= node == 1 ? pull : pull * 0.5f;
            if (node > 1)
                now[node - 1] += pull * 0.5f;
        }
    }

    private static void KeepApart(Chain chain, Vector3[] now, Chain beside, Vector3[] other, int node)
    {
        var width = Vector3.Distance(chain.Nodes[node], beside.Nodes[node]);
        var between = other[node] - now[node];
        var pull = between * (0.5f * (1 - width / MathF.Max(between.Length(), 1e-4f)));
        now[node] += pull;
        other[node] -= pull;
    }

    /// Keeps lifted cloth below the neck, so that the head stays visible when the figure falls or hangs.
    private Vector3 BelowNeck(Vector3 at)
    {
        ref readonly var trunk = ref _limbs[^1];
        var up = -trunk.Way * MathF.Sqrt(trunk.PerLength);
        var from = at - trunk.From;
        var height = Vector3.Dot(from, up);
        return at - up * MathF.Max(0, height + (from - up * height).Length() * Slope);
    }

    private Vector3 ClearOfBody(Vector3 at, float radius)
    {
        foreach (ref readonly var limb in _limbs.AsSpan())
        {
            var along = Math.Clamp(Vector3.Dot(at - limb.From, limb.Way) * limb.PerLength, 0, 1);
            var middle = limb.From + limb.Way * along;
            var reach = limb.Start + (limb.End - limb.Start) * along + radius * _joints.Scale;
            var aside = at - middle;
            if (aside.LengthSquared() < reach * reach)
                at = middle + Vector3.Normalize(aside + new Vector3(0, 0, 1e-5f)) * reach;
        }
        return at with { Y = MathF.Max(at.Y, Floor + radius) };
    }

    private static Quaternion Follow(Quaternion turn, Vector3 rest, Vector3 now)
    {
        var from = Vector3.Normalize(Vector3.Transform(rest, turn));
        var to = Vector3.Normalize(now);
        var axis = Vector3.Cross(from, to);
        var bend = new Quaternion(axis, 1 + Vector3.Dot(from, to));
        return bend.LengthSquared() > 1e-8f ? Quaternion.Normalize(Quaternion.Normalize(bend) * turn) : turn;
    }
}
