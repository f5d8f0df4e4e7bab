namespace Engine.Navigation;

/// The size of a kind of walker, and what it can climb.
public sealed record WalkerKind
{
    public string Name { get; init; } = "Humanoid";
    public float Radius { get; init; } = 0.4f;
    public float Height { get; init; } = 1.8f;
    public float StepHeight { get; init; } = 0.4f;

    /// In degrees.
    public float SteepestSlope { get; init; } = 45;
}
