namespace Korrin.Session;

/// Raises an event with the result of every hit, for the classes that show it.
public interface ICombatMessagesReceiver
{
    event Action<CombatMessageData>? OnMessageReceived;
    void BuildMessage(IUnit handler, CombatMessageType messageType, int eventValue, IUnit? sender);

    /// Builds the message of a hit. The attributes of the hit and the state of `unit`, normally the unit that was hit, decide its type.
    void BuildMessage(IUnit handler, IReadOnlyList<DamageAttribute> damageAttributes, IUnit unit, int eventValue, IUnit? sender);
}

public sealed class CombatMessagesReceiver(IConfigProviderService configProvider) : ICombatMessagesReceiver
{
    public event Action<CombatMessageData>? OnMessageReceived;

    public CombatMessagesViewSettings MessagesViewSettings { get; } = configProvider.Get<CombatMessagesViewSettings>() ?? new();

    public void BuildMessage(IUnit handler, CombatMessageType messageType, int eventValue, IUnit? sender)
    {
        if (OnMessageReceived is not null)
            PushMessage(new(handler, new(messageType, handler.Team), eventValue, sender));
    }

    public void BuildMessage(IUnit handler, IReadOnlyList<DamageAttribute> damageAttributes, IUnit unit, int eventValue, IUnit? sender) =>
        BuildMessage(handler, MessagesViewSettings.TypesDecoder.GetMessageType(damageAttributes, unit), eventValue, sender);

    public void PushMessage(CombatMessageData data) => OnMessageReceived?.Invoke(data);
}
