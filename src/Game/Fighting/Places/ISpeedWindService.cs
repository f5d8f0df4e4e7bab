namespace Korrin.World;

/// Wind along the edges of the screen while the player is fast.
public interface ISpeedWindService : IDisposable
{
    event Action? OnEffectStrengthChanged;
    float EffectStrengthNormalized { get; }
    bool IsRenderingEnabled { get; }

    /// Movements that may be fast switch it on.
    void SetEnabled(bool isEnabled);
}
