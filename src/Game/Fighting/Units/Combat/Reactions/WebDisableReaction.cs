/*
 * Stuns the unit and shows a web on it while it is caught, wriggles and breaks free. Wriggle plays
 * the first two animations and hands over to BreakFree, which TryStopWebDisableReaction can also
 * start early. BreakFree fades the web beside its own wait and then completes the reaction. OnEnd
 * hides the web and lifts the stun, after an interruption too.
 */
using static Korrin.Units.CoreUnit.UnitAttributesUtility;

namespace Korrin.Units.CoreUnit.Combat;

public sealed class WebDisableReactionData : UnitReactionData
{
    /// The whole duration in seconds, before the unit's resistance is applied.
    public float DisableDuration { get; set; }

    /// The animations: caught, wriggling, free.
    public AnimatorTriggerInfo StunnInfo { get; init; } = new();
    public AnimatorTriggerInfo IdleInfo { get; init; } = new();
    public AnimatorTriggerInfo IdleExitInfo { get; init; } = new();

    /// The part of the skin that shows the cocoon.
    public AvatarMeshElement AvatarMeshElement { get; init; } = AvatarMeshElement.Web;
}

/// Wraps the unit in thread until it breaks free.
public sealed class WebDisableReaction(IUnit unit) : UnitReaction<WebDisableReactionData>(unit)
{
    private static readonly NameId Opacity = "_Opacity";

    /// <summary>
    /// The fade runs beside the steps of the base class, so StopRoutine must stop both, or a fade
    /// would outlast the reaction.
    /// </summary>
    private readonly CoroutineContainer _fading = new();
    private bool _canStopReaction;

    /// Makes the unit break free now, unless it is already doing so.
    public void TryStopWebDisableReaction()
    {
        if (_canStopReaction)
            Run(BreakFree());
    }

    /// <summary>
    /// Runs before the status becomes Running, so InterruptAll passes over this reaction itself. It
    /// also empties the queue, which drops whatever was to follow in the sequence.
    /// </summary>
    protected override void PreStart() => Unit.CombatManager.ReactionManager?.InterruptAll();

    protected override void Start() => Run(Wriggle());

    protected override void OnEnd()
    {
        _canStopReaction = false;
        Attributes.TryRemove(Stunned);
        Unit.Animator.HandleAction();
        ShowWeb(false);
    }

    protected override void StopRoutine()
    {
        base.StopRoutine();
        _fading.Stop();
    }

    private Routine Wriggle()
    {
        _canStopReaction = true;
        Attributes.TryApply(Stunned);
        var driver = Unit.Animator.Driver;
        var resisted = Data.DisableDuration * (1 - Unit.Stats.GetStat(StatsUtility.WEB_DISABLE_RESISTANCE_FACTOR));
        // The first and last animations count towards the whole time: 5 seconds with a resistance
        // of 0.2 leave 4, and animations of 1 and 0.5 seconds leave 2.5 for wriggling. At 0 or
        // less the wriggling is skipped, but the other animations are not shortened.
        var idle = resisted - driver.GetDuration(Data.StunnInfo) - driver.GetDuration(Data.IdleExitInfo);

        Unit.Movement.StopMove();
        Unit.CombatManager.ActiveSkills?.InterruptAll();
        // An earlier fade lowers the opacity, so it is reset before the web is shown again.
        SetOpacity(1);
        ShowWeb(true);
        if (Data.StunnInfo.ParameterName != "")
            yield return Wait.Seconds(Unit.Animator.SetTrigger(Data.StunnInfo));
        if (idle > 0 && Unit.IsExist)
        {
            Unit.Animator.SetTrigger(Data.IdleInfo);
            yield return Wait.Seconds(idle);
        }
        if (Unit.IsExist)
            yield return Wait.For(BreakFree());
    }

    private Routine BreakFree()
    {
        _canStopReaction = false;
        var duration = Unit.Animator.SetTrigger(Data.IdleExitInfo);
        if (duration > 0)
            _fading.Start(CoroutineExtention.StartLerp(duration, share => SetOpacity(1 - share)));
        yield return Wait.Seconds(duration);
        if (Unit.IsExist)
            Complete();
    }

    private void ShowWeb(bool isShown) => Unit.Animator.Visuals.SetElementEnabled(Data.AvatarMeshElement, isShown);

    private void SetOpacity(float opacity)
    {
        // The fade calls this over many frames, in which the unit may vanish.
        if (Unit.IsExist)
            Unit.Animator.Visuals.GetElementContainer(Data.AvatarMeshElement)?.SetMaterialFloat(Opacity, opacity);
    }
}
