using Art.Cast;

namespace Korrin.Visuals;

/// Knows what the player's heroes wear now.
public interface IWardrobe
{
    /// What a hero wears instead of their own costume; any other costume stays.
    Costume WornFor(Costume own);
}
