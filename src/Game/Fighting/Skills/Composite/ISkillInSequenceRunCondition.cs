/*
 * Lets conditions for different kinds of skills be stored and called through one untyped
 * interface, while each can be written against its own model type. The abstract base joins the two
 * by casting the model and passing it to the typed Check.
 */
namespace Korrin.Units.CoreUnit.Skills;

/// Whether a skill in a sequence may run.
public interface ISkillInSequenceRunCondition
{
    bool Check(SceneCamera? camera, IUnit unit, SkillModel skillModel);
}

public interface ISkillInSequenceRunCondition<in TModel> : ISkillInSequenceRunCondition
    where TModel : SkillModel
{
    bool Check(SceneCamera? camera, IUnit unit, TModel skillModel);
}

/// A condition for skills of one kind.
public abstract class SkillInSequenceRunCondition<TModel> : ISkillInSequenceRunCondition<TModel>
    where TModel : SkillModel
{
    public abstract bool Check(SceneCamera? camera, IUnit unit, TModel skillModel);

    /// <summary>
    /// The cast throws if the condition is paired with a skill whose model is not a TModel, so the
    /// pairing in the configuration has to match.
    /// </summary>
    bool ISkillInSequenceRunCondition.Check(SceneCamera? camera, IUnit unit, SkillModel skillModel) =>
        Check(camera, unit, (TModel)skillModel);
}

public sealed class SkillInSequenceRunTrueCondition : ISkillInSequenceRunCondition
{
    public bool Check(SceneCamera? camera, IUnit unit, SkillModel skillModel) => true;
}
