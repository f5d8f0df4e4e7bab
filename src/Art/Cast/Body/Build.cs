namespace Art.Cast;

/// The differences between a body and the standard hero. All but the height are factors around 1.
public sealed record Build
{
    /// Metres from sole to crown.
    public float Height { get; init; } = 1.88f;

    public float Legs { get; init; } = 1;
    public float Arms { get; init; } = 1;
    public float Head { get; init; } = 1;
    public float Neck { get; init; } = 1;
    public float Shoulders { get; init; } = 1;
    public float Ribs { get; init; } = 1;
    public float Waist { get; init; } = 1;
    public float Hips { get; init; } = 1;
    public float ArmGirth { get; init; } = 1;
    public float LegGirth { get; init; } = 1;
    public float Hands { get; init; } = 1;
    public float Feet { get; init; } = 1;

    /// Width of jaw and chin, and how strong the brow is.
    public float Jaw { get; init; } = 1;

    /// How young the head is: 0 is grown up; 1 has a child's short face and high forehead.
    public float Youth { get; init; }

    /// How far nose, lips and eye sockets protrude; 0 is a blank head.
    public float Features { get; init; } = 1;
    public float Nose { get; init; } = 1;

    /// How strong the muscles are: 0 is smooth, 1 an athlete, 2 a giant.
    public float Muscle { get; init; } = 1;

    /// 0 to 1.
    public float Bust { get; init; }

    /// 0 to 1.
    public float Belly { get; init; }

    public static readonly Build Standard = new();
}
