namespace Korrin.Common.Metagame.Configuration;

public interface ICarChaseMissionConfiguration
{
    /// The size of a chased car's collider. Setting it changes the configuration until the game ends.
    float DefaultCarTargetColliderSize { get; set; }

    /// Setting it changes the configuration until the game ends.
    float MissionCarSearchDistance { get; set; }
    float GetWebHandleSizeForCharacter(UnitId unitId);
}

public sealed class CarChaseMissionConfiguration(IGameConfigProvider gameConfigProvider)
    : ConfigurationFacade(gameConfigProvider),
        ICarChaseMissionConfiguration
{
    private CarChaseMissionConfig Chase => Config.CarChaseMissionConfig;

    public float DefaultCarTargetColliderSize
    {
        get => Chase.DefaultCarColliderSize;
        set => Chase.DefaultCarColliderSize = value;
    }
    public float MissionCarSearchDistance
    {
        get => Chase.MissionCarSearchDistance;
        set => Chase.MissionCarSearchDistance = value;
    }

    public float GetWebHandleSizeForCharacter(UnitId unitId) =>
        Chase.OverrideWebHandleSizeForCharacter.Find(entry => entry.CharacterId == unitId)?.Size ?? Chase.DefaultCarColliderSize;
}
