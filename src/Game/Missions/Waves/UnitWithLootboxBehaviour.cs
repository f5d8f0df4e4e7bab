using Korrin.Units.CoreUnit.Interaction;
using Korrin.World;
using static Korrin.Units.CoreUnit.UnitAttributesUtility;

namespace Korrin.Missions;

/// Lets a unit stand under a crust of salt with a box that nobody can open, until water comes.
public sealed record UnitWithLootboxBehaviour : ISpawnBehaviour
{
    /// The number of a box that is no part of the scene, and so is not remembered.
    private const int NoId = -1;

    public required SceneId SceneId { get; init; }
    public required SceneObject LootBox { get; init; }

    /// The place of the box from the unit's feet, as it looks.
    public Vector3 LootBoxPosition { get; init; } = new(0, 0, 0.9f);

    /// Cash in the box.
    public int Reward { get; init; }

    /// What they say and show once they are free, before they go.
    public LocalizationId? Thanks { get; init; }
    public AnimatorTriggerInfo? ThanksAnimation { get; init; }

    public void Apply(IUnit unit)
    {
        unit.Animator.Driver.ApplyRootMotion = false;
        unit.Animator.Driver.Speed = 0;
        unit.Movement.StopMove();
        unit.State.DisableMovementInput = unit.State.DisableSkillInput = true;

        var box = LootBox.Copy(unit.Body.Transform, Scenes.Services).Get<BaseLootBoxObject>();
        box.Transform.LocalPlace = new(LootBoxPosition, Quaternion.Identity);
        box.Id = NoId;
        box.RewardContent = new ResourceContent(new Cash(Reward));
        box.Initialize(SceneId);
        box.SceneObject.IsActive = true;
        box.ToggleBlockerVisuals(true);
        box.LeavePlayer();
        unit.State.Attributes.OnAttributesChanged += HandleAttributes;
        unit.Body.OnUnitDestroyed += Forget;

        void HandleAttributes()
        {
            if (!unit.HasAttribute(Watered))
                return;
            Forget(unit);
            Release(unit, box).Forget();
        }

        void Forget(IUnit _)
        {
            unit.State.Attributes.OnAttributesChanged -= HandleAttributes;
            unit.Body.OnUnitDestroyed -= Forget;
        }
    }

    private async Task Release(IUnit unit, BaseLootBoxObject box)
    {
        box.Transform.AttachTo(null);
        box.ToggleBlockerVisuals(false);
        box.EnableColliders();
        unit.Animator.Driver.Speed = 1;
        if (Thanks is { } thanks)
            await GiveThanks(unit, thanks);
        if (!unit.IsExist)
            return;
        unit.State.Attributes.TryRemove(Invulnerable);
        unit.State.Attributes.TryApply(Dying);
        unit.DeathHandler.RequestDeath(waitForSkillComplete: false);
    }

    private async Task GiveThanks(IUnit unit, LocalizationId thanks)
    {
        var speaker = unit.Body.Transform;
        speaker.Find<UnitInteractionController>(In.Children)?.SetInteractionState(false); // nobody needs to be asked any more
        unit.Animator.SetTrigger(ThanksAnimation);
        await Scenes.Services.Get<IUiHintService>().SayAsync(speaker, thanks, speaker.Gone);
        // Nobody has struck them: they go as they stand, and don't fall.
        if (unit.IsExist)
            unit.Animator.Driver.Speed = 0;
    }
}
