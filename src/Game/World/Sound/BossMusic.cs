namespace Korrin.World;

/// Some enemies have their own music. It plays while the hero fights them, or is near, and ends when he falls.
public sealed class BossMusic(
    MusicRoutingSettings settings,
    IMusicDirector musicDirector,
    IActiveEnemyProvider activeEnemyProvider,
    IPlayerProvider playerProvider
) : ITick
{
    private const double LookInterval = 0.5;

    /// Metres within which an enemy that fights, and one that doesn't, has his music.
    private const float FightReach = 60;
    private const float Near = 25;

    /// Seconds for which the music of a living enemy goes on after the hero has left him.
    private const double Farewell = 6;

    private IDisposable? _override;
    private MusicThemeId? _theme;
    private double _nextLook;
    private double _lastMeeting;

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
        if (playerProvider.Unit is { State.IsDead: true })
            return null;
        MusicThemeId? left = null;
        foreach (var enemy in activeEnemyProvider.ActiveEnemy)
        {
            if (!enemy.IsAlive || !settings.UnitOverrides.TryGetValue(enemy.Unit.Stats.Preset.Id.ToString()!, out var theme))
                continue;
            if (IsMet(enemy.Unit))
            {
                _lastMeeting = Clock.RealNow;
                return theme;
            }
            if (theme == _theme && Clock.RealNow - _lastMeeting < Farewell)
                left = theme;
        }
        return left;
    }

    private bool IsMet(IUnit enemy) =>
        playerProvider.Unit is { IsExist: true } player
        && Vector3.Distance(enemy.Body.Position, player.Body.Position) < (enemy.State.HasAgro ? FightReach : Near);
}
