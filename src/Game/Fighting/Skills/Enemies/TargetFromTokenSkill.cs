namespace Korrin.Units.CoreUnit.Skills;

/// Aims at the target of the enemy's attack token, otherwise at the player, also after the player has changed heroes.
public abstract class TargetFromTokenSkill<T>(IUnit unit, T model, IConfigProviderService configs, IPlayerProvider playerProvider)
    : AbstractActiveSkill<T>(unit, model, configs)
    where T : ActiveSkillModel
{
    private readonly TargetFinder _finder = new(
        unit,
        model.UsageRange,
        forwardOnly: false,
        onlyGrounded: false,
        isRangeSkill: true,
        unitCondition: null
    );
    private IUnit? _playerTarget;

    protected IUnit? Player => playerProvider.Unit;

    protected IUnit? Target =>
        Unit.EnemyController?.Bot?.Token?.Target is { IsExist: true } target ? target
        : _playerTarget is { IsExist: true } ? _playerTarget
        : null;

    /// Whether there is a valid target. Beaten units are none.
    protected bool HasTarget => _finder.IsTargetValid(Target ?? Player);

    /// The skill goes on when the player changes heroes, because the new hero is a valid target.
    public override void BrainTargetChanged() { }

    protected override void OnUse(ButtonState buttonState)
    {
        _playerTarget = playerProvider.Unit;
        playerProvider.OnSpawnPlayer += AimAt;
        TryInitTarget(Target);
        if (Target is null)
            Interrupt();
        else
            StartSkillSequence();
    }

    protected override void FinalizeSkill()
    {
        playerProvider.OnSpawnPlayer -= AimAt;
        base.FinalizeSkill();
    }

    private void AimAt(IUnit player)
    {
        _playerTarget = player;
        TryInitTarget(player);
    }
}
