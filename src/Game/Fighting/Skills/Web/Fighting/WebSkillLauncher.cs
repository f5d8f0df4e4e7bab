namespace Korrin.Units.CoreUnit.Skills;

/// Shoots a thread at an enemy, waits for the player's input, and passes enemy and thread to the matching attack.
public sealed class WebSkillLauncher(
    IUnit unit,
    WebSkillLauncherModel data,
    IConfigProviderService configProviderService,
    IWebSpawner webSpawner
) : AbstractWebSkill<WebSkillLauncherModel>(unit, data, configProviderService)
{
    private const int Variants = 2;

    private ButtonState _buttonState;
    private int _webStrikeVariant = RandomServiceProvider.GetDefault().Range(0, Variants);

    private IReadOnlyList<ActiveSkillModel> Strikes =>
        _webStrikeVariant == 1 && Data.WebStrikeSkillModelsVariant2.Count > 0
            ? Data.WebStrikeSkillModelsVariant2
            : Data.WebStrikeSkillModels;

    public override bool IsAvailable(string family, ButtonState buttonState) =>
        IsStartedBy(family, buttonState)
        && HasCharges
        && TrySearchTargets()
        && FoundTargets is [var enemy, ..]
        && (GetAirYank(enemy) ?? GetAvailableSkill(Data.WebStrikeSkillModels, enemy) ?? GetHoldSkill(enemy)) is not null;

    /// The first button state after the press decides on the attack.
    public override bool TryContinue(ButtonState btnState)
    {
        if (btnState == ButtonState.Press || _buttonState != ButtonState.None)
            return false;
        _buttonState = btnState;
        return true;
    }

    protected override void OnUse(ButtonState buttonState)
    {
        var isYanking = Data.WebAirYankSkillModel is { } yank && Unit.CombatManager.ActiveSkills?.Get(yank)?.Status == SkillStatus.Running;
        if (FoundTargets.Count == 0 || isYanking)
        {
            Interrupt();
            return;
        }
        SelectedEnemy = FoundTargets[0];
        TryInitTarget(SelectedEnemy);
        if (GetAirYank(SelectedEnemy) is { } airYank)
        {
            var enemy = SelectedEnemy;
            Interrupt();
            airYank.Use(enemy, null);
            return;
        }
        _buttonState = ButtonState.None;
        RegisterAnimatorEvents();
        StartSkillSequence();
    }

    protected override Routine SkillSequence()
    {
        TurnTo(SelectedEnemy);
        yield return Wait.For(StartTrigger(Data.WebShootTrigger));
        yield return Wait.Until(() => Web is not null, Data.WebSpawnDuration);
        yield return Wait.For(WaitForPlayer());

        var attack = _buttonState == ButtonState.Hold ? GetHoldSkill(SelectedEnemy) : GetAvailableSkill(Strikes, SelectedEnemy);
        if (attack is null || SelectedEnemy is not { IsExist: true } enemy)
        {
            Unit.Animator.InterruptToIdle();
            yield break;
        }
        if (_buttonState != ButtonState.Hold)
            _webStrikeVariant = RandomServiceProvider.GetDefault().Range(0, Variants);
        var web = Web;
        Web = null;
        attack.Use(enemy, web);
    }

    protected override void AnimatorEventsListener(string eventName)
    {
        if (eventName != AnimatorEventsConfig.WEB_SPAWN || SelectedEnemy is not { IsExist: true } enemy)
            return;
        ShootWebAt(webSpawner, enemy.Animator.Bones.GetBone(HumanBone.Chest));
        Web!.OnSpawnComplete += () => GlobalAudioPlayer.PlaySFX(Data.WebImpactSound);
    }

    /// The cocoon stays around the enemy: the attack that follows needs it.
    protected override void AttackEnded()
    {
        RemoveWebRope();
        UnregisterAnimatorEvents();
        SelectedEnemy = null;
        _buttonState = ButtonState.None;
    }

    /// Waits for the player's input if there is a choice of attacks.
    private Routine WaitForPlayer()
    {
        var canStrike = GetAvailableSkill(Strikes, SelectedEnemy) is not null;
        var canHold = GetHoldSkill(SelectedEnemy) is not null;
        if (canStrike && canHold)
            yield return Wait.Until(() => _buttonState != ButtonState.None, 2 * Data.WaitForContinueDuration);
        _buttonState =
            canHold && (!canStrike || _buttonState is ButtonState.None or ButtonState.Hold) ? ButtonState.Hold : ButtonState.Release;
    }

    private IWebSkill? GetAirYank(IUnit? enemy) => Data.WebAirYankSkillModel is { } model ? GetAvailableSkill([model], enemy) : null;

    private IWebSkill? GetHoldSkill(IUnit? enemy) =>
        GetAvailableSkill(Data.WebThrowSkillModels, enemy) ?? GetAvailableSkill(Data.WebYankSkillModels, enemy);

    /// The first of these attacks that is available for the enemy. Running attacks are skipped, so that they keep their own target.
    private IWebSkill? GetAvailableSkill(IReadOnlyList<ActiveSkillModel> models, IUnit? enemy)
    {
        for (var i = 0; i < models.Count; i++)
        {
            if (
                Unit.CombatManager.ActiveSkills?.Get(models[i]) is not { Status: not SkillStatus.Running } attack
                || attack is not IWebSkill skill
            )
                continue;
            skill.SetTarget(enemy);
            var isAvailable = attack.IsAvailable(attack.Family, ButtonState.None);
            skill.SetTarget(null);
            if (isAvailable)
                return skill;
        }
        return null;
    }
}
