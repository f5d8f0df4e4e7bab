using System.Runtime.InteropServices;
using System.Security.Cryptography;
using System.Text;
using Art.Kept;
using Art.Letters;
using Korrin.Visuals;

namespace Korrin.UI;

/// The game's own font. Baking it takes a moment, so the result is cached until the letters or the pen have changed.
public static class GameFont
{
    /// Letters of the title, which are drawn very large.
    private const string Title = "KORRIN";

    private static readonly CacheFolder Folder = new("letters");
    private static readonly Lock Baking = new();

    /// Begins to draw the letters in the background.
    public static void Prepare() =>
        Assets.MakeAsync(() =>
        {
            Use();
            return Font.Standard;
        });

    /// Registers the font with the engine. May be called early, on any thread that knows the engine.
    public static void Use()
    {
        lock (Baking)
        {
            if (Font.Standard is not null)
                return;
            var letters = Assets.ReadText("Letters/Typeface.json");
            var icons = Assets.ReadText("Letters/Icons.json");
            var mark = Mark(letters + icons + typeof(Typeface).Module.ModuleVersionId);
            Font.Standard = new Typeface(letters, icons, Title, (size, bake) => Recall(mark, size) ?? Keep(mark, bake()));
        }
    }

    private static string Mark(string text) => Convert.ToHexString(SHA256.HashData(Encoding.UTF8.GetBytes(text)))[..16];

    /// The cached letters; null when the file is damaged: it is written anew.
    private static Half[]? Recall(string mark, int size)
    {
        try
        {
            if (Folder.Find(mark) is not { } file)
                return null;
            var texels = MemoryMarshal.Cast<byte, Half>(File.ReadAllBytes(file));
            return texels.Length == size ? texels.ToArray() : null;
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            return null;
        }
    }

    private static Half[] Keep(string mark, Half[] texels)
    {
        Folder.Keep(mark, MemoryMarshal.AsBytes(texels.AsSpan()));
        return texels;
    }
}
