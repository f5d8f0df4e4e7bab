namespace Korrin.Units.CoreUnit.Skills;

/// An attack on one enemy, with the thread to the enemy and the cocoon around it.
public abstract class AbstractWebSkill<T>(IUnit unit, T data, IConfigProviderService configProviderService)
    : AbstractActiveSkill<T>(unit, data, configProviderService),
        IWebSkill
    where T : ActiveSkillModel
{
    private const float CocoonFades = 0.1f;
    private static readonly NameId Opacity = "_Opacity";

    /// The figures whose cocoons are fading.
    private readonly HashSet<IUnitAnimatorVisuals> _freed = [];

    /// The attacked enemy. Until the attack ends, no other one is searched for.
    public IUnit? SelectedEnemy { get; protected set; }

    protected IWebRenderer? Web { get; set; }

    public override bool IsAvailable(string family, ButtonState buttonState)
    {
        if (!IsStartedBy(family, buttonState) || !HasCharges || !UnitSearcher.CanSearch)
            return false;
        return SelectedEnemy is { } chosen ? IsTargetCorrect(chosen) : TrySearchTargets();
    }

    public void SetTarget(IUnit? targetUnit) => SelectedEnemy = targetUnit;

    public void Use(IUnit targetUnit, IWebRenderer? webRope)
    {
        Web = webRope;
        SelectedEnemy = targetUnit;
        TryInitTarget(targetUnit);
        Use(ButtonState.None, [targetUnit]);
    }

    protected override void OnBeforeUse(ButtonState buttonState)
    {
        if (SelectedEnemy is null && TrySearchTargets())
            SelectedEnemy = FoundTargets.FirstOrDefault();
    }

    protected override void OnInterrupt()
    {
        AttackEnded();
        FinalizeSkill();
    }

    protected override void OnSkillComplete()
    {
        AttackEnded();
        base.OnSkillComplete();
    }

    /// Called when the attack has ended for any reason.
    protected virtual void AttackEnded()
    {
        RemoveWebRope();
        UnregisterAnimatorEvents();
        RemoveWebMesh();
        SelectedEnemy = null;
    }

    protected void RemoveWebRope(bool detachSpawn = true, bool detachTarget = false)
    {
        Web?.Despawn(detachSpawn, detachTarget);
        Web = null;
    }

    protected void ShootWebAt(IWebSpawner webSpawner, Transform target)
    {
        RemoveWebRope();
        Web = Unit.ShootWeb(webSpawner, HumanBone.RightHand, target);
    }

    /// Fades out the cocoon, independent of the next target. When the attack was interrupted, the cocoon disappears at once.
    protected void RemoveWebMesh()
    {
        if (SelectedEnemy is not { IsExist: true, Animator.Visuals: { } visuals })
            return;
        if (visuals.GetElementContainer(AvatarMeshElement.Web) is not { } cocoon || !_freed.Add(visuals))
            return;
        new CoroutineContainer().Start(
            CoroutineExtention.StartLerp(
                Status == SkillStatus.Failed ? 0 : CocoonFades,
                share => cocoon.SetMaterialFloat(Opacity, 1 - share),
                () =>
                {
                    _freed.Remove(visuals);
                    visuals.SetElementEnabled(AvatarMeshElement.Web, false);
                }
            )
        );
    }
}
