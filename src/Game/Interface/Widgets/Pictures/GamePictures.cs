using Art.Cast;
using Korrin.Visuals;

namespace Korrin.UI;

/// Pictures that the game paints itself, by the ids that documents use: icons of the pen ("cash"), portraits of costumes
/// ("zidavo_rain_cape"), heads for lists ("ZidavoDefault") and the coloured fields of assets/UI/Fields.json ("Shop_Card").
public static class GamePictures
{
    private const string FieldsPath = "UI/Fields";
    private const string HeadEnding = "Default";

    private const string CastFolder = "Cast";

    /// Folders below assets/Cast whose figures need no portrait of their head. All others contain heroes, gangs and characters of the
    /// story.
    private static readonly string[] Headless = ["Creatures", "Crowd", "Motions", "Neighbours", "Things"];

    /// False in games without a window, which need no pictures.
    internal static bool AreSeen => Device.IsSeen;

    /// The portraits of a costume. They are painted when they are first asked for.
    internal static IEnumerable<Sitting> SittingsOf(Costume costume)
    {
        if (costume.Id.Length > 0)
            yield return Portrait(costume);
        if (HasHead(costume.Path))
            yield return Sitting.Head(costume.Build);
    }

    public static void AddTo(AssetStore assets) => assets.MakeWith(path => path.Contains('/') ? null : Make(assets, path));

    private static Sprite? Make(AssetStore assets, string id)
    {
        if (IconPainter.Find(id) is { } icon)
            return icon;
        if (assets.Find<FieldPictures>(FieldsPath)?.Fields.GetValueOrDefault(id) is { } field)
            return field.Paint();
        if (id.EndsWith(HeadEnding))
            return FindFace(assets, id[..^HeadEnding.Length]);
        return assets.Find<object>(id) is Costume costume ? Portraits.Of(costume, Portrait(costume)) : null;
    }

    private static Sitting Portrait(Costume costume) => costume is Creature ? Sitting.Whole(costume.Build) : Sitting.Bust(costume.Build);

    /// The head of a character, by the character's own name or by a costume's ("zidavo_rain_capeDefault").
    private static Sprite? FindFace(AssetStore assets, string name) =>
        (
            assets.List(CastFolder).FirstOrDefault(path => HasHead(path) && path.EndsWith($"/{name}")) is { } path
                ? assets.Find<object>(path)
                : assets.Find<object>(name)
        )
            is Costume found
            ? Portraits.Of(found, Sitting.Head(found.Build))
            : null;

    private static bool HasHead(string path) =>
        path.StartsWith($"{CastFolder}/") && !Headless.Any(folder => path.StartsWith($"{CastFolder}/{folder}/"));
}
