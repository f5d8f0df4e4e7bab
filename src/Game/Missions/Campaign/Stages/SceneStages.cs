namespace Korrin.Missions.Campaign;

/// A cutscene, with the hero where it wants them.
public sealed record TimelineCutsceneStage : BaseStage
{
    public required GameObjectAssetId CutsceneId { get; init; }
    public PositionId PositionId { get; init; } = new();

    /// The place of the player; without one they stay wherever they are.
    public SpawnPointId? PlayerPoint { get; init; }

    protected override IEnumerable<IPhaseConfig> GetPhasesInternal()
    {
        yield return new MissionActionPhaseConfig(new RestoreSquadHealthMissionActionConfig());
        yield return new MissionActionPhaseConfig(new DropPlayerFromVehicleMissionActionConfig());
        if (PlayerPoint is { } point)
            yield return new SetPlayerPositionAndRotationAfterCutsceneStartPhaseConfig(point);
        yield return new MissionStagePhaseConfig(new PlayCutsceneConfig { CutsceneId = CutsceneId, PositionId = PositionId });
    }
}

/// An animation of the hero that is only seen.
public sealed record AnimationCinematicStage : BaseStage
{
    private static readonly UnitAttribute[] Cinematic = [UnitAttributesUtility.CinematicPlaying];

    public required AnimatorTriggerInfo CinematicAnimation { get; init; }

    protected override IReadOnlyList<UnitAttribute> GetAttributesToAddOnStartStage() => Cinematic;

    protected override IReadOnlyList<UnitAttribute> GetAttributesToRemoveOnFinishStage() => Cinematic;

    protected override IEnumerable<IPhaseConfig> GetPhasesInternal()
    {
        yield return new MissionActionPhaseConfig(new DropPlayerFromVehicleMissionActionConfig());
        yield return new PlayerPlayCinematicAnimationPhaseConfig(CinematicAnimation, IsCinematicStateOnExit: true);
    }
}

public sealed record FadeScreenSwitchStage(bool IsShow, float ShowFadeScreenDuration = 0.8f) : SinglePhaseStage
{
    protected override IPhaseConfig Phase =>
        new MissionActionPhaseConfig(new SetActiveFadeScreenMissionActionConfig { Show = IsShow, Duration = ShowFadeScreenDuration });
}

public sealed record SetBattleUIStage(bool IsBattleUIEnabled) : SinglePhaseStage
{
    protected override IPhaseConfig Phase =>
        new MissionActionPhaseConfig(new SetActiveMissionScreensMissionActionConfig { Show = IsBattleUIEnabled });
}

public sealed record AcceptDialogStage(AcceptDialogPhaseConfig Dialog) : SinglePhaseStage
{
    protected override IPhaseConfig Phase => Dialog;
}

public sealed record DialogStage(DialogWithEnemyPhaseConfig DialogWithEnemy) : SinglePhaseStage
{
    protected override IPhaseConfig Phase => DialogWithEnemy;
}

public sealed record InteractUnitStage(InteractUnitPhaseConfig InteractUnit) : SinglePhaseStage
{
    protected override IPhaseConfig Phase => InteractUnit;
}

public sealed record InteractionStage(InteractionPhaseConfig Interaction) : SinglePhaseStage
{
    protected override IPhaseConfig Phase => Interaction;
}

public sealed record UnitAnimationStage(UnitAnimationPhaseConfig UnitAnimation) : SinglePhaseStage
{
    protected override IPhaseConfig Phase => UnitAnimation;
}

public sealed record MoveAndTurnPlayerStage(MoveAndTurnPlayerPhaseConfig Start) : SinglePhaseStage
{
    protected override IPhaseConfig Phase => Start;
}

public sealed record WebIntroTutorialStage(WebIntroTutorialConfig WebIntroTutorial) : SinglePhaseStage
{
    protected override IPhaseConfig Phase => new WebIntroTutorialPhaseConfig(WebIntroTutorial);
}
