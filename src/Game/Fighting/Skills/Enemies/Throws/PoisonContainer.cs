namespace Korrin.Units.CoreUnit.Skills;

/// Leaves a field on the ground that does damage for a while.
public sealed class PoisonContainer : AbstractThrowableContainer
{
    public required SceneObject Field { get; init; }

    protected override void BreakContainer(Vector3 position)
    {
        var field = Field.Copy(Place.At(Ground.Below(position)), services: Scenes.Services);
        field.Get<PoisonField>().Init(((ThrowPoisonSkillModel)Settings).PoisonSettings, Receiver).StartAttackSequence();
    }
}
