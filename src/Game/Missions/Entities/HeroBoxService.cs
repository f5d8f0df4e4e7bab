namespace Korrin.World;

/// Knows where the heroes are who sit in a box somewhere.
public interface IHeroBoxService
{
    bool IsCharacterAvailableInHeroBox(CharacterId characterId);
    HeroLootBox? FindHeroBox(CharacterId characterId);

    /// Marks the way to a hero's box, also after the game was left and begun again.
    void ShowWay(CharacterId hero);
}

/// Puts each box into its city, drops one after a won fight, and takes it away when its hero is out.
public sealed class HeroBoxService(
    IPlayerProvider playerProvider,
    ISignalObservable signalObservable,
    ICampaignLevelProvider campaignLevelProvider,
    ICharacterProvider characterProvider,
    IHeroBoxConfiguration configuration,
    ICameraManager cameraManager,
    IGameStateStorage storage
) : IHeroBoxService, INeedInitialize, IDisposable
{
    /// Room for a box, and the metres from its middle within which nobody should stand; degrees from straight ahead that are tried: it comes
    /// down in the picture, but beside the way.
    private static readonly GroundSpots Spots = new() { Radius = 1.3f, Layers = Layers.Of("stage", "Environment", "EnvironmentDecor") };
    private const float PeopleAway = 2.5f;
    private static readonly float[] Turns = [45, -45, 65, -65, 85, -85, 0, 110, -110, 150, -150];

    /// Seconds for which a box is marked that has come down, and again when the player comes back to it.
    private const float Marked = 60;

    private readonly Dictionary<CharacterId, HeroLootBox> _spawnedLootBoxes = [];

    private LootBoxProgressState State => storage.Get().LootBoxProgressState;
    private Dictionary<CharacterId, Vector3> Dropped => State.HeroBoxes;

    public void Initialize()
    {
        signalObservable.Subscribe<SceneLoadedSignal>(PrePlace);
        signalObservable.Subscribe<CampaignMissionCompleteStartSignal>(Drop);
        signalObservable.Subscribe<CharacterObtainedSignal>(TakeAway);
    }

    public void Dispose()
    {
        signalObservable.Unsubscribe<SceneLoadedSignal>(PrePlace);
        signalObservable.Unsubscribe<CampaignMissionCompleteStartSignal>(Drop);
        signalObservable.Unsubscribe<CharacterObtainedSignal>(TakeAway);
    }

    public bool IsCharacterAvailableInHeroBox(CharacterId characterId) =>
        configuration.GetAllInfo().Any(info => info.CharacterId == characterId);

    public HeroLootBox? FindHeroBox(CharacterId characterId) => _spawnedLootBoxes.GetValueOrDefault(characterId);

    public void ShowWay(CharacterId hero)
    {
        State.MarkedHero = hero;
        storage.Save();
        FindHeroBox(hero)?.EnableHighlight();
    }

    /// Puts boxes into a scene that was loaded; one that has come down in a fight stands where it did. Rooms beside the city take none of the city's away.
    private void PrePlace(SceneLoadedSignal signal)
    {
        if (signal.IsAdditive)
            return;
        foreach (var info in configuration.GetAllInfo())
        {
            Forget(info.CharacterId);
            if (!info.ThrowablePrePlaceScene.Contains(new(signal.SceneName)) || characterProvider.Get(info.CharacterId).IsObtained)
                continue;
            if (PoolsManager.Instance?.RetrieveElement<Throwable>(info.ThrowableKeyId) is not { } thing)
                continue;
            var isDropped = Dropped.TryGetValue(info.CharacterId, out var place);
            thing.Transform.Position = isDropped ? place : info.ThrowablePrePlacePosition;
            thing.Find<TweenableRotator>()?.StartIdleAnim();
            Remember(info.CharacterId, thing, isDropped);
            if (State.MarkedHero == info.CharacterId)
                FindHeroBox(info.CharacterId)?.EnableHighlight();
        }
    }

    private void Drop(CampaignMissionCompleteStartSignal signal)
    {
        if (signal.MissionInfo.Type is not (MissionType.Fight or MissionType.DefendObject) || playerProvider.Unit is not { } player)
            return;
        var level = campaignLevelProvider.CurrentCampaignPlusSideLevel;
        if (
            configuration
                .GetAllInfo()
                .FirstOrDefault(info =>
                    info.CampaignPlusSideLevelRequired <= level
                    && !info.ExcludeMissionNames.Any(name => name.ToString() == signal.MissionInfo.Name)
                    && !characterProvider.Get(info.CharacterId).IsObtained
                )
            is not { } dropped
        )
            return;
        Forget(dropped.CharacterId);
        // The lens may still be on its way to a hero who was just set down: his own camera knows what it will show.
        var ahead = Vector3.Forward.Turned(cameraManager.PlayerCamera!.AxisRotations.X);
        if (
            SpawnLootManager.SpawnThrowable<Throwable>(
                dropped.ThrowableKeyId,
                FindRoom(player.Body.Position, ahead * dropped.PlayerForwardOffset),
                player.Body.Transform.Rotation
            )
            is not { } thing
        )
            return;
        Dropped[dropped.CharacterId] = thing.Transform.Position;
        storage.Save();
        Remember(dropped.CharacterId, thing, isMarked: true);
        Analytics.HeroBoxDropped();
    }

    /// A place so far from the player where the box comes down on nobody.
    private static Vector3 FindRoom(Vector3 player, Vector3 ahead)
    {
        var people = Scenes.FindAll<Figure>();
        foreach (var turn in Turns)
            if (
                Spots.TryFind(player + ahead.Turned(turn), out var free)
                && people.TrueForAll(somebody => Vector3.Distance(somebody.Transform.Position, free) > PeopleAway)
            )
                return free;
        return player + ahead;
    }

    private void TakeAway(CharacterObtainedSignal signal)
    {
        if (Dropped.Remove(signal.CharacterId))
            storage.Save();
        if (_spawnedLootBoxes.Remove(signal.CharacterId, out var box) && IsStanding(box))
            box.SceneObject.Destroy();
    }

    private void Remember(CharacterId hero, Throwable thing, bool isMarked)
    {
        if (thing.Find<HeroLootBox>() is not { } box)
            return;
        _spawnedLootBoxes[hero] = box;
        if (isMarked)
            box.EnableHighlight(Marked);
    }

    private void Forget(CharacterId hero)
    {
        if (_spawnedLootBoxes.Remove(hero, out var box) && IsStanding(box))
            box.Throwable.Release();
    }

    private static bool IsStanding(HeroLootBox box) => box.IsAlive && box.SceneObject.IsActive;
}
