namespace Korrin.Units;

/// A group of enemies that share attack tokens.
public sealed class BotGroupId(string? value = "") : StringEntityId<BotGroupId>(value)
{
    public static readonly BotGroupId Range = new("Range");
    public static readonly BotGroupId Melee = new("Melee");
    public static readonly BotGroupId Boss = new("Boss");
}
