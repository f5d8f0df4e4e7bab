namespace Korrin.Units;

/// How enemies share each target. A fight can have its own settings.
public interface IBotsBrainConfigStorage
{
    /// Sets how a target is shared. Null removes the player's settings; for another unit that has settings already it throws.
    void SetConfigForTarget(IUnit target, IBotsBrainConfig? config);
    IBotsBrainConfig GetTargetConfig(IUnit target);
    void ResetConfig(IUnit target);
}

public sealed class BotsBrainConfigStorage(IBotsConfig configs) : IBotsBrainConfigStorage
{
    private readonly Dictionary<IUnit, IBotsBrainConfig> _neutralUnitConfigs = [];
    private IBotsBrainConfig? _playerConfig;

    public void SetConfigForTarget(IUnit target, IBotsBrainConfig? config)
    {
        AssertUtils.NotNull(target, "target");
        if (target.IsPlayer())
            _playerConfig = config;
        else if (config is not null)
            _neutralUnitConfigs.Add(target, config);
    }

    public IBotsBrainConfig GetTargetConfig(IUnit target)
    {
        AssertUtils.NotNull(target, "target");
        return target.IsPlayer()
            ? _playerConfig ?? configs.PlayerTargetBrainConfig
            : _neutralUnitConfigs.GetValueOrDefault(target, configs.NeutralTargetBrainConfig);
    }

    public void ResetConfig(IUnit target)
    {
        AssertUtils.NotNull(target, "target");
        if (target.IsPlayer())
            _playerConfig = null;
        else
            _neutralUnitConfigs.Remove(target);
    }
}
