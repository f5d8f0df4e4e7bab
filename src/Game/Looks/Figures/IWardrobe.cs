using Art.Cast;

namespace Korrin.Visuals;

/// Knows what the player's heroes wear now.
public interface IWardrobe
{
    /// The costume that a hero wears instead of this one; other costumes are returned as they are.
    Costume WornFor(Costume own);
}
