/*
 * Holds one settable flag for player input, switched on at first.
 */
namespace Korrin.Infrastructure;

public sealed class PlayerInputActivator : IPlayerInputActivator
{
    public bool IsActivePlayerInput { get; set; } = true;
}
