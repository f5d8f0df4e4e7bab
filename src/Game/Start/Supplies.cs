using System.Collections.Concurrent;
using Art.Cast;
using Korrin.UI;
using Korrin.Visuals;
using Korrin.World;

namespace Korrin;

/// Makes, together with the program, what each player's first game would else be busy with for its first minutes: the city as it is drawn without a graphics card, letters, the loading picture, bodies and sounds.
public static class Supplies
{
    /// Beside the program. What is there already stays; what nothing needs any more goes.
    public static void Make()
    {
        MadeAssets.AddTo(Assets);
        CacheFolder.BeginProgram();
        GameFont.Use();
        _ = Font.Standard!.Sheet.Texels; // drawn when first asked for
        foreach (var picture in Assets.Load<SceneObject>("UI/LoadingPopup").FindAll<PortraitPicture>(In.Children)) Portraits.MakeAhead(picture.Costume, picture.Sitting);
        var costumes = Assets.All<Costume>().SelectMany(WithCarried).Distinct();
        Action[] works = [CityPicture.MakeAhead, .. new SoundShelf(Assets).MakeAhead(), .. costumes.Select(Action (costume) => () => FigureShelf.Shared.MakeAhead(costume))];
        Parallel.ForEach(Partitioner.Create(works, EnumerablePartitionerOptions.NoBuffering), work => work());
        CacheFolder.EndProgram();
    }

    private static IEnumerable<Costume> WithCarried(Costume costume) => [costume, .. costume.Carries.SelectMany(carried => WithCarried(carried.Thing))];
}
