namespace Korrin.Common.Metagame.State;

public sealed class CharacterSkinGoalUnlockerState
{
    public CharacterSkinId CharacterSkinId { get; set; } = null!;

    /// The goal as older versions counted it; written for them, never read.
    public GoalState Goal { get; set; } = new();

    /// The progress of each part of the goal, in its order.
    public List<GoalState> Goals { get; set; } = [];
}

public sealed class GoalState
{
    public int Current { get; set; }
}
