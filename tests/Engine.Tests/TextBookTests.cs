/*
 * Checks a TextBook, which reads terms with their translations from JSON and tells them in the
 * current Language. Nested groups become paths such as shop/Price. Get fills in parameters and
 * chooses word forms by number, Number writes figures as the language does, and FindGaps lists
 * missing translations.
 */
using Engine.Tests.Assets;

namespace Engine.Tests;

public class TextBookTests
{
    /// <summary>
    /// Shared by the tests, and its Language stays as the last one left it, so each test that
    /// depends on it sets it first.
    /// </summary>
    private static readonly TextBook Texts = Book(
        """
        {
          "Play": { "en": "Play", "fr": "Jouer", "ru": "Играть" },
          "shop": {
            "Price": { "en": "{0} {0:coin|coins} for {[Item]}", "fr": "{[Item]} : {0} {0:pièce|pièces}", "ru": "{[Item]} — {0} {0:монета|монеты|монет}" },
            "New": { "en": "New" }
          }
        }
        """
    );

    [Fact]
    public void Terms_are_told_in_the_language_of_the_player()
    {
        var changes = 0;
        var texts = Book("""{ "Play": { "en": "Play", "fr": "Jouer" }, "menu/Quit": { "en": "Quit" } }""");
        texts.LanguageChanged += () => changes++;
        texts.Language = "fr";
        texts.Language = "fr";
        // Get falls back from French to English and then to the key itself, whereas Find gives
        // null for an unknown term.
        Assert.Equal(("Jouer", "Quit", "menu/Stay"), (texts.Get("Play"), texts.Get("menu/Quit"), texts.Get("menu/Stay")));
        Assert.Equal(("Play", null), (texts.Find("Play", "en"), texts.Find("menu/Stay")));
        Assert.Equal(1, changes);
        Assert.Equal(["en", "fr"], texts.Languages);
    }

    /// <summary>
    /// {0} takes the first parameter by position, {[Item]} one by name. The number is read from its
    /// written form, so 1,200 is plural. French treats 0 as singular; Russian has three forms, and
    /// 21, 3 and 12 meet one each.
    /// </summary>
    [Theory]
    [InlineData("en", "1", "1 coin for tea")]
    [InlineData("en", "1,200", "1,200 coins for tea")]
    [InlineData("fr", "0", "tea : 0 pièce")]
    [InlineData("ru", "21", "tea — 21 монета")]
    [InlineData("ru", "3", "tea — 3 монеты")]
    [InlineData("ru", "12", "tea — 12 монет")]
    public void Parameters_find_their_places_and_words_follow_their_numbers(string language, string count, string expected)
    {
        Texts.Language = language;
        Assert.Equal(expected, Texts.Get("shop/Price", ("Count", count), ("Item", "tea")));
    }

    /// <summary>
    /// The book has no Spanish texts, yet its numbers can be written.
    /// </summary>
    [Theory]
    [InlineData("en", "1,234.5")]
    [InlineData("ru", "1\u00A0234,5")]
    [InlineData("es", "1.234,5")]
    public void Numbers_are_written_as_the_language_does(string language, string expected)
    {
        Texts.Language = language;
        Assert.Equal(expected, Texts.Number(1234.5, 1));
    }

    [Fact]
    public void Gaps_are_found() => Assert.Equal(["shop/New: fr is missing", "shop/New: ru is missing"], Texts.FindGaps());

    private static TextBook Book(string text) => new(new(new TextFiles(("Texts/area", text))));
}
