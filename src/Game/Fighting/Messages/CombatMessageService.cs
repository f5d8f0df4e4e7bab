namespace Korrin.Session;

/// Whether texts spring out of a fight at all.
public interface ICombatMessageService
{
    bool IsEnabled { get; set; }
}

public sealed class CombatMessageService : ICombatMessageService
{
    public bool IsEnabled { get; set; } = true;
}
