/*
 * Drives the search for zip points: while it is on, stick input, each newly spawned player and
 * each tick are passed to the position provider. The input subscription doubles as the on/off mark
 * that Enable and Tick check.
 */
using R3;

namespace Korrin.World;

/// Searches for a zip target while it is on.
public interface IWebHandlesScanner
{
    void Enable();
    void Disable();
}

public sealed class WebHandlesScanner(
    IWebPositionProvider positionProvider,
    IInputManager inputManager,
    IPlayerProvider playerProvider,
    UnitsSpacing spacing
) : IWebHandlesScanner, INeedInitialize, ITick
{
    private IDisposable? _input;

    public void Initialize() => Enable();

    public void Enable()
    {
        // A second subscription would pass on each input twice.
        if (_input is not null)
            return;
        // The event reports only later spawns, so a player who is already there is configured
        // here.
        ConfigureForPlayer(playerProvider.Unit);
        _input = inputManager.Input.Subscribe(positionProvider, static (input, provider) => provider.OnStickInputChange(input.Direction));
        playerProvider.OnSpawnPlayer += ConfigureForPlayer;
    }

    public void Disable()
    {
        _input?.Dispose();
        _input = null;
        playerProvider.OnSpawnPlayer -= ConfigureForPlayer;
    }

    public void Tick()
    {
        // Nothing is searched while the clock stands still.
        if (_input is not null && Clock.Delta != 0 && !spacing.SparesSearch && playerProvider.Unit is { IsExist: true } player)
            positionProvider.SearchPointForZipping(player.Body);
    }

    private void ConfigureForPlayer(IUnit? player)
    {
        if (player is not null)
            positionProvider.SetConfigurationForUnit(player);
    }
}
