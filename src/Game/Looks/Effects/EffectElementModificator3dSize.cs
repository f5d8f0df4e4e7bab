namespace Korrin.Visuals;

/// Changes the size of the particles.
public sealed class EffectElementModificator3dSize : EffectElementModificator
{
    /// The smallest particles, without power and with all of it.
    public required IReadOnlyList<Vector3> MinSizeRange { get; init; }

    /// The largest particles, without power and with all of it.
    public required IReadOnlyList<Vector3> MaxSizeRange { get; init; }

    public override void SetPower(float power)
    {
        if (ParticleSystem is null)
            return;
        power = Math.Clamp(power, 0, 1);
        ParticleSystem.Settings.SmallestSize = Vector3.Lerp(MinSizeRange[0], MinSizeRange[1], power);
        ParticleSystem.Settings.LargestSize = Vector3.Lerp(MaxSizeRange[0], MaxSizeRange[1], power);
    }
}
