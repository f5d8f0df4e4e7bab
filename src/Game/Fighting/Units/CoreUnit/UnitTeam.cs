/*
 * The sides by which GetTargetTeams decides whom a unit may target.
 */
namespace Korrin.Units.CoreUnit;

public enum UnitTeam
{
    Player = 0,
    Enemy = 1,
    Neutral = 2,
}
