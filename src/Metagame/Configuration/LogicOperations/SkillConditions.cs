namespace Korrin.Common.Metagame.Configuration.LogicOperations;

public sealed class HasSkillConditionConfig : IConditionConfig
{
    public SkillId SkillId { get; set; } = null!;
}

public sealed class CanLevelUpSkillConditionConfig : IConditionConfig
{
    public SkillId SkillId { get; set; } = null!;
}

public sealed class SkillSlotSelectedConditionConfig : IConditionConfig
{
    public SkillId SkillId { get; set; } = null!;
}

public sealed class CanGadgetEquipConditionConfig : IConditionConfig
{
    public GadgetId GadgetId { get; set; } = null!;
}

public sealed class IsGadgetEquippedConditionConfig : IConditionConfig
{
    public GadgetId GadgetId { get; set; } = null!;
}

public sealed class GadgetSlotSelectedConditionConfig : IConditionConfig
{
    public GadgetId GadgetId { get; set; } = null!;
}

/// True if the player's unit could use the skill now, and its target has none of the attributes.
public sealed class IsActiveSkillAvailableConfig : IConditionConfig
{
    public string SkillKey { get; set; } = null!;
    public List<string> ExcludeUnitAttributes { get; set; } = [];
    public bool IsUnitTargetRequired { get; set; }
}

public sealed class IsActiveSkillRunningConfig : IConditionConfig
{
    public string SkillKey { get; set; } = null!;
}

public sealed class IsActiveSkillUsedConfig : IConditionConfig
{
    public string SkillKey { get; set; } = null!;
}
