namespace Korrin.Visuals;

/// Makes an effect weaker or stronger.
public interface IEffectElementModificator
{
    /// From 0 to 1.
    void SetPower(float power);
}

/// Changes how strong an effect is by its particles.
public abstract class EffectElementModificator : IEffectElementModificator
{
    public ParticleEffect? ParticleSystem { get; init; }

    public abstract void SetPower(float power);
}
