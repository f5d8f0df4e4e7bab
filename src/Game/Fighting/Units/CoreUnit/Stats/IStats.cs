namespace Korrin.Units.CoreUnit;

public interface IStats : IStatsDecorator
{
    /// A known name gets the new value.
    void AddStat(Stat stat);
    float GetStat(string name);
}
