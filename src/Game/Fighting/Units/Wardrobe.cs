using Art.Cast;
using Korrin.Visuals;

namespace Korrin.Units;

/// Dresses figures that represent a hero in scenes and streets in the outfit that the player has chosen.
public sealed class Wardrobe(ICharacterProvider characterProvider) : IWardrobe
{
    private const string Heroes = "Cast/Heroes/";

    public Costume WornFor(Costume own) =>
        own.Path.StartsWith(Heroes, StringComparison.Ordinal)
        && characterProvider.Get(new(own.Path[Heroes.Length..])).CurrentSkin is { } outfit
        && Assets.Find<object>($"{outfit}") is Costume worn
            ? worn
            : own;
}
