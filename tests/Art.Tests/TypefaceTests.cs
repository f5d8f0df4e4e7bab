/*
 * Reads the typeface and its icons from the repository's assets and checks that they cover a fixed
 * alphabet and the game's texts, and that pairs of digits are equally wide.
 */
using Art.Letters;

namespace Art.Tests;

public class TypefaceTests
{
    /// <summary>
    /// Static initializers run in textual order, so Folder must stay above Letters, which reads
    /// from it.
    /// </summary>
    private static readonly string Folder = Path.Combine(Root, "assets", "Letters");
    private static readonly Typeface Letters = new(
        File.ReadAllText(Path.Combine(Folder, "Typeface.json")),
        File.ReadAllText(Path.Combine(Folder, "Icons.json"))
    );

    private static string Root
    {
        get
        {
            var folder = AppContext.BaseDirectory;
            // Climbs from the output folder to the one that holds the solution file. Past the root
            // GetDirectoryName gives null and Path.Combine throws, so the loop can't run forever.
            while (!File.Exists(Path.Combine(folder, "Korrin.slnx")))
                folder = Path.GetDirectoryName(folder)!;
            return folder;
        }
    }

    [Fact]
    public void All_six_languages_can_be_written()
    {
        const string Needed =
            "ABCDEFGHIJKLMNOPQRSTUVWXYZabcdefghijklmnopqrstuvwxyz0123456789.,:;!?…-–'\"()«»¿¡%+/"
            + "àâäçéèêëîïôöùûüÿœæñáíóúãõÀÉÈÊÇÑÃÕ"
            + "АБВГДЕЁЖЗИЙКЛМНОПРСТУФХЦЧШЩЪЫЬЭЮЯабвгдеёжзийклмнопрстуфхцчшщъыьэюя";
        Assert.Equal("", string.Concat(Needed.Except(Letters.Letters)));
    }

    [Fact]
    public void Whatever_the_texts_say_can_be_written()
    {
        var texts = Directory.EnumerateFiles(Path.Combine(Root, "assets", "Texts"), "*.json", SearchOption.AllDirectories);
        // The raw JSON is read, so keys and punctuation must be writable too.
        var used = texts.SelectMany(File.ReadAllText).Where(letter => !char.IsWhiteSpace(letter));
        Assert.Equal("", string.Concat(used.Except(Letters.Letters)));
    }

    [Fact]
    public void Numbers_of_equal_length_are_equally_wide() => Assert.Equal(Letters.Gap('1', '1'), Letters.Gap('8', '4'));
}
