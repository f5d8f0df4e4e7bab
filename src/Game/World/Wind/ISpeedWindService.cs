namespace Korrin.World;

/// Wind along the edges of the screen while the player is fast.
public interface ISpeedWindService
{
    void SetEnabled(bool enabled);
}
