namespace Korrin.Session;

/// Numbers that the player sets for the whole game.
public interface IDevelopmentSettings
{
    /// By how much all units are faster than their own settings say: 0.25 is a quarter.
    float UnitsSpeed { get; set; }

    /// How far the camera turns for a movement of the mouse or stick.
    float CameraSensitivity { get; set; }
}
