namespace Korrin.Units.CoreUnit.Skills;

/// Shows what is interesting around the hero.
public sealed class HeroSenseSkillModel : ActiveSkillModel
{
    /// The animation where the hero's skills are presented. In the game the hero goes on with what he is doing.
    public AnimatorTriggerInfo ShownAnimation { get; init; } = new("HeroSense");

    public override SkillManner Manner => SkillManner.OnTheSpot;

    public override IActiveSkill CreateSkill(IUnit unit, Container container) =>
        new HeroSenseSkill(
            unit,
            this,
            container.Get<IConfigProviderService>(),
            container.Get<ICameraManager>(),
            container.Get<ISignalObserver>()
        );
}

public sealed class HeroSenseSkill(
    IUnit unit,
    HeroSenseSkillModel model,
    IConfigProviderService configs,
    ICameraManager cameraManager,
    ISignalObserver signalObserver
) : AbstractActiveSkill<HeroSenseSkillModel>(unit, model, configs)
{
    private const string HeroSenseTriggeredSoundKey = "heroSenseTriggered";

    protected override bool KeepsToWall => true;

    protected override Routine SkillSequence()
    {
        Unit.Body.Transform.Find<HeroSenseDetector>(In.AllChildren)?.HighlightObjectsOfInterest(cameraManager.MainCamera);
        GlobalAudioPlayer.PlaySFX(HeroSenseTriggeredSoundKey);
        signalObserver.Fire(new HeroSenseActivatedSignal());
        yield break;
    }
}
