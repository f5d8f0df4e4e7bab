using Engine.UI;
using Korrin.Missions;
using Korrin.UI;

namespace Korrin.Playthroughs.Pairs;

/// Describes how hero, squad and city look and sound to the player, line by line. After a restart from the same saved game the result must
/// be the same.
internal static class Portrait
{
    /// Seconds after which music and sounds are those of the place, and not of a fight that is over.
    private const float Arrival = 7;

    /// These windows of missions are empty until needed, so they are ignored, visible or not.
    private static readonly string[] OfMissions = ["DefendPopup", "TimerPopup", "DeliveryProgressPopup", "ArenaProgressPopup"];

    /// States that end with the next step.
    private static readonly UnitAttribute[] Passing = [UnitAttributesUtility.Crouch, UnitAttributesUtility.BackflipStarted];

    /// Describes the game at noon. The clock continues from there.
    public static IReadOnlyList<string> Of(Evening evening)
    {
        evening.Get<ISignalBus>().Fire(new SetAndStopTimeSignal(default(DateTime).AddHours(12)));
        evening.Get<ISignalBus>().Fire(new ContinueTimeSignal());
        var lasting = evening.Hero.State.Attributes.Attributes.ToArray();
        evening.Wait(Arrival);
        if (!evening.IsInStreet) // thanks may come late, and while they are read no time passes
        {
            evening.ComeToRest();
            evening.Wait(Arrival);
        }
        var hero = evening.Hero;
        var squad = evening.Squad;
        var air = Graphics.Air;
        return
        [
            $"hero: {squad.SelectedMember.CharacterId} as {hero.Stats.Preset.Id}",
            $"squad: {Join(squad.Members.Select(member => member.CharacterId))}",
            $"stands: {(hero.State.IsOnGround ? "on the ground" : "nowhere")}, {(hero.State.Mount is null ? "on foot" : "riding")}",
            $"attributes: {Join(hero.State.Attributes.Attributes.Intersect(lasting).Except(Passing))}",
            $"friends: {Join(evening.Get<ICompanionsManager>().Companions.Select(friend => $"{friend.Stats.Preset.Id}").Where(IsLasting))}",
            $"music: {evening.Get<IMusicDirector>().Current}",
            $"sound: {evening.Get<ISnapshotDirector>().Current}",
            $"light: {(air.Room is null ? "the hour's" : "a room's")}, {(air.Vessel is null ? "moored" : "at sea")}",
            $"marks: {Join(evening.Get<IPointsOfInterestStorage>().GetAll().OfType<MissionPointOfInterest>().Where(IsOwn).Select(mark => $"{mark.IndicatorType}{mark.PositionProvider.Position:0}").Order())}",
            $"busy with: {Join(Enum.GetValues<GameplayActivityType>().Where(activity => activity != GameplayActivityType.Encounter && IsRunning(evening, activity)))}",
            $"windows: {Join(Scenes.FindAll<IWindowView>().OfType<SceneComponent>().Where(IsSeen).Select(window => window.SceneObject.Name).Except(OfMissions).Order())}",
        ];
    }

    public static IEnumerable<string> Compare(IReadOnlyList<string> now, IReadOnlyList<string> anew) =>
        now.Zip(anew).Where(pair => pair.First != pair.Second).Select(pair => $"{pair.First}\n    but after a new start {pair.Second}");

    private static bool IsSeen(SceneComponent window) =>
        window.SceneObject.IsActiveInScene && window.FindAll<UiGroup>(In.Parents).All(group => group.Alpha > 0);

    /// Whether the friend stays. Neighbours help only for a while.
    private static bool IsLasting(string friend) => !friend.StartsWith("Neighbour");

    /// Whether the mark belongs to the story or a job. Others come and go by themselves.
    private static bool IsOwn(MissionPointOfInterest mark) =>
        mark.IndicatorType is IndicatorType.ReachPoint or IndicatorType.Delivery or IndicatorType.SideMission or IndicatorType.BossFight;

    private static bool IsRunning(Evening evening, GameplayActivityType activity) =>
        evening.Get<IGameplayActivityProvider>().GetIsRunningState(activity).CurrentValue;

    private static string Join<T>(IEnumerable<T> all) => string.Join(' ', all);
}
