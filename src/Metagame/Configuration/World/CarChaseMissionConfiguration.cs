namespace Korrin.Common.Metagame.Configuration;

public interface ICarChaseMissionConfiguration
{
    /// Setting it changes the configuration of this run, as does the next.
    float DefaultCarTargetColliderSize { get; set; }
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
