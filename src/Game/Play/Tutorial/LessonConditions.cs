using Korrin.Missions;

namespace Korrin.Session.Tutorial;

/// True after the player has used a button once.
public sealed record HasPlayerPressedConfig : IConditionConfig
{
    public required string Family { get; init; }

    /// Real seconds for which the button has to be held.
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
        _config = config;
        _inputs = inputs;
        inputs.States.OnSetState += Hear;
    }

    public override bool IsPassed => _hasPressed;

    public override void Dispose() => _inputs.States.OnSetState -= Hear;

    private void Hear(string family, ButtonState state, float duration)
    {
        if (family != _config.Family || state == ButtonState.None || duration < _config.Seconds)
            return;
        _hasPressed = true;
        Tell();
    }
}

/// The hero faces a wall that they could run up.
public sealed record IsPlayerBeforeWallConfig : IConditionConfig
{
    public string Name => "player before a wall?";
}

public sealed class IsPlayerBeforeWall(IsPlayerBeforeWallConfig config, IPlayerProvider players) : AbstractCondition
{
    /// Metres above the feet that the wall must reach: fences and stalls are too low to run up.
    private const float High = 4;

    public override bool IsPassed =>
        config is not null
        && players.Unit is { IsActive: true, State.IsOnGround: true } player
        && player.Movement.Settings.EnableWallRunning
        && player.Detector.HasWallForward(out var wall)
        && MovementUtility.IsWalkable(wall)
        && player.Detector.HasRayHit(
            new(player.Body.Position + Vector3.Up * High, -wall.Normal.Flat),
            wall.Distance + player.Body.Radius,
            player.Movement.Settings.WalkableLayer
        )
        && !LowWalls.HasOverhang(player);
}

/// True when a press would start the skill now.
public sealed record IsSkillReadyConfig : IConditionConfig
{
    public required string Family { get; init; }
    public string Name => $"{Family} ready?";
}

public sealed class IsSkillReady(IsSkillReadyConfig config, IPlayerProvider players) : AbstractCondition
{
    public override bool IsPassed =>
        players.Unit is { IsActive: true } player && player.CombatManager.SkillTaskManager?.GetPreparedSkill(config.Family) is not null;
}

/// True when an attack is about to hit the hero.
public sealed record IsPlayerThreatenedConfig : IConditionConfig
{
    /// How near the attack must be, from 0 to 1.
    public float Threat { get; init; } = 0.5f;
    public string Name => "player threatened?";
}

public sealed class IsPlayerThreatened(IsPlayerThreatenedConfig config, IDangerDetectorService danger) : AbstractCondition
{
    public override bool IsPassed => danger.Threat >= config.Threat;
}

/// True when an enemy is near: a player who has swung past the enemies needs no lesson about them.
public sealed record IsFoeNearConfig : IConditionConfig
{
    /// The condition that the enemy must meet; null allows any enemy.
    public UnitConditionPreset? Who { get; init; }
    public string Name => "foe near?";
}

public sealed class IsFoeNear(IsFoeNearConfig config, IPlayerProvider players, IActiveEnemyProvider enemies) : AbstractCondition
{
    public override bool IsPassed => players.Unit is { IsExist: true } player && enemies.IsAnyNear(player.Body.Position, config.Who);
}

/// True when the hero in play has little health left and the next hero of the squad has much.
public sealed record IsNextHeroRestedConfig : IConditionConfig
{
    /// The share of health below which the hero in play is tired.
    public float Tired { get; init; } = 0.34f;

    /// The share of health from which on the next hero is rested.
    public float Rested { get; init; } = 0.6f;
    public string Name => "next hero rested?";
}

public sealed class IsNextHeroRested(IsNextHeroRestedConfig config, IWindowModelsFactory windowModelsFactory) : AbstractCondition
{
    public override bool IsPassed
    {
        get
        {
            var squad = windowModelsFactory.Build<BattleScreenViewModel>(asSingle: true).HeroSquadViewModel;
            return squad.Played is { } played
                && played.Health.Value > 0
                && played.Health.Value < config.Tired
                && squad.Beside(played, 1)?.Health.Value >= config.Rested;
        }
    }
}

/// True after the player has changed heroes.
public sealed record HasHeroChangedConfig : IConditionConfig
{
    public string Name => "hero changed?";
}

public sealed class HasHeroChanged(HasHeroChangedConfig config, IHeroesSquadService squad) : AbstractCondition
{
    private readonly CharacterId _before = squad.SelectedMember.CharacterId;

    public override bool IsPassed => config is not null && squad.HasSelectedMember && squad.SelectedMember.CharacterId != _before;
}

/// Becomes true together with the other condition, and then stays true for as long as a hint takes to read, whatever happens to the other
/// one. Then it stays false for a while, and after a number of times for the rest of the session.
public sealed record ForAWhileConfig : IConditionConfig
{
    public required IConditionConfig Since { get; init; }
    public float Seconds { get; init; } = 6;
    public float Rest { get; init; } = 60;
    public int Times { get; init; } = 4;
    public string Name => $"{Since.Name} for {Seconds} s";
}

public sealed class ForAWhile(ForAWhileConfig config, IConditionFactory factory) : JoinedCondition([config.Since], factory)
{
    private double _since = double.MinValue;
    private int _times;

    public override bool IsPassed
    {
        get
        {
            if (_times < config.Times && Clock.Now > _since + config.Seconds + config.Rest && Conditions[0].IsPassed)
                (_since, _times) = (Clock.Now, _times + 1);
            return Clock.Now < _since + config.Seconds;
        }
    }
}
