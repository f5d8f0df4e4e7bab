namespace Korrin.Units.CoreUnit.Skills;

/// Handles one thrown object during one use of a skill.
public abstract class AbstractThrowingBehaviour(IUnit unitInvoker)
{
    protected IUnit UnitInvoker => unitInvoker;

    public Routine StageBehaviour(ThrowStage stage) =>
        stage switch
        {
            ThrowStage.Pull => Pull(),
            ThrowStage.Rotate => Rotate(),
            _ => Throw(),
        };

    public abstract void OnSkillUse();

    /// Releases the object wherever it is.
    public abstract void OnSkillInterrupt(ThrowStage stage);
    public abstract void OnSkillComplete();
    protected abstract Routine Pull();
    protected abstract Routine Rotate();
    protected abstract Routine Throw();
}
