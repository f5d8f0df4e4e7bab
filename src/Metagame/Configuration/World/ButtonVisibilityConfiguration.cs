/*
 * Decides from the campaign level whether a family of buttons is shown, with Find giving both
 * public checks the same rule, or null when the family has none.
 */
namespace Korrin.Common.Metagame.Configuration;

public interface IButtonVisibilityConfiguration
{
    bool IsButtonVisible(int currentCampaignLevel, string buttonFamily);

    /// Whether the buttons of a skill family are there at every campaign level.
    bool IsButtonCheckExcluded(string buttonFamily);
}

public sealed class ButtonVisibilityConfiguration(IGameConfigProvider gameConfigProvider)
    : ConfigurationFacade(gameConfigProvider),
        IButtonVisibilityConfiguration
{
    /// <summary>
    /// No rule means visible. With a required level of 5, level 4 hides the buttons and level 5
    /// shows them.
    /// </summary>
    public bool IsButtonVisible(int currentCampaignLevel, string buttonFamily) =>
        Find(buttonFamily) is not { } rule || currentCampaignLevel >= rule.CampaignLevelRequired;

    public bool IsButtonCheckExcluded(string buttonFamily) => Find(buttonFamily) is null;

    private ButtonVisibilityConfig? Find(string buttonFamily) =>
        Config.ButtonVisibilitySet.FindFirst(buttonFamily, static (rule, family) => rule.ButtonFamily == family);
}
