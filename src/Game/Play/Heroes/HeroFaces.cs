namespace Korrin.UI.ViewMediators;

public static class HeroFaces
{
    /// A hero's face for lists, in what they wear.
    public static Sprite GetFace(this IAssetDatabase assets, Character hero) =>
        hero.CurrentSkin is { } outfit && assets.TryGetSprite(new($"{outfit}Default"), out var worn)
            ? worn
            : assets.GetSprite(hero.CharactersListIconId);
}
