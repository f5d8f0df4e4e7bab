/*
 * Applies one fixed operation and value to whatever number comes in, without keeping state.
 */
namespace Korrin.Units.CoreUnit;

public sealed class StatOperationModel(string statName, float statValue, StatOperation statOperation) : IStatOperationModel
{
    public StatOperation Operation => statOperation;
    public string StatName => statName;

    /// <summary>
    /// With statValue 3 and an incoming 10, the results are 13, 7 and 30. An undefined operation
    /// returns 10 unchanged.
    /// </summary>
    public float DoOperation(float innerValue) =>
        statOperation switch
        {
            StatOperation.Plus => statValue + innerValue,
            StatOperation.Minus => innerValue - statValue,
            StatOperation.Multiplie => statValue * innerValue,
            _ => innerValue,
        };
}
