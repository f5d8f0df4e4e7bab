/*
 * Holds the gradients read from one particle system, so that a tint can be worked out from them
 * and written back. Of reads them, TintedBy makes a tinted set and leaves this one as it is, and
 * WriteTo hands a set to the particles.
 */
namespace Korrin.Visuals;

/// The colours of a particle effect that take a tint.
internal readonly record struct ParticleColors(Gradient? Start, Gradient? ByAge, Gradient? BySpeed, Gradient? Trails)
{
    /// <summary>
    /// Stands in for a missing start colour, so that the tint still has a key to act on.
    /// </summary>
    private static readonly Gradient White = new(new GradientKey(0, Color.White));

    public static ParticleColors Of(ParticleSystemColorBinding binding) =>
        binding.ParticleSystem?.Settings is not { } settings
            ? default
            : new(settings.StartColor, settings.ColorByAge, settings.ColorBySpeed, settings.Trails);

    /// Particles that begin white take the whole tint, its opacity included.
    public ParticleColors TintedBy(Color tint) =>
        new(
            new([.. (Start ?? White).Keys.Select(key => key with { Color = EffectColorBinder.TintColor(key.Color, tint) })]),
            Tinted(ByAge, tint),
            Tinted(BySpeed, tint),
            Tinted(Trails, tint)
        );

    /// <summary>
    /// A colour whose flag is off keeps what the settings hold, even if a tinted gradient for it is
    /// at hand.
    /// </summary>
    public void WriteTo(ParticleSystemColorBinding binding)
    {
        if (!binding.ParticleSystem.IsAlive)
            return;
        var settings = binding.ParticleSystem.Settings;
        if (binding.StartColor)
            settings.StartColor = Start;
        if (binding.ColorOverLifetime)
            settings.ColorByAge = ByAge;
        if (binding.ColorBySpeed)
            settings.ColorBySpeed = BySpeed;
        if (binding.TrailColor)
            settings.Trails = Trails;
    }

    /// <summary>
    /// Null stays null here, unlike the start colour, so a tint adds no gradient where there was
    /// none.
    /// </summary>
    private static Gradient? Tinted(Gradient? source, Color tint) => source is null ? null : EffectColorBinder.TintGradient(source, tint);
}
