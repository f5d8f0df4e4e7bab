namespace Korrin.Session;

/// Whether combat texts are shown: only in pet duels, or when the debug panel says so.
public interface ICombatMessageService
{
    bool IsEnabled { get; set; }
}

public sealed class CombatMessageService : ICombatMessageService
{
    public bool IsEnabled { get; set; }
}
