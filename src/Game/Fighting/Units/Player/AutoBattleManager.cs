namespace Korrin.Units;

/// Whether fights go on by themselves while the player's hands rest.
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
