namespace Korrin.Session;

public sealed class DevelopmentSettings : IDevelopmentSettings
{
    private const string UnitSpeedKey = "UnitSpeed", CameraSensitivityKey = "CameraSensitivity";
    private const float UsualSpeed = 0.25f, UsualSensitivity = 1.2f;

    private float? _speed, _sensitivity;

    public float UnitsSpeed
    {
        get => _speed ??= Preferences.Secret.Get(UnitSpeedKey, UsualSpeed);
        set => Keep(UnitSpeedKey, ref _speed, value);
    }

    public float CameraSensitivity
    {
        get => _sensitivity ??= Preferences.Secret.Get(CameraSensitivityKey, UsualSensitivity);
        set => Keep(CameraSensitivityKey, ref _sensitivity, value);
    }

    private static void Keep(string key, ref float? known, float value)
    {
        if (known == value) return;
        known = value;
        Preferences.Secret.Set(key, value);
    }
}
