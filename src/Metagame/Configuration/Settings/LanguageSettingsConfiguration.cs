namespace Korrin.Common.Metagame.Configuration;

public interface ILanguageSettingsConfiguration
{
    /// Codes such as "en".
    IReadOnlyList<string> Languages { get; }
}

public sealed class LanguageSettingsConfiguration(IGameConfigProvider gameConfigProvider)
    : ConfigurationFacade(gameConfigProvider),
        ILanguageSettingsConfiguration
{
    public IReadOnlyList<string> Languages => Config.LanguageSettings.Languages;
}
