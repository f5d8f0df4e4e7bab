namespace Korrin.Common.Metagame.Configuration.LogicOperations;

public sealed class HasCharacterConditionConfig : IConditionConfig
{
    public CharacterId CharacterId = null!;
}

public sealed class CharactersObtainedCountConditionConfig : IConditionConfig
{
    public int Count;
}

public sealed class CharacterSelectedConditionConfig : IConditionConfig
{
    public CharacterId CharacterId = null!;
}

public sealed class CharacterSquadSelectedConditionConfig : IConditionConfig
{
    public CharacterId[] CharacterIds = [];
}

public sealed class CharacterSlotIndexSelectedConditionConfig : IConditionConfig
{
    public int SlotIndex;
    /// Turns the answer round.
    public bool IsNonSelected;
}

public sealed class SelectedCharacterSlotObtainedConditionConfig : IConditionConfig;

public sealed class CanObtainCharacterSkinGoalConditionConfig : IConditionConfig
{
    public CharacterId CharacterId = null!;
}

public sealed class CharacterSkinIsUnlockedOrObtainedConditionConfig : IConditionConfig
{
    public CharacterSkinId SkinId = null!;
}

public sealed class CharacterSkinSelectedConditionConfig : IConditionConfig
{
    public CharacterSkinId CharacterSkinId = null!;
}

public sealed class HasNonDefaultSkinConditionConfig : IConditionConfig;
