namespace Korrin.Common.Metagame.Configuration.LogicOperations;

public sealed class CheckButtonStateConfig : IConditionConfig
{
    /// What the button does, as a sum of flags: press 1, tap 2, hold 4, release 8.
    public int ButtonState { get; set; }
    public string InputName { get; set; } = null!;
}

public sealed class GameObjectActiveConditionConfig : IConditionConfig
{
    public string TargetObjectTag { get; set; } = null!;
    public bool IsActive { get; set; }
}

public sealed class IsPlayerInRangeToPointConditionConfig : IConditionConfig
{
    public float Distance { get; set; }
    public Vector3 Point { get; set; }
}

public sealed class PlayerHasAnyAttributeConditionConfig : IConditionConfig
{
    public string[] Attributes { get; set; } = [];
}

public sealed class PlayerHasNotAnyAttributeConditionConfig : IConditionConfig
{
    public string[] Attributes { get; set; } = [];
}
