namespace Korrin.Session;

public sealed class DevelopmentSettings : IDevelopmentSettings
{
    /// The least sensitivity: at 0 the player could not look round.
    public const float SlowestLook = 0.2f;

    private readonly FloatStorageData _speed = new("UnitSpeed", defaultValue: 0.25f);
    private readonly FloatStorageData _sensitivity = new("CameraSensitivity", defaultValue: 1.2f);

    public float UnitsSpeed
    {
        get => _speed.Value;
        set => _speed.Value = value;
    }
    public float CameraSensitivity
    {
        get => MathF.Max(_sensitivity.Value, SlowestLook);
        set => _sensitivity.Value = value;
    }
}
