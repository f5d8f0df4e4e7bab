/*
 * Pairs a stat's name with a calculation that turns one value into another.
 */
namespace Korrin.Units.CoreUnit;

public interface IStatOperationModel
{
    string StatName { get; }
    float DoOperation(float innerValue);
}
