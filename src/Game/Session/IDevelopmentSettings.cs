namespace Korrin.Session;

/// Numbers for trying things out, that hold for the whole game.
public interface IDevelopmentSettings
{
    /// By how much all units are faster than their own settings say: 0.25 is a quarter.
    float UnitsSpeed { get; }
}
