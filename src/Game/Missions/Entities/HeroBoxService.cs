namespace Korrin.World;

/// Knows the places of the boxes with heroes inside.
public interface IHeroBoxService
{
    bool IsCharacterAvailableInHeroBox(CharacterId characterId);
    HeroLootBox? FindHeroBox(CharacterId characterId);

    /// Marks the way to a hero's box, also after the game was left and begun again.
    void ShowWay(CharacterId hero);
}

/// Places each box in its scene, drops one after a fight that was won, and removes it when its hero is free.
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
    /// The free room for a box, and the metres around it within which no character may stand. The turns are degrees from straight ahead, in
    /// the order in which they are tried.
    private static readonly GroundSpots Spots = new() { Radius = 1.3f, Layers = Layers.Of("stage", "Environment", "EnvironmentDecor") };
    private const float PeopleAway = 2.5f;
    private static readonly float[] Turns = [0, 45, -45, 65, -65, 85, -85, 110, -110, 150, -150];

    /// Seconds for which a dropped box is marked.
    private const float Marked = 60;

    private readonly Dictionary<CharacterId, HeroLootBox> _spawnedLootBoxes = [];

    private LootBoxProgressState State => storage.Get().LootBoxProgressState;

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

    /// Places the boxes of a loaded scene. Scenes that are loaded additionally, such as rooms, do not change the city's boxes.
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
            thing.Transform.Position = info.ThrowablePrePlacePosition;
            thing.Find<TweenableRotator>()?.StartIdleAnim();
            Remember(info.CharacterId, thing);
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
        // The picture may still be moving to a hero who was just placed here. The player's own camera already has its final direction.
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
        Remember(dropped.CharacterId, thing)?.EnableHighlight(Marked);
        Analytics.HeroBoxDropped();
    }

    /// A place for the box at this distance from the player where it hits no character.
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
        if (_spawnedLootBoxes.Remove(signal.CharacterId, out var box) && IsStanding(box))
            box.SceneObject.Destroy();
    }

    private HeroLootBox? Remember(CharacterId hero, Throwable thing)
    {
        if (thing.Find<HeroLootBox>() is { } box)
            _spawnedLootBoxes[hero] = box;
        return FindHeroBox(hero);
    }

    private void Forget(CharacterId hero)
    {
        if (_spawnedLootBoxes.Remove(hero, out var box) && IsStanding(box))
            box.Throwable.Release();
    }

    private static bool IsStanding(HeroLootBox box) => box.IsAlive && box.SceneObject.IsActive;
}
