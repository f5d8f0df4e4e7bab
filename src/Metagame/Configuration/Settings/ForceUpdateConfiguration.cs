namespace Korrin.Common.Metagame.Configuration;

public interface IForceUpdateConfigProvider
{
    ForceUpdateConfig Get();
}

public interface IForceUpdateConfiguration
{
    bool IsActive { get; }
    int CampaignLevelRequired { get; }
    Version RequiredUpdateVersion { get; }
    TimeSpan Cooldown { get; }
    bool CanSkip { get; }
}

public sealed class ForceUpdateConfiguration : IForceUpdateConfiguration
{
    private readonly IForceUpdateConfigProvider _configProviderService;

    public ForceUpdateConfiguration(IForceUpdateConfigProvider configProviderService)
    {
        AssertUtils.NotNull(configProviderService, nameof(configProviderService));
        _configProviderService = configProviderService;
    }

    public bool IsActive => _configProviderService.Get().IsActive;
    public int CampaignLevelRequired => _configProviderService.Get().CampaignLevelRequired;
    public Version RequiredUpdateVersion => new(_configProviderService.Get().RequiredUpdateVersion);
    public TimeSpan Cooldown => TimeSpan.FromHours(_configProviderService.Get().CooldownHours);
    public bool CanSkip => _configProviderService.Get().CanSkip;
}
