namespace Korrin.World;

/// Switches off the life in the streets while the player is in a hall below the city.
public sealed class OutdoorEnvironmentRoot : SceneComponent
{
    private IPlayerProvider? _playerProvider;

    public required IReadOnlyList<SceneObject> OutdoorObjects { get; init; }

    public void Construct(IPlayerProvider? playerProvider = null) => _playerProvider = playerProvider;

    protected override void OnFrame()
    {
        if (_playerProvider?.Unit is not { IsExist: true } player)
            return;
        var isOutdoors = Places.RoomAt(player.Body.Position) is null;
        for (var i = 0; i < OutdoorObjects.Count; i++)
            if (OutdoorObjects[i].IsActive != isOutdoors)
                OutdoorObjects[i].IsActive = isOutdoors;
    }
}
