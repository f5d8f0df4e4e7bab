namespace Korrin.Session;

/// Tells what came of every hit, to whoever shows it.
public interface ICombatMessagesReceiver
{
    event Action<CombatMessageData>? OnMessageReceived;
    void BuildMessage(IUnit handler, CombatMessageType messageType, int eventValue, IUnit? sender);

    /// Makes the message of a hit. The attributes of the hit say of what kind it is.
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
