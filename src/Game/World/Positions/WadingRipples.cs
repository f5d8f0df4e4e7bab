using Art.City;

namespace Korrin.World;

/// Ripples around the legs of a hero who stands or wades in water.
public sealed class WadingRipples(EffectsPoolsManger effects)
{
    /// Metres up to which the water may reach.
    private const float Knees = 0.7f;

    /// Metres a second from which the ripples never pause.
    private const float Wading = 1;

    /// Between two ripples around a hero who stands still.
    private const float CalmSeconds = 0.8f;
    private static readonly EffectId RippleId = new("seaRipple");

    private double _next;

    public void Show(IUnit hero, Vector3 at)
    {
        var water = Waters.Find(at)?.Level ?? Surroundings.SeaLevel;
        if (water - at.Y is not (> 0 and < Knees) || Clock.Now < _next)
            return;
        effects.ShowAt(RippleId, at with { Y = water });
        _next = hero.Body.Velocity.Flat.Length() > Wading ? Clock.Now : Clock.Now + CalmSeconds;
    }
}
