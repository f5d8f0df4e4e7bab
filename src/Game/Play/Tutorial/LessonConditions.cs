using Korrin.Missions;

namespace Korrin.Session.Tutorial;

/// The player has used a button, once.
public sealed record HasPlayerPressedConfig : IConditionConfig
{
    public required string Family { get; init; }
    /// It was held at least so long.
    public float Seconds { get; init; }
    public string Name => $"player has pressed {Family} for {Seconds} s?";
}

public sealed class HasPlayerPressed : AbstractCondition
{
    private readonly HasPlayerPressedConfig _config;
    private readonly IInputManager _inputs;
    private bool _hasPressed;

    public HasPlayerPressed(HasPlayerPressedConfig config, IInputManager inputs)
    {
        (_config, _inputs) = (config, inputs);
        inputs.States.OnSetState += Hear;
    }

    public override bool IsPassed => _hasPressed;
    public override void Dispose() => _inputs.States.OnSetState -= Hear;

    private void Hear(string family, ButtonState state, float duration)
    {
        if (family != _config.Family || state == ButtonState.None || duration < _config.Seconds) return;
        _hasPressed = true;
        Tell();
    }
}

/// The hero stands before a wall that they could run up.
public sealed record IsPlayerBeforeWallConfig : IConditionConfig
{
    public string Name => "player before a wall?";
}

public sealed class IsPlayerBeforeWall(IsPlayerBeforeWallConfig config, IPlayerProvider players) : AbstractCondition
{
    public override bool IsPassed => config is not null && players.Unit is { IsActive: true, State.IsOnGround: true } player
        && player.Movement.Settings.EnableWallRunning && player.Detector.IsAvailableWallRunning().IsFound && !LowWalls.HasOverhang(player);
}

/// A press would start it now.
public sealed record IsSkillReadyConfig : IConditionConfig
{
    public required string Family { get; init; }
    public string Name => $"{Family} ready?";
}

public sealed class IsSkillReady(IsSkillReadyConfig config, IPlayerProvider players) : AbstractCondition
{
    public override bool IsPassed => players.Unit is { IsActive: true } player && player.CombatManager.SkillTaskManager?.GetPreparedSkill(config.Family) is not null;
}

/// A blow is on its way to the hero. Holds for a while, so that a hint can be read, and then leaves the player alone for another.
public sealed record IsPlayerThreatenedConfig : IConditionConfig
{
    /// How near it must be, from 0 to 1.
    public float Threat { get; init; } = 0.5f;
    public float Seconds { get; init; } = 4;
    public float Rest { get; init; } = 15;
    public string Name => "player threatened?";
}

public sealed class IsPlayerThreatened(IsPlayerThreatenedConfig config, IDangerDetectorService danger) : AbstractCondition
{
    private double _since = double.MinValue;

    public override bool IsPassed
    {
        get
        {
            if (danger.Threat >= config.Threat && Clock.Now > _since + config.Seconds + config.Rest) _since = Clock.Now;
            return Clock.Now < _since + config.Seconds;
        }
    }
}
