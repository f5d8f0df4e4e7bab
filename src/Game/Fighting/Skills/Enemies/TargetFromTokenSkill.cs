namespace Korrin.Units.CoreUnit.Skills;

/// Aims at whom the enemy's turn is for, else at the player, also when that is another hero by now.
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

    /// Whether there is somebody to shoot at: nobody shoots at the beaten.
    protected bool HasTarget => _finder.IsTargetValid(Target ?? Player);

    /// A change of the target does not end it: another hero in his place is as good.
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
