/*
 * Holds a skill sequence while a reaction reports the running status; leaving the step drops the
 * reaction, which ends the wait as well.
 */
namespace Korrin.Units.CoreUnit.Skills;

/// Waits until a unit's reaction has ended.
public sealed class ReactionState : IPayloadState<IUnitReaction>
{
    private IUnitReaction? _reaction;

    public void Enter(IUnitReaction reaction) => _reaction = reaction;

    public Routine Play()
    {
        while (_reaction is { Status: SkillStatus.Running })
            yield return Wait.Frame;
    }

    public void Exit() => _reaction = null;

    public void Interrupt() => Exit();
}
