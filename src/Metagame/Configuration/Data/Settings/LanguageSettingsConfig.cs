namespace Korrin.Common.Metagame.Configuration.Data;

public sealed class LanguageSettingsConfig : Asset
{
    /// Codes such as "en", in the order in which they are offered.
    public List<string> Languages { get; set; } = [];
}
