namespace Korrin.Session;

/// Whether combat texts are shown.
public interface ICombatMessageService
{
    bool IsEnabled { get; set; }
}

public sealed class CombatMessageService : ICombatMessageService
{
    public bool IsEnabled { get; set; } = true;
}
