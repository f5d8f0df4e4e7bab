namespace Korrin.Session;

/// The texts that spring out of a fight.
public sealed class CombatMessagesViewSettings : Asset
{
    public CombatMessageTypeDecoder TypesDecoder { get; init; } = new();
}
