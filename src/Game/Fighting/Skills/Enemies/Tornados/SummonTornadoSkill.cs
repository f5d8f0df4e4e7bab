/*
 * Surrounds a unit with whirlwinds that chase its target while the unit rides hidden in one of
 * them. SkillSequence fixes the places, marks them during the first animation, creates the
 * whirlwinds there and hands control to ChasingTornados.Chase, which steers them, deals the damage
 * and carries the unit. Afterwards the unit is shown again and plays two closing animations.
 * FinalizeSkill undoes whatever is still in effect, so the marks, the hidden state and the
 * whirlwinds do not outlast the skill.
 */
using Korrin.Missions;
using static Korrin.Units.CoreUnit.UnitAttributesUtility;

namespace Korrin.Units.CoreUnit.Skills;

public sealed class SummonTornadoSkillModel : TornadoSkillModel
{
    /// Whirlwinds around it, without the one in which it hides.
    public int TornadosCount { get; init; }

    /// Seconds that the whirlwinds go after the target.
    public float TornadoTime { get; init; } = 3;
    public ISpawnScheme SpawnScheme { get; init; } = new CircleSpawnScheme();
    public required AnimatorTriggerInfo BeforeSummonAnimation { get; init; }
    public required AnimatorTriggerInfo InTornadoAnimation { get; init; }
    public required AnimatorTriggerInfo AfterSummonAnimation { get; init; }

    /// The marker on the ground where each whirlwind will rise.
    public EffectId? Mark { get; init; }
    public float MarkSize { get; init; } = 1.3f;

    /// <summary>
    /// An estimate from the number of periods in the chase: 10 damage, 3 seconds and a period of 1
    /// give 30. DamageTimePeriod must be above 0 for this to be a finite number.
    /// </summary>
    public override float AttackImpact => Damage.Data.Damage * TornadoTime / DamageTimePeriod;

    public override IActiveSkill CreateSkill(IUnit unit, Container container) => container.Make<SummonTornadoTokenSkill>(unit, this);
}

/// Creates a ring of whirlwinds and hides in the middle one. All of them follow the target.
public sealed class SummonTornadoTokenSkill(
    IUnit unit,
    SummonTornadoSkillModel model,
    IConfigProviderService configs,
    IPlayerProvider playerProvider,
    EffectsPoolsManger effects
) : TargetFromTokenSkill<SummonTornadoSkillModel>(unit, model, configs, playerProvider)
{
    private static readonly UnitAttribute[] Hidden = [Invisible, Invulnerable];

    private readonly ChasingTornados _tornados = new(unit, model);
    private readonly List<DangerMark> _marks = [];

    protected override Routine SkillSequence()
    {
        TurnTo(Target);
        // Computed once and used for both marks and whirlwinds. The places have a random offset,
        // so a second call would put the whirlwinds beside their marks.
        var places = FindPlaces();
        Mark(places);
        yield return Wait.For(Unit.StartThreatAnimation(Data.BeforeSummonAnimation, null));
        HideMarks();
        TurnTo(Target);
        GlobalAudioPlayer.PlaySFX(Data.TornadoSound);
        foreach (var place in places)
            _tornados.Create(place);

        Unit.State.Attributes.TryApply(Hidden);
        // Target and damage are passed as functions, so that the chase reads the present target in
        // each frame and builds fresh damage for its hits. It ends early if the target no longer
        // exists.
        yield return Wait.For(_tornados.Chase(() => Target, Data.TornadoTime, () => ConstructDamage(Data.Damage)));
        // From here the unit can be seen and hurt again. The whirlwinds stay until FinalizeSkill
        // and may still drift to their last goal, but deal no more damage.
        Show();
        yield return Wait.For(StartTrigger(Data.InTornadoAnimation));
        yield return Wait.For(StartTrigger(Data.AfterSummonAnimation));
    }

    protected override void FinalizeSkill()
    {
        HideMarks();
        Show();
        _tornados.Remove();
        base.FinalizeSkill();
    }

    /// The places where whirlwinds rise. The last one is the unit's own.
    private List<Vector3> FindPlaces()
    {
        var places = new List<Vector3>();
        for (var i = 0; i < Data.TornadosCount; i++)
            places.Add(
                Ground.Below(
                    Data.SpawnScheme.GetSpawnPosition(
                        UnitBody.Position,
                        UnitBody.Transform.Rotation,
                        i,
                        Data.TornadosCount,
                        addRandomOffset: true
                    ).Position
                )
            );
        // Has to be last: ChasingTornados carries the unit with the last whirlwind created. A
        // TornadosCount of 4 thus gives 5 places, with the unit's own at index 4.
        places.Add(UnitBody.Position);
        return places;
    }

    private void Mark(List<Vector3> places)
    {
        // The marks are given the length of the animation, after which the whirlwinds rise.
        var seconds = Unit.Animator.Driver.GetDuration(Data.BeforeSummonAnimation);
        // The list only grows, and later runs use its marks again.
        while (_marks.Count < places.Count)
            _marks.Add(new(effects));
        for (var i = 0; i < places.Count; i++)
            _marks[i].Show(Data.Mark, places[i], Data.MarkSize, seconds);
    }

    private void HideMarks()
    {
        foreach (var mark in _marks)
            mark.Hide();
    }

    private void Show()
    {
        // Runs twice in a full run, after the chase and again from FinalizeSkill, which covers a
        // skill that is cut short while the unit is hidden.
        if (Unit.IsExist)
            Unit.State.Attributes.TryRemove(Hidden);
    }
}
