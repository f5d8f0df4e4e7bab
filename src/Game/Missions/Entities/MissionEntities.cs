using System.Diagnostics.CodeAnalysis;

namespace Korrin.Missions;

/// An object or character that a mission has placed in the world.
public sealed class MissionEntityId(string? value = "") : StringEntityId<MissionEntityId>(value);

public interface IMissionEntityConfig
{
    MissionEntityId Id { get; }
}

public interface IMissionEntity
{
    MissionEntityId Id { get; }
    SceneObject Entity { get; }
}

public interface IMissionEntityProvider
{
    IReadOnlyCollection<IMissionEntity> Entities { get; }
    bool TryGet(MissionEntityId id, [NotNullWhen(true)] out IMissionEntity? entity);
}

public interface IMissionEntityStorage
{
    /// Adds an entity. Its id must be unique.
    void Add(IMissionEntity entity);
    void Remove(MissionEntityId entityId);
}

/// The entities of a mission, for its stages.
public sealed class MissionEntityStorage : IMissionEntityStorage, IMissionEntityProvider
{
    private readonly Dictionary<MissionEntityId, IMissionEntity> _entitySet = [];

    public IReadOnlyCollection<IMissionEntity> Entities => _entitySet.Values;

    public void Add(IMissionEntity entity) => _entitySet.Add(entity.Id, entity);

    public void Remove(MissionEntityId entityId) => _entitySet.Remove(entityId);

    public bool TryGet(MissionEntityId id, [NotNullWhen(true)] out IMissionEntity? entity) => _entitySet.TryGetValue(id, out entity);
}

public interface IMissionEntityFactory
{
    Task<IMissionEntity> SpawnAsync(IMissionEntityConfig entity, IPositionSetProvider positions, CancellationToken cancellationToken);
    Task DestroyAsync(IMissionEntity entity, CancellationToken cancellationToken);

    /// Removes an entity that is no longer needed. Characters stay until the player does not see them, so that nobody vanishes from the
    /// picture.
    Task DismissAsync(IMissionEntity entity, CancellationToken cancellationToken);
}

public sealed class GameObjectAssetIdSerializableRandomizer : SerializableValuesSplitter<GameObjectAssetId>;

public sealed class PositionIdSerializableRandomizer : SerializableValuesSplitter<PositionId>;

/// A copy of a template at a position of the mission.
public sealed record GameObjectMissionEntityConfig : IMissionEntityConfig
{
    public required MissionEntityId Id { get; init; }
    public required GameObjectAssetId AssetId { get; init; }
    public required PositionId PositionId { get; init; }

    /// Whether the object stays after the mission until the player does not see it, as characters always do.
    public bool LeavesUnseen { get; init; }

    /// Chosen at random each time the mission is played, instead of the single template or position.
    public GameObjectAssetIdSerializableRandomizer? AnyAsset { get; init; }
    public PositionIdSerializableRandomizer? AnyPosition { get; init; }
}

public sealed record GameObjectMissionEntity(MissionEntityId Id, SceneObject Entity) : IMissionEntity
{
    public bool LeavesUnseen { get; init; }
}

public sealed class MissionEntityFactory(IAssetDatabase assetDatabase, IGameObjectFactory gameObjectFactory, IPlayerProvider playerProvider)
    : IMissionEntityFactory
{
    private static readonly GameObjectAssetId Zidavo = new("Missions/People/Zidavo");

    public async Task<IMissionEntity> SpawnAsync(
        IMissionEntityConfig entity,
        IPositionSetProvider positions,
        CancellationToken cancellationToken
    )
    {
        if (entity is not GameObjectMissionEntityConfig config)
            throw new NotImplementedException($"Not implemented factory for entity of type({entity.GetType().Name})");
        var at = positions.Get(config.AnyPosition?.GetRandomValue() ?? config.PositionId);
        var template = assetDatabase.GetGameObject(config.AnyAsset?.GetRandomValue() ?? config.AssetId);
        if (WhoeverElse.IsHero(template))
            return new GameObjectMissionEntity(config.Id, MakeFriend(template, at));
        var made = gameObjectFactory.Instantiate(template, at.Position, at.Rotation);
        made.IsActive = true;
        return new GameObjectMissionEntity(config.Id, made) { LeavesUnseen = config.LeavesUnseen };
    }

    private SceneObject MakeFriend(SceneObject template, PositionConfig at)
    {
        var made = new SceneObject(template.Name);
        made.Transform.Apply(at);
        made.Add(new WhoeverElse(playerProvider, gameObjectFactory, template, assetDatabase.GetGameObject(Zidavo)));
        return made;
    }

    public async Task DestroyAsync(IMissionEntity entity, CancellationToken cancellationToken)
    {
        if (entity.Entity.IsAlive)
            gameObjectFactory.Destroy(entity.Entity);
    }

    public Task DismissAsync(IMissionEntity entity, CancellationToken cancellationToken)
    {
        // Barrels and the like stay as long as characters do, because something may lie on them.
        if (
            !entity.Entity.IsAlive
            || entity is not GameObjectMissionEntity { LeavesUnseen: true }
                && entity.Entity.Find<Animator>(In.Children) is null
                && entity.Entity.Find<ThrowableEnvironment>() is null
        )
            return DestroyAsync(entity, cancellationToken);
        entity.Entity.Add(new LeavesUnseen());
        return Task.CompletedTask;
    }
}
