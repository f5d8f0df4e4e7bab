namespace Engine.Navigation;

/// What a kind of walker fits through and gets over.
public sealed record WalkerKind
{
    public string Name { get; init; } = "Humanoid";
    public float Radius { get; init; } = 0.4f;
    public float Height { get; init; } = 1.8f;
    public float StepHeight { get; init; } = 0.4f;

    /// In degrees.
    public float SteepestSlope { get; init; } = 45;
}
