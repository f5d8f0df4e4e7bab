/*
 * Reads the default time scale from one interface and sets it through another, within 0 to 4 on
 * the panel.
 */
namespace Korrin.Cheats;

public sealed class TimeScaleCheatOptions(IDefaultTimeScaleProvider provider, IDefaultTimeScaleCheatOption cheatOption) : ICheatOptions
{
    [CheatOption(CheatCategory.TimeScale, "Time Scale", 0, Min = 0, Max = 4, Step = 0.1)]
    public float DefaultTimeScale
    {
        get => provider.DefaultTimeScale.Value;
        set => cheatOption.SetDefaultTimeScale(value);
    }
}
