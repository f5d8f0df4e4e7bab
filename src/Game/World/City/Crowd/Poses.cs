/*
 * Gives the fixed poses of standing, sitting and gesturing people, and computes the moving poses
 * of walking and running from the distance covered. Walk and Run pass their measures to Gait,
 * which asks Leg for each leg, half a turn apart, and then derives the arms and the height of the
 * trunk from the same distance. Nothing is remembered between calls, so the caller keeps the sum
 * of metres, and equal sums give equal poses. Pedestrian blends a gait over a gesture and then
 * replaces single arms for carried things.
 */
namespace Korrin.World;

/// The poses of passers-by, in radians; see SceneryPose for the order of the values.
public static class Poses
{
    /// Metres.
    private const float LegLength = 0.92f;
    /// <summary>
    /// Metres covered while one foot stands. Both legs repeat after two steps, which is 1.32 metres
    /// of walking.
    /// </summary>
    private const float Step = 0.66f;
    private const float RunStep = 1.15f;

    /// <summary>
    /// The static fields are set from top to bottom, so this and the next two have to stay above
    /// the poses that use them.
    /// </summary>
    private static readonly Vector4 Loose = new(0.04f, 0.06f, 0.14f, 0);
    private static readonly Vector4 Straight = default;
    /// <summary>
    /// Left thigh, left knee, right thigh, right knee. The knees bend back as far as the thighs are
    /// raised, so the shins hang down.
    /// </summary>
    private static readonly Vector4 Seated = new(1.33f, 1.33f, 1.33f, 1.33f);

    public static readonly SceneryPose Stand = new(default, Loose, Loose, Straight);
    public static readonly SceneryPose Call = new(new(0, 0, 0.1f, -0.12f), Loose, new(0.75f, 0.5f, 2.35f, 0.45f), new(0.06f, 0.12f, 0, 0));
    public static readonly SceneryPose Text = new(new(0, 0, 0.5f, 0), Loose, new(0.35f, 0.02f, 1.55f, 0.5f), Straight);
    public static readonly SceneryPose Photo = new(
        new(-0.05f, 0, -0.05f, 0),
        new(1.0f, 0.05f, 1.25f, 0.55f),
        new(1.0f, 0.05f, 1.25f, 0.5f),
        new(0.05f, 0, -0.08f, 0)
    );
    public static readonly SceneryPose Listen = new(
        default,
        new(0.45f, 0.12f, 1.5f, 1.05f),
        new(0.5f, 0.12f, 1.42f, 1.05f),
        new(0.05f, 0.1f, 0, 0)
    );
    public static readonly SceneryPose Explain = new(
        new(0.04f, 0, 0, 0),
        new(0.3f, 0.1f, 0.9f, 0.2f),
        new(0.75f, 0.3f, 1.2f, 0),
        new(0, 0, 0.04f, 0.08f)
    );
    public static readonly SceneryPose Laugh = new(
        new(-0.14f, 0, -0.2f, 0),
        new(0.5f, 0.1f, 1.5f, 0.9f),
        new(0.3f, 0.1f, 1.0f, 0.6f),
        Straight
    );
    /// <summary>
    /// Stands on the nearly straight left leg with the right one bent. Text has to be declared
    /// earlier, because its right arm is read here.
    /// </summary>
    public static readonly SceneryPose Lean = new(
        new(-0.1f, 0.015f, 0.25f, 0),
        Loose with
        {
            Z = 0.5f,
            W = 0.5f,
        },
        Text.Right,
        new(0.18f, 0.1f, 0.75f, 1.25f)
    );
    public static readonly SceneryPose Wave = new(default, Loose, new(2.6f, 0.35f, 0.5f, 0), Straight);
    public static readonly SceneryPose Point = new(new(-0.05f, 0, -0.25f, 0), Loose, new(2.0f, 0.1f, 0.1f, 0), Straight);
    public static readonly SceneryPose Play = new(
        new(0.05f, 0, 0.25f, 0.25f),
        new(0.7f, 0.35f, 1.25f, -0.1f),
        new(0.2f, 0.2f, 1.45f, 0.75f),
        new(0.06f, 0.1f, 0, 0)
    );
    public static readonly SceneryPose Clap = new(default, new(0.85f, 0.1f, 1.25f, 0.6f), new(0.85f, 0.1f, 1.25f, 0.6f), Straight);
    public static readonly SceneryPose Embrace = new(
        new(0, 0, -0.1f, 0),
        new(0.2f, 1.25f, 0.25f, 0),
        new(0.2f, 1.25f, 0.25f, 0),
        new(0.05f, 0.1f, 0, 0)
    );
    public static readonly SceneryPose Cheer = new(
        new(-0.08f, 0, -0.2f, 0),
        new(2.75f, 0.3f, 0.35f, 0),
        new(2.75f, 0.3f, 0.35f, 0),
        Straight
    );
    /// <summary>
    /// The trunk sinks by 0.3 metres because both knees are bent; other leg angles need another
    /// drop to keep the feet on the ground.
    /// </summary>
    public static readonly SceneryPose Cower = new(
        new(0.65f, 0.3f, 0.45f, 0),
        new(2.2f, 0.1f, 1.9f, 0.35f),
        new(2.2f, 0.1f, 1.9f, 0.35f),
        new(1.05f, 1.75f, 0.7f, 1.5f)
    );
    public static readonly SceneryPose Gasp = new(
        new(-0.06f, 0, 0, 0),
        new(1.0f, 0.15f, 2.1f, 0.75f),
        new(1.0f, 0.15f, 2.1f, 0.75f),
        Straight
    );

