namespace Korrin.Infrastructure;

/// Switches all of the player's input.
public interface IPlayerInputActivator
{
    bool IsActivePlayerInput { get; set; }
}
