namespace Korrin.Common.Metagame.Services;

/// Says when the player should install a newer game.
public interface IForceUpdateService
{
    bool CanSkip { get; }
    bool CanShow();

    /// Notes that the player was asked. An update that may be skipped leaves them in peace for a while then.
    void OnShow();
}

public sealed class ForceUpdateService(
    IGameStateStorage gameStateStorage,
    IForceUpdateConfiguration forceUpdateConfiguration,
    IDateTimeProvider dateTimeProvider
) : IForceUpdateService
{
    public bool CanSkip => forceUpdateConfiguration.CanSkip;

    public bool CanShow()
    {
        var state = gameStateStorage.Get();
        if (!forceUpdateConfiguration.IsActive || !Version.TryParse(state.ClientVersion, out var here) || here >= Required())
            return false;
        return !CanSkip || state.ForceUpdate.ForceUpdateAvailableTime <= dateTimeProvider.UtcNow;
    }

    public void OnShow()
    {
        gameStateStorage.Get().ForceUpdate.ForceUpdateAvailableTime = dateTimeProvider.UtcNow + forceUpdateConfiguration.Cooldown;
        gameStateStorage.Save();
    }

    /// The version that is required, if any. A remote text that can't be read requires none.
    private Version? Required()
    {
        try
        {
            return forceUpdateConfiguration.RequiredUpdateVersion;
        }
        catch (Exception error) when (error is FormatException or ArgumentException or OverflowException)
        {
            return null;
        }
    }
}
