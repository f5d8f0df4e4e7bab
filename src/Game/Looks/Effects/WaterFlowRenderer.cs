namespace Korrin.Visuals;

/// A jet of water: bends up between the nozzle and where it lands, and runs dry at the end.
public sealed class WaterFlowRenderer : SceneComponent
{
    private float _lifetime;
    private float _age;

    public required Ribbon LineRenderer { get; init; }

    /// Points of the jet, 2 or more.
    public int PointCount { get; init; } = 14;

    /// Metres by which the middle of a long jet is higher than its ends.
    public float Height { get; init; } = 2;
    public float MinCurveDistance { get; init; } = 8;

    /// How the jet bends over its way, from 0 to 1.
    public Curve AnimationCurve { get; init; } = new(new CurveKey(0, 0, 4, 4), new CurveKey(0.5f, 1), new CurveKey(1, 0, -4, -4));

    /// The share of its life after which the jet runs dry.
    public float DissolveTimePercent { get; init; } = 0.8f;

    public void PrepareEffect(float lifetime)
    {
        _lifetime = lifetime;
        _age = 0;
    }

    public void SetTargetPosition(Vector3 target)
    {
        var start = Transform.Position;
        var bend = Vector3.Up * (Height * (Vector3.Distance(start, target) / MinCurveDistance).Clamped01);
        LineRenderer.Count = PointCount;
        for (var i = 0; i < PointCount; i++)
        {
            var share = i / (PointCount - 1f);
            LineRenderer.SetPoint(i, Vector3.Lerp(start, target, share) + bend * AnimationCurve.At(share));
        }
    }

    protected override void OnFrame()
    {
        _age += Clock.Delta;
        var dry = _lifetime > 0 ? ((_age / _lifetime - DissolveTimePercent) / (1 - DissolveTimePercent)).Clamped01 : 0;
        LineRenderer.Overrides.Set("Color", Color.White with { A = 1 - dry });
    }
}
