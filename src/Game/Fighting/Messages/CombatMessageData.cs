namespace Korrin.Session;

/// What came of a hit. The handler is whom it happened to; the sender, if there is one, who did it.
public sealed record CombatMessageData(IUnit Handler, MessageViewCondition Condition, int Value, IUnit? Sender)
{
    public override string ToString() => $"{Condition.UnitReceiver} handle {Condition.CombatMessageType} with value {Value}";
}
