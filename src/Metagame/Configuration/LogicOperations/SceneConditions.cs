namespace Korrin.Common.Metagame.Configuration.LogicOperations;

public sealed class CheckButtonStateConfig : IConditionConfig
{
    /// Flags: press 1, tap 2, hold 4, release 8.
    public int ButtonState;
    public string InputName = null!;
}

public sealed class GameObjectActiveConditionConfig : IConditionConfig
{
    public string TargetObjectTag = null!;
    public bool IsActive;
}

public sealed class IsPlayerInRangeToPointConditionConfig : IConditionConfig
{
    public float Distance;
    public Vector3 Point;
}

public sealed class PlayerHasAnyAttributeConditionConfig : IConditionConfig
{
    public string[] Attributes = [];
}

public sealed class PlayerHasNotAnyAttributeConditionConfig : IConditionConfig
{
    public string[] Attributes = [];
}

public sealed class IsCarTargetConditionConfig : IConditionConfig;
