/*
 * Keeps the player's choice as a number and hands the matching code to Texts. Initialize applies
 * the choice at the start; SetLanguage stores a new one and applies it at once.
 */
namespace Korrin.Infrastructure;

/// The language that the player has chosen, else that of the system, else English.
public sealed class LanguageController : IInitialize
{
    private const string SavedLanguageKey = "SavedLanguage";
    /// <summary>
    /// Must stay out of the table below, or a missing choice would look like a saved language.
    /// </summary>
    private const int None = -1;

    /// The numbers are what the preferences hold.
    private static readonly (int Number, string Code)[] Languages =
    [
        (10, "en"),
        (14, "fr"),
        (20, "id"),
        (28, "pt"),
        (30, "ru"),
        (34, "es"),
    ];

    public IReadOnlyList<string> Supported { get; } = [.. Languages.Select(language => language.Code)];

    public string Language => Texts.Language;

    public int SavedLanguage
    {
        get => Preferences.Get(SavedLanguageKey, None);
        set => Preferences.Set(SavedLanguageKey, value);
    }

    public void Initialize() => Texts.Language = GetCurrentLanguage();

    public void SetLanguage(string language)
    {
        // Without a match Find returns the default tuple, whose Code is null. The throw comes
        // before anything is saved.
        if (Array.Find(Languages, known => known.Code == language) is not { Code: not null } chosen)
            throw new ArgumentException($"The game does not speak '{language}'.", nameof(language));
        SavedLanguage = chosen.Number;
        Texts.Language = language;
    }

    public string GetCurrentLanguage()
    {
        var saved = SavedLanguage;
        // An unknown number, such as -1, finds no code and falls through to the system's language.
        if (Array.Find(Languages, known => known.Number == saved).Code is { } chosen)
            return chosen;
        return Supported.Contains(Device.Language) ? Device.Language : "en";
    }
}
