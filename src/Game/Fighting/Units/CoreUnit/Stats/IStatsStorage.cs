namespace Korrin.Units.CoreUnit;

/// Numbers by name. An unknown one is 0.
public interface IStatsStorage
{
    float GetStat(string statName);
    float GetStaticStat(string statName);
}
