namespace Korrin.Units;

/// Whether the hero fights automatically while there is no input.
public interface IAutoBattleManager
{
    bool IsEnabled { get; set; }
}

public sealed class AutoBattleManager : IAutoBattleManager
{
    private readonly BoolStorageData _isEnabled = new("AutoBattle");

    public bool IsEnabled
    {
        get => _isEnabled.Value;
        set => _isEnabled.Value = value;
    }
}
