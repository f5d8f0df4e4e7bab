/*
 * Changes stats by name: GetStats hands each incoming stat to Change, which finds an operation for
 * that name and lets it compute the new value. A stat without an operation keeps its value, so the
 * result has the same length and order as the input. StatOperationModel is one such operation,
 * with a fixed operand.
 */
namespace Korrin.Units.CoreUnit;

/// Calculates with stats. For each stat the first matching operation is used.
public sealed class UpdateStatsDecorator(IStatOperationModel[] operations) : IStatsDecorator
{
    private readonly IStatOperationModel[] _operations = [.. operations];

    /// The stats that it changes, with the value 0.
    public List<Stat> AllStats => [.. _operations.Select(operation => new Stat(operation.StatName, 0))];
    public string[] StatNames => Array.ConvertAll(_operations, operation => operation.StatName);

    public List<Stat> GetStats(List<Stat> incomingStats) => incomingStats.ConvertAll(Change);

    private Stat Change(Stat stat)
    {
        // Two operations on one name do not add up: with Plus 5 before Multiplie 2, 10 becomes 15,
        // not 30.
        var operation = Array.Find(_operations, operation => operation.StatName == stat.Name);
        return new(stat.Name, operation?.DoOperation(stat.Value) ?? stat.Value);
    }
}

public interface IStatOperationModel
{
    string StatName { get; }
    float DoOperation(float innerValue);
}

public sealed class StatOperationModel(string statName, float statValue, StatOperation statOperation) : IStatOperationModel
{
    public StatOperation Operation => statOperation;
    public string StatName => statName;

    public float DoOperation(float innerValue) =>
        statOperation switch
        {
            StatOperation.Plus => statValue + innerValue,
            StatOperation.Minus => innerValue - statValue,
            StatOperation.Multiplie => statValue * innerValue,
            _ => innerValue,
        };
}

public enum StatOperation
{
    Plus = 0,
    Minus = 1,
    Multiplie = 2,
}
