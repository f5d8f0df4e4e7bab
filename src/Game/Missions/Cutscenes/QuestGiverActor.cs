namespace Korrin.Missions;

/// Lets somebody who really stands there act once, when its object becomes active in a cutscene.
public sealed class QuestGiverActor : SceneComponent
{
    private IQuestGiverProvider? _questGivers;

    public required QuestGiverId QuestGiverId { get; init; }
    public required AnimatorTriggerInfo Animation { get; init; }

    public void Construct(IQuestGiverProvider questGivers) => _questGivers = questGivers;

    /// The body of who acts; none while they aren't in the city.
    public Transform? Person => _questGivers?.QuestGiverSet.FirstOrDefault(known => known.Id == QuestGiverId)?.Transform;

    protected override void OnEnabled() => Person?.Find<Animator>(In.Children)?.Fire(Animation.ParameterName, Animation.ParameterValue);
}
