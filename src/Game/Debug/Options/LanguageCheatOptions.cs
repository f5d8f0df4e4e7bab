namespace Korrin.Cheats;

public enum LocalizationLanguage
{
    English,
    French,
    Indonesian,
    Portuguese,
    Russian,
    Spanish,
}

/// Tries a language out; the player's own is back at the next start.
public sealed class LanguageCheatOptions(LanguageController languageController) : ICheatOptions
{
    /// A language without any texts, so that the interface shows the texts' terms.
    private const string Unwritten = "mn";

    private LocalizationLanguage? _language;

    public bool IsEnabled => false;

    [CheatOption(CheatCategory.Language, "Current Language")]
    public LocalizationLanguage Language
    {
        get => _language ??= (LocalizationLanguage)Math.Max(0, languageController.Supported.ToList().IndexOf(Texts.Language));
        set
        {
            _language = value;
            HideKey();
        }
    }

    [CheatOption(CheatCategory.Language, "Show Keys", 1)]
    public void KeyShow()
    {
        _language = Language;
        Texts.Language = Unwritten;
    }

    [CheatOption(CheatCategory.Language, "Hide Keys", 2)]
    public void HideKey() => Texts.Language = languageController.Supported[(int)Language];
}
