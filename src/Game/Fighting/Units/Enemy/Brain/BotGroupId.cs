namespace Korrin.Units;

/// Enemies who share a number of turns.
public sealed class BotGroupId(string? value = "") : StringEntityId<BotGroupId>(value)
{
    public static readonly BotGroupId Range = new("Range");
    public static readonly BotGroupId Melee = new("Melee");
    public static readonly BotGroupId Boss = new("Boss");
}
