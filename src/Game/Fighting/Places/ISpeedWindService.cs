namespace Korrin.World;

/// Wind along the edges of the screen while the player is fast.
public interface ISpeedWindService : IDisposable
{
    event Action? OnEffectStrengthChanged;
    float EffectStrengthNormalized { get; }
    bool IsRenderingEnabled { get; }

    /// Called by movement states that may be fast.
    void SetEnabled(bool isEnabled);
}
