namespace Korrin.Visuals;

/// Which colours of some particles take the tint.
public sealed record ParticleSystemColorBinding
{
    public ParticleEffect? ParticleSystem { get; init; }
    public bool StartColor { get; init; } = true;
    public bool ColorOverLifetime { get; init; }
    public bool ColorBySpeed { get; init; }
    public bool TrailColor { get; init; }

    /// Colours by age multiply those of the start, so one of the two is enough.
    public static ParticleSystemColorBinding AllOf(ParticleEffect particles) =>
        new() { ParticleSystem = particles, TrailColor = particles.Settings.Trails is not null };
}
