namespace Korrin.Common.Metagame.Configuration.Data.Progressions;

/// How a hero stands for the camera.
public sealed class CharacterStandVisualConfig
{
    public CharacterId CharacterId { get; set; } = null!;
    public Vector3 PlayerOffset { get; set; }
    public Quaternion PlayerRotation { get; set; }
    public float CameraFOV { get; set; }
}
