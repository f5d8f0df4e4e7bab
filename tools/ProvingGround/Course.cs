/*
 * Builds a static test track of box colliders along the z axis, starting from the origin. Build
 * places everything through AddBox, and AddSlope adds the one tilted piece. The constants depend
 * on each other: the stairs start where the kerb ends, and the last step runs on as a platform up
 * to SlopeAt, where the slope takes over its height.
 */
namespace Korrin.ProvingGround;

/// The obstacle course for units, one thing after the other ahead of the start: a kerb, stairs, a slope down, a hurdle, a house. Beside it
/// are a beam to stand on and a lift.
public static class Course
{
    public const float KerbAt = 10;
    public const float KerbHeight = 0.15f;
    public const float StairsAt = 20;
    public const float StepHeight = 0.18f;
    public const float StepDepth = 0.3f;
    public const float SlopeAt = 30;
    public const float SlopeAngle = 20;
    public const float HurdleAt = 45;
    public const float HurdleHeight = 1;
    public const float HouseAt = 70;
    public const float RoofHeight = 12;
    public const int Steps = 10;
    /// <summary>
    /// The height of the platform: 0.15 + 10 * 0.18 = 1.95.
    /// </summary>
    public const float TopHeight = KerbHeight + Steps * StepHeight;
    public static readonly Vector3 Beam = new(-20, 6, 10);
    public static readonly Vector3 Lift = new(20, 0, 10);

    private const float Width = 30;

    public static void Build()
    {
        AddBox("Ground", new(0, -1, 50), new(400, 2, 400), "stage");
        AddBox("Kerb", new(0, KerbHeight / 2, (KerbAt + StairsAt) / 2), new(Width, KerbHeight, StairsAt - KerbAt), "stage");
        for (var i = 1; i <= Steps; i++)
        {
            // Each step reaches from its own front edge to SlopeAt, so higher steps overlap the
            // lower ones. Step 10 starts at 20 + 9 * 0.3 = 22.7 and leaves a platform 7.3 long.
            var from = StairsAt + (i - 1) * StepDepth;
            var height = KerbHeight + i * StepHeight;
            AddBox($"Step {i}", new(0, height / 2, (from + SlopeAt) / 2), new(Width, height, SlopeAt - from), "stage");
        }
        AddSlope();
        AddBox("Hurdle", new(0, HurdleHeight / 2, HurdleAt), new(12, HurdleHeight, 0.4f), "Environment");
        AddBox("House", new(0, RoofHeight / 2, HouseAt + 10), new(Width, RoofHeight, 20), "Environment");

        // Beam names the upper face, so the box's middle lies half its thickness lower. A second
        // box of the same size follows because an object has one layer only.
        var beam = AddBox("Beam", Beam - Vector3.Up * 0.15f, new(8, 0.3f, 0.4f), "WebInteraction");
        beam.Add(new WebHandle());
        AddBox("Beam to stand on", Beam - Vector3.Up * 0.15f, new(8, 0.3f, 0.4f), "Environment");
        AddBox("Lift", Lift + Vector3.Up * 0.1f, new(6, 0.2f, 6), "Environment");
    }

    public static SceneObject AddBox(string name, Vector3 middle, Vector3 size, string layer)
    {
        var box = new SceneObject(name) { Layer = Layer.Named(layer) };
        box.Transform.Position = middle;
        box.Add(new Collider { Shape = Shape.Box(size) });
        return box;
    }

    private static void AddSlope()
    {
        // The sloping side of a right triangle with height 1.95 and an angle of 20 degrees, about
        // 5.7.
        var length = TopHeight / MathF.Sin(float.Radians(SlopeAngle));
        var slope = AddBox("Slope", Vector3.Zero, new(Width, 1, length), "stage");
        slope.Transform.Rotation = Quaternion.Angles(SlopeAngle, 0, 0);
        // The slope's upper face ends at the edge of the platform.
        slope.Transform.Position = new Vector3(0, TopHeight, SlopeAt) + slope.Transform.Rotation * new Vector3(0, -0.5f, length / 2);
    }
}
