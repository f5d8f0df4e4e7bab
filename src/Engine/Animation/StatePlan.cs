namespace Engine.Animation;

/// A state, prepared for playing. Parameters are indices, -1 for none.
internal sealed class StatePlan
{
    public required NameId Name { get; init; }
    public required BlendedClip[] Clips { get; init; }
    public required int FirstClip { get; init; }
    public required int X { get; init; }
    public required int Y { get; init; }
    public required int Speed { get; init; }
    public required bool KeepsStep { get; init; }
    public required TransitionPlan[] Transitions { get; init; }
    public required StateBehaviour[] Behaviours { get; init; }
}
