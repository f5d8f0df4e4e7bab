using Art.Cast;
using Korrin.Visuals;

namespace Korrin.UI;

/// Pictures that nobody has drawn, by the ids that documents use: icons of the pen ("cash"), portraits of costumes ("zidavo_rain_cape"),
/// heads for lists ("ZidavoDefault") and the coloured fields of assets/UI/Fields.json ("Shop_Card").
public static class GamePictures
{
    private const string FieldsPath = "UI/Fields";
    private const string HeadEnding = "Default";

    /// Headless games have nobody to paint for.
    internal static bool AreSeen => Device.GraphicsApi.Length > 0;

    public static void AddTo(AssetStore assets) => assets.MakeWith(path => path.Contains('/') ? null : Make(assets, path));

    private static Sprite? Make(AssetStore assets, string id)
    {
        if (IconPainter.Find(id) is { } icon) return icon;
        if (assets.Find<FieldPictures>(FieldsPath)?.Fields.GetValueOrDefault(id) is { } field) return field.Paint();
        if (id.EndsWith(HeadEnding)) return assets.Find<object>($"Cast/Heroes/{id[..^HeadEnding.Length]}") is Costume hero ? Portraits.Of(hero, Sitting.Head(hero.Build)) : null;
        return assets.Find<object>(id) is Costume costume ? Portraits.Of(costume, Sitting.Bust(costume.Build)) : null;
    }
}
