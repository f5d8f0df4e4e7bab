/*
 * A link in a chain, where each GetStats can take the previous result.
 */
namespace Korrin.Units.CoreUnit;

public interface IStatsDecorator
{
    List<Stat> AllStats { get; }
    List<Stat> GetStats(List<Stat> incomingStats);
}
