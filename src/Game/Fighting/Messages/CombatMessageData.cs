namespace Korrin.Session;

/// The result of a hit. Handler is the unit that was hit, Sender the unit that hit, if any. For a blow that hits nobody both
/// are the attacker.
public sealed record CombatMessageData(IUnit Handler, MessageViewCondition Condition, int Value, IUnit? Sender)
{
    public override string ToString() => $"{Condition.UnitReceiver} handle {Condition.CombatMessageType} with value {Value}";
}
