using Art.Cast;
using Art.City;
using Art.Kept;
using Art.Sounds;
using Korrin.UI;
using Korrin.Visuals;
using Korrin.World;

namespace Korrin;

/// Makes, while the program is built, everything that a player's first game would otherwise make in its first minutes: the city as it is
/// drawn without a graphics card, letters, portraits, bodies and sounds.
public static class Supplies
{
    /// Writes everything beside the program. Existing files stay; files that are no longer needed are deleted.
    public static void Make()
    {
        MadeAssets.AddTo(Assets);
        CacheFolder.BeginProgram();
        GameFont.Use();
        _ = Font.Standard!.Sheet.Texels; // drawn when first asked for
        Costume[] costumes = [.. Assets.All<Costume>().SelectMany(WithCarried).Distinct()];
        var paintings = Assets
            .Load<SceneObject>("UI/LoadingPopup")
            .FindAll<PortraitPicture>(In.Children)
            .Select(picture => (picture.Costume, picture.Sitting))
            .Concat(costumes.SelectMany(costume => GamePictures.SittingsOf(costume).Select(sitting => (costume, sitting))));
        Parallel.ForEach(costumes.SelectMany(Hatless).Distinct().InTurn(), FigureShelf.Shared.MakeAhead);
        Parallel.ForEach(
            paintings.Select(painting => Portraits.MakeAhead(painting.Item1, painting.Item2)).OfType<Action>().InTurn(),
            work => work()
        );
        FirstSupplies.Make(Assets);
        CacheFolder.EndProgram();
    }

    private static IEnumerable<Costume> Hatless(Costume costume) => [costume, costume.WithoutHat()];

    private static IEnumerable<Costume> WithCarried(Costume costume) =>
        [costume, .. costume.Carries.SelectMany(carried => WithCarried(carried.Thing))];
}
