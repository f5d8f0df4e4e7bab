namespace Korrin.Missions;

/// Plays an animation once on a quest giver in the city, when its object becomes active in a cutscene.
public sealed class QuestGiverActor : SceneComponent
{
    private IQuestGiverProvider? _questGivers;

    public required QuestGiverId QuestGiverId { get; init; }
    public required AnimatorTriggerInfo Animation { get; init; }

    public void Construct(IQuestGiverProvider questGivers) => _questGivers = questGivers;

    /// The quest giver's body; null while they are not in the city.
    public Transform? Person => _questGivers?.QuestGiverSet.FirstOrDefault(known => known.Id == QuestGiverId)?.Transform;

    protected override void OnEnabled() => Person?.Find<Animator>(In.Children)?.Fire(Animation.ParameterName, Animation.ParameterValue);
}
