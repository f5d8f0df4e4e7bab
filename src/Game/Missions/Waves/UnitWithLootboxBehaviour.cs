using Korrin.Units.CoreUnit.Interaction;
using Korrin.World;
using static Korrin.Units.CoreUnit.UnitAttributesUtility;

namespace Korrin.Missions;

/// Keeps a unit under a crust of salt, beside a box that cannot be opened, until water frees them.
public sealed record UnitWithLootboxBehaviour : ISpawnBehaviour
{
    /// The id of a box that does not belong to the scene, and whose state is not saved.
    private const int NoId = -1;

    public required SceneId SceneId { get; init; }
    public required SceneObject LootBox { get; init; }

    /// The position of the box relative to the unit's feet.
    public Vector3 LootBoxPosition { get; init; } = new(0, 0, 0.9f);

    /// Cash in the box.
    public int Reward { get; init; }

    /// The unit's line and animation after it is free, before it leaves.
    public LocalizationId? Thanks { get; init; }
    public AnimatorTriggerInfo? ThanksAnimation { get; init; }

    public void Apply(IUnit unit)
    {
        unit.Animator.Driver.ApplyRootMotion = false;
        unit.Animator.Driver.Speed = 0;
        unit.Movement.StopMove();
        unit.Input.Hold(this, InputHold.Controls);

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
        unit.State.Attributes.Strip([Invulnerable]);
        unit.State.Attributes.TryApply(Dying);
        unit.DeathHandler.RequestDeath(waitForSkillComplete: false);
    }

    private async Task GiveThanks(IUnit unit, LocalizationId thanks)
    {
        var speaker = unit.Body.Transform;
        speaker.Find<UnitInteractionController>(In.Children)?.SetInteractionState(false); // the unit no longer offers a talk
        unit.Animator.SetTrigger(ThanksAnimation);
        await Scenes.Services.Get<IUiHintService>().SayAsync(speaker, thanks, speaker.Gone);
        // The unit was not attacked: it disappears as it stands, without the animation for falling.
        if (unit.IsExist)
            unit.Animator.Driver.Speed = 0;
    }
}
