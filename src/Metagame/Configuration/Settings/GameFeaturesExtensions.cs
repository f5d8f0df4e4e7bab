namespace Korrin.Common.Metagame.Utils;

/// Looks features up in the lists of enabled and of disabled ones. A feature in neither list is neither enabled nor disabled.
public static class GameFeaturesExtensions
{
    public static bool IsEnabled(this IGameFeaturesConfiguration configuration, string feature) =>
        configuration.EnabledFeatures.Contains(feature);

    public static bool IsDisabled(this IGameFeaturesConfiguration configuration, string feature) =>
        configuration.DisabledFeatures.Contains(feature);
}
