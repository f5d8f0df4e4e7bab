namespace Korrin.Session;

public sealed class DevelopmentSettings : IDevelopmentSettings
{
    private readonly FloatStorageData _speed = new("UnitSpeed", defaultValue: 0.25f), _sensitivity = new("CameraSensitivity", defaultValue: 1.2f);

    public float UnitsSpeed { get => _speed.Value; set => _speed.Value = value; }
    public float CameraSensitivity { get => _sensitivity.Value; set => _sensitivity.Value = value; }
}
