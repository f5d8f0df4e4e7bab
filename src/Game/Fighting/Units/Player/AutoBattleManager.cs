namespace Korrin.Units;

/// Whether fights go on by themselves while the player's hands rest.
public interface IAutoBattleManager
{
    bool IsEnabled { get; set; }
}

public sealed class AutoBattleManager : IAutoBattleManager
{
    private const string AutoBattlePrefsKey = "AutoBattle";

    public bool IsEnabled
    {
        get => Preferences.Get(AutoBattlePrefsKey, 0) != 0;
        set => Preferences.Set(AutoBattlePrefsKey, value ? 1 : 0);
    }
}
