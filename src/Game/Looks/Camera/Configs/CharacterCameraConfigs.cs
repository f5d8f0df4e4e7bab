namespace Korrin.Camera;

public interface ICharacterCameraConfiguration
{
    IReadOnlyDictionary<CameraType, SingleCameraConfig> GetCameraConfigSet(CharacterId characterId);
    Vector3 GetCameraPositionOffset(CharacterId characterId);
}

public interface IDefaultCameraConfiguration
{
    IReadOnlyDictionary<CameraType, SingleCameraConfig> DefaultConfig { get; }
}

/// How the camera follows each hero. Heroes who are not listed use the default set.
public sealed class CharacterCameraConfigs : Asset, ICharacterCameraConfiguration, IDefaultCameraConfiguration
{
    public IReadOnlyList<CharacterCameraConfig> Configs { get; init; } = [];
    public required IReadOnlyDictionary<CameraType, SingleCameraConfig> DefaultCameraConfigSet { get; init; }

    IReadOnlyDictionary<CameraType, SingleCameraConfig> IDefaultCameraConfiguration.DefaultConfig => DefaultCameraConfigSet;

    public IReadOnlyDictionary<CameraType, SingleCameraConfig> GetCameraConfigSet(CharacterId characterId) =>
        Find(characterId)?.CameraConfigSet ?? DefaultCameraConfigSet;

    public Vector3 GetCameraPositionOffset(CharacterId characterId) => Find(characterId)?.CameraPositionOffset ?? Vector3.Zero;

    private CharacterCameraConfig? Find(CharacterId id) => Configs.FirstOrDefault(config => config.CharacterId == id);
}

public sealed record CharacterCameraConfig
{
    public required CharacterId CharacterId { get; init; }

    /// The camera's place from the hero's feet: to the right, up and ahead.
    public Vector3 CameraPositionOffset { get; init; }

    /// The default set when left out.
    public IReadOnlyDictionary<CameraType, SingleCameraConfig>? CameraConfigSet { get; init; }
}