    public static readonly SceneryPose Sit = new(
        new(0, SeatDrop, 0, 0),
        new(0.55f, 0.06f, 0.55f, 0.35f),
        new(0.55f, 0.06f, 0.55f, 0.35f),
        Seated
    );
    public static readonly SceneryPose SitBack = new(
        new(-0.12f, SeatDrop, 0, 0),
        new(0.3f, 1.15f, 0.5f, 0),
        new(0.5f, 0.06f, 0.6f, 0.4f),
        new(1.33f, 1.33f, 1.45f, 0.9f)
    );
    public static readonly SceneryPose SitAndRead = new(
        new(0, SeatDrop, 0.3f, 0),
        new(0.75f, 0.1f, 0.95f, 0.1f),
        new(0.75f, 0.1f, 0.95f, 0.1f),
        Seated
    );
    /// <summary>
    /// Reads the left arm of Sit, so it has to stay below it.
    /// </summary>
    public static readonly SceneryPose SitAndText = new(new(0.12f, SeatDrop, 0.45f, 0), Sit.Left, new(0.5f, 0.04f, 1.35f, 0.5f), Seated);
    /// <summary>
    /// Metres by which the trunk is lowered, unlike the angles around it. As a constant it can be
    /// used by the poses above; a static field declared here would still be zero for them.
    /// </summary>
    private const float SeatDrop = 0.32f;

    public static readonly SceneryPose Dance = new(new(0.02f, 0.04f, 0, 0), new(1.1f, 0.45f, 1.1f, 0), new(1.1f, 0.45f, 1.1f, 0), Straight);

    /// Arms that carry something keep still while the others swing.
    public static readonly Vector4 UmbrellaArm = new(0.35f, 0.02f, 1.75f, 0.05f);
    /// <summary>
    /// Pedestrian puts this and BagArm on the left arm, and UmbrellaArm on the right, so a person
    /// can carry both.
    /// </summary>
    public static readonly Vector4 BalloonArm = new(0.5f, 0.02f, 1.3f, 0.05f);
    public static readonly Vector4 BagArm = new(0, 0.05f, 0.05f, 0);

    /// The legs after this many metres. The standing leg moves back as fast as the body moves ahead, so that the feet do not slide.
    public static SceneryPose Walk(float metres) => Gait(metres, Step, 0.9f, new(0.03f, 0, 0, 0), 0.42f, 0.3f);

    public static SceneryPose Run(float metres) => Gait(metres, RunStep, 1.6f, new(0.2f, 0, -0.1f, 0), 0.85f, 1.5f);

    private static SceneryPose Gait(float metres, float step, float lift, Vector4 trunk, float swing, float elbow)
    {
        // The right leg is half a turn ahead, so exactly one leg stands at any moment, also when
        // running.
        var left = Leg(metres / (2 * step), step, lift, out var isLeft);
        var right = Leg(metres / (2 * step) + 0.5f, step, lift, out _);
        // Each arm swings against the leg of its own side: at 0 metres the left leg is in front
        // and the left arm behind.
        var arms = swing * MathF.Cos(MathF.Tau * metres / (2 * step));
        var stands = isLeft ? left.X : right.X;
        // Lowers the hips so that the slanted, straight standing leg just reaches the ground. In
        // walking this is about 0.06 metres at an angle of 0.367, and 0 when the leg is upright.
        trunk.Y = LegLength * (1 - MathF.Cos(stands));
        // The elbow bends further only in the arm that is in front.
        return new(
            trunk,
            new(-arms, 0.06f, elbow + Math.Max(-arms, 0) * 0.5f, 0.1f),
            new(arms, 0.06f, elbow + Math.Max(arms, 0) * 0.5f, 0.1f),
            new(left.X, left.Y, right.X, right.Y)
        );
    }

    /// Thigh and knee of a leg. The leg is on the ground for the first half of a turn.
    private static Vector2 Leg(float turns, float step, float lift, out bool stands)
    {
        var moment = turns - MathF.Floor(turns);
        stands = moment < 0.5f;
        // The angle at which the foot is half a step ahead of the hip. Walking gives 0.33 / 0.92,
        // about 0.367 radians; running would give a sine of 0.625 and is held at 0.62.
        var reach = MathF.Asin(Math.Min(step / 2 / LegLength, 0.62f));
        if (stands)
            return new(reach * (1 - 4 * moment), 0);
        var swing = (moment - 0.5f) * 2;
        var raised = MathF.Sin(MathF.PI * swing);
        // The thigh returns from -reach to reach, where the next stand begins. The extra lift is
        // zero at both ends, so the leg does not jump between the halves.
        return new(-reach * MathF.Cos(MathF.PI * swing) + raised * lift * 0.35f, raised * lift);
    }
}
