namespace Korrin.Common.Metagame.Configuration.LogicOperations;

public sealed class HasCharacterConditionConfig : IConditionConfig
{
    public CharacterId CharacterId { get; set; } = null!;
}

public sealed class CharactersObtainedCountConditionConfig : IConditionConfig
{
    public int Count { get; set; }
}

public sealed class CharacterSelectedConditionConfig : IConditionConfig
{
    public CharacterId CharacterId { get; set; } = null!;
}

public sealed class CharacterSquadSelectedConditionConfig : IConditionConfig
{
    public CharacterId[] CharacterIds { get; set; } = [];
}

public sealed class CharacterSlotIndexSelectedConditionConfig : IConditionConfig
{
    public int SlotIndex { get; set; }

    /// Inverts the condition.
    public bool IsNonSelected { get; set; }
}

public sealed class SelectedCharacterSlotObtainedConditionConfig : IConditionConfig;

public sealed class CanObtainCharacterSkinGoalConditionConfig : IConditionConfig
{
    public CharacterId CharacterId { get; set; } = null!;
}

public sealed class CharacterSkinIsUnlockedOrObtainedConditionConfig : IConditionConfig
{
    public CharacterSkinId SkinId { get; set; } = null!;
}

public sealed class CharacterSkinSelectedConditionConfig : IConditionConfig
{
    public CharacterSkinId CharacterSkinId { get; set; } = null!;
}

public sealed class HasNonDefaultSkinConditionConfig : IConditionConfig;
