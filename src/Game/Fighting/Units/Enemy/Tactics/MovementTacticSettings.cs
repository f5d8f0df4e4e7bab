namespace Korrin.Units;

/// The movement of a unit preset while it does not attack.
public sealed record MovementTacticSettings
{
    /// The set in the preset asset. It is used if the unit has no set of its own.
    public MovementTacticConfigId ConfigId { get; init; } = new();
    public WalkList? WaitTacticList { get; init; }
    public WalkList? ReadyForAttackList { get; init; }
    public bool UseCustomSettings { get; init; }
    public MovementTacticConfigSet? CustomConfigSet { get; init; }

    public IMovementTacticConfig? GetRandomWaitTactic(MovementTacticConfigsPreset preset) => GetRandom(preset, WaitTacticList);

    public IMovementTacticConfig? GetRandomReadyForAttackTactic(MovementTacticConfigsPreset preset) =>
        GetRandom(preset, ReadyForAttackList);

    public IMovementTacticConfig? GetIdleTactic(MovementTacticConfigsPreset preset) => GetConfigSet(preset).IdleConfig;

    public IMovementTacticConfig? GetAfraidTactic(MovementTacticConfigsPreset preset) => GetConfigSet(preset).RunAway;

    public IMovementTacticConfig? GetLostTargetTactic(MovementTacticConfigsPreset preset) => GetConfigSet(preset).LostTarget;

    /// The movement settings of this unit preset. Throws if there are none.
    public MovementTacticConfigSet GetConfigSet(MovementTacticConfigsPreset preset)
    {
        var set = UseCustomSettings ? CustomConfigSet : preset.GetSettings(ConfigId);
        AssertUtils.NotNull(set, "Movement tactic config set");
        return set;
    }

    private IMovementTacticConfig? GetRandom(MovementTacticConfigsPreset preset, WalkList? list) =>
        GetConfigSet(preset).GetConfig(list?.GetRandomValue() ?? MovementTactic.Idle);
}
