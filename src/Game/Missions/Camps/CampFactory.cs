namespace Korrin.Missions;

/// Creates camps: the fight, the scenery around it and the mark.
public sealed class CampFactory(
    IMissionWrapperFactory missions,
    ICampMissionConfiguration settings,
    ICampMissionProgressService progress,
    IConditionFactory conditions,
    IAssetDatabase assetDatabase,
    IGameObjectFactory gameObjectFactory,
    ISignalObserver signals
)
{
    /// Creates a camp. Returns null when the player is so near that the camp would appear in front of them.
    public Camp? CreateOutOfSight(CampMissionSceneSet set, CampMissionDatabaseEntity entity, Vector3? playerPosition)
    {
        var mission = missions.CreateMission(GameplayActivityType.Camp, entity.Config);
        var place =
            mission.Position
            ?? throw new ConfigurationException($"The camp {entity.Config.Path} has no place: its first stage names no position.");
        var distances = settings.GetCampDistanceSettings(set.CampSetId!);
        if (playerPosition is { } player && Vector3.DistanceSquared(place.Position, player) < distances.AppearanceDistance.Sqr())
            return null;

        var sign = new CampPointOfInterest(
            new PointOfInterestStaticPositionProvider(place.Position),
            entity.ShowIndicator,
            entity.Indicator
        );
        var unlock = conditions.Create(set.UnlockCondition);
        var camp = new Camp(set, entity.Index, mission, place, MakeScenery(entity, place), unlock, sign, distances, progress);
        var info = new MissionInfo(MissionFamily.Camp, entity.Config);
        camp.OnStatusChanged += (changed, seconds) =>
            signals.Fire(new CampAnalyticSignal(changed.Status, (int)(seconds * 1000), info, changed.CampSetId));
        return camp;
    }

    /// Creates the scenery, which is hidden until the camp is shown.
    private SceneObject? MakeScenery(CampMissionDatabaseEntity entity, PositionConfig place)
    {
        if (entity.EnvironmentAssetId is not { } id)
            return null;
        var scenery = gameObjectFactory.Instantiate(assetDatabase.GetGameObject(id), place.Position, place.Rotation);
        Settle(scenery);
        scenery.IsActive = false;
        return scenery;
    }

    /// Adapts the scenery to uneven ground: each object keeps its height above the ground, and each collider moves with the nearest visible
    /// object.
    private static void Settle(SceneObject scenery)
    {
        const float above = 4;
        const float below = 8;
        var middle = scenery.Transform.Position;
        var seen = scenery.FindAll<Figure>(In.AllChildren).ConvertAll(figure => figure.Transform);
        var rises = seen.ConvertAll(thing => Ground.At(thing.Position with { Y = middle.Y }, above, below).Y - middle.Y);
        var places = seen.Select((thing, i) => (thing, thing.Position + Vector3.Up * rises[i])).ToList();
        foreach (var solid in scenery.FindAll<Collider>(In.AllChildren).Select(body => body.Transform).Except(seen))
        {
            var nearest = seen.IndexOf(seen.MinBy(thing => Vector3.DistanceSquared(thing.Position, solid.Position))!);
            places.Add((solid, solid.Position + Vector3.Up * (nearest < 0 ? 0 : rises[nearest])));
        }
        foreach (var (thing, place) in places)
            thing.Position = place;
    }
}
