namespace Korrin.Cheats;

/// How easily threads find a car that has to be stopped. A new size holds from the next car on.
public sealed class CarChaseCheatOptions(ICarChaseMissionConfiguration configuration) : ICheatOptions
{
    [CheatOption(CheatCategory.CarChase, "Car Search Distance", Min = 10, Max = 120, Step = 5)]
    public float SearchDistance
    {
        get => configuration.MissionCarSearchDistance;
        set => configuration.MissionCarSearchDistance = value;
    }

    [CheatOption(CheatCategory.CarChase, "Car Target Size", 1, Min = 1, Max = 12)]
    public float TargetSize
    {
        get => configuration.DefaultCarTargetColliderSize;
        set => configuration.DefaultCarTargetColliderSize = value;
    }
}
