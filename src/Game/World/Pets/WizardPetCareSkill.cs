using Korrin.Units.CoreUnit.Skills;

namespace Korrin.World;

public sealed class WizardPetCareSkillModel : SpellSkillModel
{
    public string CareTriggerName { get; init; } = "care";
    public string FoodSpawnTriggerName { get; init; } = "care";
    public EffectId? ImpactEffectId { get; init; }

    /// Food, of which one piece is used at a time. Without any, the pet is cared for without food.
    public IReadOnlyList<SceneObject> FoodPrefabs { get; init; } = [];
    public EffectId? FoodSpawnEffectId { get; init; }

    /// Where the food appears: an offset in world space from the tip of the wand.
    public Vector3 FoodSpawnPositionOffset { get; init; }
    public HumanBone MouthBone { get; init; } = HumanBone.Jaw;

    /// Seconds.
    public float FeedDuration { get; init; } = 0.4f;

    /// The share of the food's way for each share of the time.
    public Curve FeedCurve { get; init; } = new(new CurveKey(0, 0), new CurveKey(1, 1));

    public override SkillManner Manner => SkillManner.OnTheSpot;

    public override IActiveSkill CreateSkill(IUnit unit, Container container) => container.Make<WizardPetCareSkill>(unit, this);
}

/// Creates food and throws it to one of the player's pets.
public sealed class WizardPetCareSkill(
    IUnit unit,
    WizardPetCareSkillModel model,
    IConfigProviderService configs,
    EffectsPoolsManger effects,
    IInteractiveTargetProvider targets,
    IPetCollectionService pets
) : AbstractSpellSkill<WizardPetCareSkillModel>(unit, model, configs, effects, targets)
{
    private SceneObject? _food;
    private bool _isFeeding;

    /// In a fight the button is left to the other spells, although the pet stands beside the hero.
    public override bool IsAvailable(string family, ButtonState buttonState) =>
        base.IsAvailable(family, buttonState) && !Unit.State.InBattle.CurrentValue && CanUseOnCurrentTarget;

    protected override bool CanUseOnTarget(InteractiveTarget target) => PetOf(target) is not null;

    protected override Routine SkillSequenceInternal()
    {
        yield return Wait.Frame;
    }

    protected override void AnimatorEventsListener(string eventName)
    {
        base.AnimatorEventsListener(eventName);
        if (eventName == Data.FoodSpawnTriggerName)
            Conjure();
        if (
            eventName == Data.CareTriggerName
            && !_isFeeding
            && SelectedInteractiveTarget is { IsAlive: true } target
            && PetOf(target) is { } pet
        )
            Routines.Start(Feed(pet));
    }

    protected override void FinalizeSkill()
    {
        base.FinalizeSkill();
        if (!_isFeeding)
            Clear();
        InteractiveTargetProvider.ClearCurrentTarget();
    }

    private static PetCareTarget? PetOf(InteractiveTarget target) =>
        target.Find<PetCareTarget>(In.Parents) ?? target.Find<PetCareTarget>(In.Children);

    private void Conjure()
    {
        Clear();
        if (Data.FoodPrefabs.Count == 0)
            return;
        var place = WandTip.Position + Data.FoodSpawnPositionOffset;
        EffectsPoolsManger.ShowAt(Data.FoodSpawnEffectId, place);
        _food = Data.FoodPrefabs[Dice.Next(Data.FoodPrefabs.Count)].Copy();
        _food.Transform.Place = new(place, WandTip.Rotation);
        _food.Transform.AttachTo(WandTip);
        HapticPlayback.PlayPreset(HapticPresetType.Selection);
    }

    private Routine Feed(PetCareTarget pet)
    {
        var mouth = pet.Find<UnitBoneProviderComponent>(In.Children)?.GetBone(Data.MouthBone) ?? pet.Transform;
        if (_food is { IsAlive: true } food)
        {
            _isFeeding = true;
            food.Transform.AttachTo(null);
            yield return Wait.For(PetMeal.Fly(food, mouth, Data.FeedDuration, Data.FeedCurve));
            _isFeeding = false;
            Clear();
        }
        if (!pet.IsAlive || !pets.TryCare(pet.InstanceId))
            yield break;
        HapticPlayback.PlayPreset(HapticPresetType.Success);
        EffectsPoolsManger.ShowAt(Data.ImpactEffectId, mouth.Position);
        PetMeal.Chew(pet.Transform);
    }

    private void Clear()
    {
        _food?.Destroy();
        _food = null;
    }
}
