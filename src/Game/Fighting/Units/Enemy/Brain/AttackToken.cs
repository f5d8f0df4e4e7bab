namespace Korrin.Units;

public enum AttackTokenStatus
{
    Ready = 0,
    Used = 1,
    Interrupted = 2,
}

/// The permission to attack one target once. It lies in its manager's pool or is held by one bot.
public interface IAttackToken
{
    BotGroupId GroupId { get; set; }
    TokenManagerId ManagerId { get; }
    bool IsAvailable { get; }
    AttackTokenStatus Status { get; }
    IUnit? Target { get; set; }

    /// Blocks the token for so many seconds.
    void StartCooldown(float duration);
    void Use();
    void Interrupt();
}

public sealed class AttackToken(TokenManagerId managerId) : IAttackToken
{
    private double _nextAvailableTime;

    public BotGroupId GroupId { get; set; } = new();
    public TokenManagerId ManagerId => managerId;
    public AttackTokenStatus Status { get; private set; }
    public IUnit? Target { get; set; }
    public bool IsAvailable => _nextAvailableTime <= Clock.Now && Status == AttackTokenStatus.Ready;

    public void StartCooldown(float duration)
    {
        Status = AttackTokenStatus.Ready;
        _nextAvailableTime = Clock.Now + duration;
    }

    public void Use() => Status = AttackTokenStatus.Used;

    public void Interrupt() => Status = AttackTokenStatus.Interrupted;
}
