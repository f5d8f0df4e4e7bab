namespace Korrin.Session;

public sealed class DevelopmentSettings : IDevelopmentSettings
{
    private const string UnitSpeedKey = "UnitSpeed", CameraSensitivityKey = "CameraSensitivity";
    private const float UsualSpeed = 0.25f, UsualSensitivity = 1.2f;

    private float? _sensitivity;

    /// The game is tuned for one speed; what a player sets is only kept.
    public float UnitsSpeed
    {
        get => UsualSpeed;
        set => Preferences.Secret.Set(UnitSpeedKey, value);
    }

    public float CameraSensitivity
    {
        get => _sensitivity ??= Preferences.Secret.Get(CameraSensitivityKey, UsualSensitivity);
        set => Preferences.Secret.Set(CameraSensitivityKey, (_sensitivity = value).Value);
    }
}
