namespace Korrin.UI;

public interface IProgressBarPopupConfig
{
    ProgressBarPopupConfig Get(GameplayActivityType activityType);
}

public sealed class ProgressBarPopupConfiguration : Asset, IProgressBarPopupConfig
{
    public Dictionary<GameplayActivityType, ProgressBarPopupConfig> Configs { get; init; } = [];

    public ProgressBarPopupConfig Get(GameplayActivityType activityType) =>
        Configs.GetValueOrDefault(activityType)
        ?? throw new ConfigurationException($"ProgressBarPopupConfiguration doesn't contain config for {activityType}");
}
