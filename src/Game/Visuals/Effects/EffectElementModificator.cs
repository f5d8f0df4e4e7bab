namespace Korrin.Visuals;

/// Makes an effect weaker or stronger.
public abstract class EffectElementModificator
{
    public ParticleEffect? ParticleSystem { get; init; }

    /// From 0 to 1.
    public abstract void SetPower(float power);
}
