namespace Korrin.World;

/// Some enemies have their own music.
public sealed class BossMusic(MusicRoutingSettings settings, IMusicDirector musicDirector, IActiveEnemyProvider activeEnemyProvider) : ITick
{
    private const double LookInterval = 0.5;

    private IDisposable? _override;
    private MusicThemeId? _theme;
    private double _nextLook;

    public void Tick()
    {
        if (Clock.RealNow < _nextLook)
            return;
        _nextLook = Clock.RealNow + LookInterval;
        var theme = FindTheme();
        if (theme == _theme)
            return;
        _theme = theme;
        _override?.Dispose();
        _override = theme is null ? null : musicDirector.PushOverride(nameof(BossMusic), MusicOverridePriority.Custom, theme);
    }

    private MusicThemeId? FindTheme()
    {
        foreach (var enemy in activeEnemyProvider.ActiveEnemy)
            if (enemy.IsAlive && settings.UnitOverrides.TryGetValue(enemy.Unit.Stats.Preset.Id.ToString()!, out var theme))
                return theme;
        return null;
    }
}
