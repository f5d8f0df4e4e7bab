namespace Korrin.Visuals;

/// Strikes where it stands each time it is switched on: a jagged line out of the sky with branches, which jumps a few times and thins out.
public sealed class LightningBolt : SceneComponent
{
    private const int Corners = 9;
    private const int Branches = 3;
    private const int BranchCorners = 4;
    private const float SecondsBetweenJumps = 0.055f;

    private readonly List<Ribbon> _lines = [];
    private readonly Random _dice = new(7);
    private float _passed;
    private float _jumpsAt;

    /// Where the bolt comes from, relative to the place where it strikes.
    public Vector3 From { get; init; } = new(2.5f, 15, 0);

    /// Whether that place turns and stretches with the object: for a beam that its skill aims.
    public bool IsAimed { get; init; }
    public float Seconds { get; init; } = 0.36f;
    public float Width { get; init; } = 0.34f;

    /// Metres that its corners stand aside.
    public float Jag { get; init; } = 0.8f;
    public required Material Material { get; init; }
    public Color Core { get; init; } = Color.White;
    public Color Glow { get; init; } = Color.White;

    protected override void OnCreated()
    {
        for (var i = 0; i < 2 + Branches; i++)
            _lines.Add(
                new SceneObject("Line", Transform).Add(
                    new Ribbon { Materials = [Material], Colors = new(new GradientKey(0, i == 0 ? Glow : Core)) }
                )
            );
    }

    protected override void OnEnabled()
    {
        _passed = 0;
        _jumpsAt = 0;
        // A beam is aimed after it was switched on, and shown then.
        if (!IsAimed)
            Show();
    }

    protected override void OnFrame()
    {
        if (_passed > Seconds)
            return;
        _passed += Clock.Delta;
        Show();
    }

    private void Show()
    {
        var strength = _passed > Seconds ? 0 : MathF.Sqrt(1 - _passed / Seconds);
        for (var i = 0; i < _lines.Count; i++)
            _lines[i].Width =
                Width
                * strength
                * (
                    i == 0 ? 2.4f
                    : i == 1 ? 1
                    : 0.4f
                );
        if (strength == 0)
            foreach (var line in _lines)
                line.Count = 0;
        else if (_passed >= _jumpsAt)
            Jump();
    }

    private void Jump()
    {
        _jumpsAt += SecondsBetweenJumps;
        var (glow, core) = (_lines[0], _lines[1]);
        Draw(core, IsAimed ? Transform.ToWorld(From) : Transform.Position + From, Transform.Position, Corners, Jag);
        glow.Count = Corners;
        for (var i = 0; i < Corners; i++)
            glow.SetPoint(i, core.Point(i));
        for (var i = 2; i < _lines.Count; i++)
        {
            var root = core.Point(_dice.Next(2, Corners - 2));
            Draw(_lines[i], root, root + new Vector3(Aside(3), -1 - 2 * _dice.NextSingle(), Aside(3)), BranchCorners, Jag / 2);
        }
    }

    private void Draw(Ribbon line, Vector3 from, Vector3 to, int corners, float jag)
    {
        line.Count = corners;
        for (var i = 0; i < corners; i++)
        {
            var aside = i == 0 || i == corners - 1 ? Vector3.Zero : new Vector3(Aside(jag), Aside(jag / 2), Aside(jag));
            line.SetPoint(i, Vector3.Blend(from, to, i / (corners - 1f)) + aside);
        }
    }

    private float Aside(float most) => (_dice.NextSingle() * 2 - 1) * most;
}
