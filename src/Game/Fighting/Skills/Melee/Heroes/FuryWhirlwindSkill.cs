using static Korrin.Units.CoreUnit.StatsUtility;

namespace Korrin.Units.CoreUnit.Skills;

public sealed class FuryWhirlwindSkillModel : ActiveSkillModel
{
    /// The spins to choose from. Each has one animation, its attack, and the attack with electric claws.
    public required IReadOnlyList<ComboModel> Combos { get; init; }

    /// How often the same spin can be repeated in a row.
    public int ComboMaxRepeatTimes { get; init; } = 3;

    /// Metres. X is the distance that the hero covers without a target.
    public Vector2 MinMaxDistance { get; init; }
    public float SplashDistance { get; init; }

    /// Seconds between two hits.
    public float SplashDelay { get; init; }
    public float VelocityMultiplier { get; init; } = 1;

    public override IActiveSkill CreateSkill(IUnit unit, Container container) => container.Make<FuryWhirlwindSkill>(unit, this);
}

/// Spins towards the target and hits everybody on the way.
public sealed class FuryWhirlwindSkill(IUnit unit, FuryWhirlwindSkillModel model, IConfigProviderService configs)
    : StrikeSkill<FuryWhirlwindSkillModel>(unit, model, configs)
{
    private const string Begins = "enableWhirlwind";
    private const string Ends = "disableWhirlwind";

    private readonly CoroutineContainer _movement = new();
    private readonly CoroutineContainer _hits = new();
    private int _currentCombo = -1;
    private int _comboRepeatTimes;
    private bool _isTargetFar;

    private ComboModel Combo => Data.Combos[_currentCombo];
    private bool IsElectricClaw => Unit.Stats.GetStat(ZARIROVID_FURY_WHIRLWIND_DAMAGE_ELECTRIC_CLAWS) > 0;

    protected override Routine SkillSequence()
    {
        SelectCombo();
        yield return Wait.For(StartTrigger(Combo.SingleAnimation));
    }

    protected override void AnimatorEventsListener(string eventName)
    {
        if (eventName == Begins)
        {
            Unit.Animator.Driver.ApplyRootMotion = false;
            Unit.Movement.DisableRootMotion = true;
            Unit.UseSkillLayer();
            _movement.Start(Charge(Unit.Animator.Driver.GetDuration(Combo.SingleAnimation)));
            _isTargetFar = HasTarget && Unit.DistanceBetweenCenters(Target!) > Data.SplashDistance + Target!.Body.Radius;
            _hits.Start(StrikeOnAndOn());
        }
        else if (eventName == Ends)
        {
            // Makes up for the first strike, which could not reach this target.
            if (_isTargetFar)
                Strike();
            Stop();
        }
    }

    protected override void Strike()
    {
        var attack = ConstructDamage(Combo.Attacks[IsElectricClaw && Combo.Attacks.Count > 1 ? 1 : 0]);
        attack.Data.Damage *= 1 + Unit.Stats.GetStat(ZARIROVID_FURY_WHIRLWIND_DAMAGE_MULTIPLIER);
        HitAround(UnitBody.Position, Data.SplashDistance, attack);
    }

    protected override void FinalizeSkill()
    {
        Stop();
        base.FinalizeSkill();
    }

    private void SelectCombo()
    {
        var random = RandomServiceProvider.GetDefault();
        var drawn = random.Range(0, Data.Combos.Count);
        if (drawn == _currentCombo && ++_comboRepeatTimes <= Data.ComboMaxRepeatTimes)
            return;
        // Chooses another spin than the last one.
        if (drawn == _currentCombo && Data.Combos.Count > 1)
            drawn = (drawn + random.Range(1, Data.Combos.Count)) % Data.Combos.Count;
        _currentCombo = drawn;
        _comboRepeatTimes = 0;
    }

    /// Rushes straight to where the target stood at the start, up to its body, and spins on there.
    private Routine Charge(float duration)
    {
        var way = HasTarget
            ? (Target!.Body.Position - UnitBody.Position).Normalized * MathF.Max(0, Unit.DistanceBetweenColliders(Target))
            : UnitBody.Forward * Data.MinMaxDistance.X;
        var start = UnitBody.Position;
        for (var elapsed = 0f; elapsed < duration / Data.VelocityMultiplier && Unit.IsExist; elapsed += Clock.Delta)
        {
            // Another button that is pressed meanwhile moves him, too.
            if (Vector3.Distance(start, UnitBody.Position) > way.Length())
                break;
            UnitBody.Velocity = way / duration * Data.VelocityMultiplier;
            UnitBody.ApplyVelocity(Clock.Delta);
            yield return Wait.Frame;
        }
        UnitBody.Velocity = Vector3.Zero; // in the air the remaining speed would become a long glide
    }

    private Routine StrikeOnAndOn()
    {
        while (IsRunning && Unit.IsExist)
        {
            Strike();
            yield return Wait.Seconds(Data.SplashDelay);
        }
    }

    private void Stop()
    {
        _movement.Stop();
        _hits.Stop();
        Unit.RestoreLayer();
        Unit.Animator.Driver.ApplyRootMotion = true;
        Unit.Movement.DisableRootMotion = false;
    }
}
