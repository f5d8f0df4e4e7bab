using R3;

namespace Korrin.Units.CoreUnit.Skills;

public sealed class ShieldModel : PassiveSkillModel
{
    public required Material Material { get; init; }
    public float ShieldHealth { get; init; }

    /// Seconds until a broken shield is restored.
    public float TimerDuration { get; init; }

    /// The visibility over the shield's remaining health, divided by EffectVisibilityDenominator.
    public Curve EffectVisibilityCurve { get; init; } = Curve.Line(0, 0, 1, 1);
    public float EffectVisibilityDenominator { get; init; } = 100;

    public override IPassiveSkill CreateSkill(IUnit unit, Container container) => new ShieldPassiveSkill(this, unit);

    /// The same shield under another key: a unit may have both.
    public ShieldModel Twin(string key) =>
        new()
        {
            Key = key,
            Material = Material,
            ShieldHealth = ShieldHealth,
            TimerDuration = TimerDuration,
            Duration = Duration,
            EffectVisibilityCurve = EffectVisibilityCurve,
            EffectVisibilityDenominator = EffectVisibilityDenominator,
        };
}

/// Adds shield health that is lost before the unit's own health. A broken shield is restored after a while.
public sealed class ShieldPassiveSkill(ShieldModel model, IUnit unit) : AddMaterialAbstractPassiveSkill<ShieldModel>(model, unit)
{
    private static readonly NameId Visibility = "_EffectVisibility";

    private readonly CoroutineContainer _comingBack = new();
    private IDisposable? _listener;

    protected override Material Material { get; } = model.Material.Copy();

    protected override void EnableOnUnit()
    {
        AddShield();
        _listener = Unit.State.AbsorbHealth.Subscribe(this, static (health, shield) => shield.Show(health));
    }

    /// Removes only the remaining part of this shield, so that another shield keeps its health.
    protected override void DisableOnUnit()
    {
        _listener?.Dispose();
        _comingBack.Stop();
        Unit.State.SetAbsorbHealth(MathF.Max(0, Unit.State.AbsorbHealth.CurrentValue - Model.ShieldHealth));
        DisableEffect();
    }

    private void AddShield()
    {
        if (
            Unit.CombatManager.ReactionManager?.ActiveReactions.FirstOrDefault(reaction =>
                reaction is WebDisableReaction or StunnReaction
            ) is
            { } held
        )
        {
            if (held is WebDisableReaction web)
                web.TryStopWebDisableReaction();
            else
                held.Interrupt();
        }
        Unit.State.SetAbsorbHealth(Unit.State.AbsorbHealth.CurrentValue + Model.ShieldHealth);
    }

    private void Show(float health)
    {
        Material.Values.Set(Visibility, Model.EffectVisibilityCurve.At(health / Model.EffectVisibilityDenominator));
        if (health > 0)
        {
            ActivateEffect();
            return;
        }
        DisableEffect();
        _comingBack.Start(CoroutineExtention.WaitAndStart(Model.TimerDuration, AddShield));
    }
}
